/*
 * Switches chunks on and off as the view moves. _min and _max remember the range that the last
 * call left on; each update finds the new range by binary search and switches off what has dropped
 * out of it.
 */
#include "CrestlineSystem/Map/TerrainRenderer.h"

#include "CrestlineSystem/Map/CameraView.h"

namespace Larkspur::CrestlineSystem {

void TerrainRenderer::UpdateTerrain(float vehicleX) {
    const auto view = FindCameraView();
    if (!view || LastChunk() < 0) return;
    constexpr float aroundVan = 10;
    const float origin = _chunkPool.Parent().Position().x;
    const float left = std::min(view->left - _offset, vehicleX - aroundVan), right = std::max(view->right + _offset, vehicleX + aroundVan);
    // The search gives the first chunk that starts beyond the edge, so the one before it holds the
    // edge: with starts at 0, 10, 20 and 30, an edge at 25 gives 3, and less one is 2.
    const int first = std::max(FindFirstChunkIndex(left - origin, 0, LastChunk()) - 1, 0);
    const int last = std::min(FindFirstChunkIndex(right - origin, 0, LastChunk()) + 1, LastChunk());
    for (int chunk = _min; chunk < first; ++chunk) SetActive(chunk, false);
    for (int chunk = _max; chunk > last; --chunk) SetActive(chunk, false);
    for (int chunk = first; chunk <= last; ++chunk) SetActive(chunk, true);
    _min = first;
    _max = last;
}

void TerrainRenderer::ShowAll() {
    _min = 0;
    _max = LastChunk();
    for (int chunk = 0; chunk <= _max; ++chunk) SetActive(chunk, true);
}

int TerrainRenderer::FindFirstChunkIndex(float x, int left, int right) const {
    while (left < right) {
        const int middle = (left + right) / 2;
        // The middle chunk stays in the range, since it may itself be the first beyond x.
        if (_chunkPool.GetChunkStartPoint(middle).x > x) right = middle;
        else left = middle + 1;
    }
    return left;
}

void TerrainRenderer::SetActive(int chunk, bool isActive) {
    if (const auto& object = _chunkPool.Chunks()[static_cast<std::size_t>(chunk)].ChunkObject) object->SetActive(isActive);
}

}  // namespace Larkspur::CrestlineSystem
