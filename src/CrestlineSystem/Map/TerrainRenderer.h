#pragma once
// Keeps only those chunks of ground switched on that the camera shows or that the van may touch.
#include "CrestlineSystem/Map/MapChunkPool.h"

namespace Larkspur::CrestlineSystem {

class TerrainRenderer {
public:
    /// The pool must outlive it. `offset` is how many units beyond the view count as shown.
    TerrainRenderer(const MapChunkPool& chunkPool, float offset) : _chunkPool(chunkPool), _offset(offset), _max(LastChunk()) {}

    /// After a restart the camera needs a moment to follow the van back; there must be ground below it meanwhile.
    void UpdateTerrain(float vehicleX);
    /// Switches all chunks on, until the next update.
    void ShowAll();

    /// The first chunk from `left` to `right` that starts beyond x; `right` when there is none.
    int FindFirstChunkIndex(float x, int left, int right) const;

private:
    int LastChunk() const { return static_cast<int>(_chunkPool.Chunks().size()) - 1; }
    void SetActive(int chunk, bool isActive);

    const MapChunkPool& _chunkPool;
    float _offset;
    int _min = 0, _max;  // the chunks that are on
};

}  // namespace Larkspur::CrestlineSystem
