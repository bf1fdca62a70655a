#include "Engine/Graphics/Drawable.h"

#include <bit>

#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {
namespace {

std::vector<DrawingOrder::Entry> drawingOrder;

/// Layerings, sorting layer, sorting order and depth in one number.
std::uint64_t PlaceOf(const Drawable& drawable) {
    const auto depth = std::bit_cast<std::uint32_t>(drawable.Object().WorldMatrix().origin.z + 0.0f);  // -0 is 0
    const std::uint32_t nearness = depth >> 31 ? depth : ~depth & 0x7FFFFFFF;  // grows as z falls
    const auto layering = drawable.GetLayering();
    if (layering == Layering::Solid) return nearness;
    if (layering == Layering::Mask) return 1ull << 62;
    const auto layer = static_cast<std::uint64_t>(drawable.sortingLayer.number), order = static_cast<std::uint64_t>(drawable.sortingOrder + (1 << 23));
    return 1ull << 63 | layer << 56 | order << 32 | nearness;
}

}  // namespace

int SortingLayer::Default() {
    static const int number = SortingLayerNumber("Default");
    return number;
}

void ReadValue(DataReader& reader, const Value& value, SortingLayer& out) {
    std::string name;
    ReadValue(reader, value, name);
    try {
        out.number = SortingLayerNumber(name);
    } catch (const std::invalid_argument& error) {
        reader.Fail(error.what());
    }
}

void Drawable::OnEnabled() {
    static unsigned lastArrival = 0;
    drawingOrder.push_back({0, 0, ++lastArrival, this});
}
void Drawable::OnDisabled() { std::erase_if(drawingOrder, [this](const DrawingOrder::Entry& entry) { return entry.drawable == this; }); }

const std::vector<DrawingOrder::Entry>& DrawingOrder::Get() {
    for (auto& entry : drawingOrder) {
        entry.place = PlaceOf(*entry.drawable);
        const auto* texture = entry.drawable->MainTexture();
        entry.texture = texture ? texture->Number() : 0;
    }
    // Mostly nothing has changed since the last frame.
    if (!std::ranges::is_sorted(drawingOrder)) std::ranges::sort(drawingOrder);
    return drawingOrder;
}

}  // namespace Larkspur::Engine
