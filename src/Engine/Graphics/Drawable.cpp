/*
 * Sorts running drawables by a 64-bit key that is made anew whenever the order is asked for, so
 * moved objects and changed layers need no notice. A drawable enters one DrawingOrder when it is
 * enabled and leaves it when it is disabled; Get then refreshes the keys and sorts if they are out
 * of order.
 */
#include "Engine/Graphics/Drawable.h"

#include <bit>

#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {
namespace {

/// Layerings, sorting layer, sorting order and depth in one number.
std::uint64_t PlaceOf(const Drawable& drawable) {
    const auto depth = std::bit_cast<std::uint32_t>(drawable.Object().WorldMatrix().origin.z + 0.0f);  // -0 is 0
    // Float bits grow with the magnitude, so those of positive depths are inverted while negative
    // ones stay as they are: z = 1 gives 0x407FFFFF, 0 gives 0x7FFFFFFF and -1 gives 0xBF800000.
    const std::uint32_t nearness = depth >> 31 ? depth : ~depth & 0x7FFFFFFF;  // grows as z falls
    const auto layering = drawable.GetLayering();
    // Fits into the low 32 bits, so it stays below the mask's bit 62 and the bit 63 of the rest.
    if (layering == Layering::Solid) return nearness;
    if (layering == Layering::Mask) return 1ull << 62;
    // The offset makes negative orders sort first as unsigned numbers: -1 becomes 8388607 and 0
    // becomes 8388608. The key has 24 bits for the order and 7 for the layer; larger values would
    // run into their neighbours.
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
    // Remembered, so that OnDisabled removes it from the same order even if the object has another
    // parent by then.
    _order = &FindOrder();
    _order->Add(*this);
}

void Drawable::OnDisabled() { _order->Remove(*this); }

DrawingOrder& Drawable::FindOrder() const {
    auto* host = Object().GetComponentInParent<DrawableHost>();
    return host ? host->Drawables() : DrawingOrder::World();
}

DrawingOrder& DrawingOrder::World() {
    static DrawingOrder order;
    return order;
}

void DrawingOrder::Add(Drawable& drawable) {
    static unsigned lastArrival = 0;
    // Place and texture are filled in by Get. The rising arrival number settles ties, so equal
    // drawables do not swap from frame to frame.
    _entries.push_back({0, 0, ++lastArrival, &drawable});
}

void DrawingOrder::Remove(Drawable& drawable) {
    std::erase_if(_entries, [&](const Entry& entry) { return entry.drawable == &drawable; });
}

const std::vector<DrawingOrder::Entry>& DrawingOrder::Get() {
    for (auto& entry : _entries) {
        entry.place = PlaceOf(*entry.drawable);
        const auto* texture = entry.drawable->MainTexture();
        entry.texture = texture ? texture->Number() : 0;
    }
    // Mostly nothing has changed since the last frame.
    if (!std::ranges::is_sorted(_entries)) std::ranges::sort(_entries);
    return _entries;
}

}  // namespace Larkspur::Engine
