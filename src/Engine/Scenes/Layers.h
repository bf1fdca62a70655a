#pragma once
// The named layers of assets/layers.json: numbers of objects' layers, which of them collide, and the order in which sorting layers
// are drawn.
#include <string_view>
#include <vector>

namespace Larkspur::Engine {

/// Throws std::invalid_argument for a name that the file does not have; so does SortingLayerNumber.
int LayerNumber(std::string_view name);
/// One bit a layer that collides with this one.
unsigned CollisionMask(int layer);
/// The bits of several layers.
unsigned LayerMask(std::initializer_list<std::string_view> names);
/// 0 is drawn first.
int SortingLayerNumber(std::string_view name);

}  // namespace Larkspur::Engine
