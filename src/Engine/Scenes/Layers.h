#pragma once
// The named layers of assets/layers.json: numbers of objects' layers, which of them collide, and the order in which sorting layers
// are drawn.
#include "Engine/Data/Reading.h"

namespace Larkspur::Engine {

/// Throws std::invalid_argument for a name that the file does not have; so does SortingLayerNumber.
int LayerNumber(std::string_view name);
/// One bit a layer that collides with this one.
unsigned CollisionMask(int layer);
/// The bits of several layers.
unsigned LayerMask(std::initializer_list<std::string_view> names);
/// Some layers, authored as a list of their names.
struct LayerSet {
    unsigned mask = ~0u;  // all
    bool Has(int layer) const { return mask >> layer & 1; }
    friend bool operator==(LayerSet, LayerSet) = default;
};
void ReadValue(DataReader& reader, const Value& value, LayerSet& out);
/// 0 is drawn first.
int SortingLayerNumber(std::string_view name);

}  // namespace Larkspur::Engine
