/*
 * Turns the layer names of assets/layers.json into numbers and bit masks, where layer n is bit n.
 * The file is read at the first question and then kept, as are the collision masks worked out from
 * it. An unknown name throws, while ReadValue reports it through its reader.
 */
#include "Engine/Scenes/Layers.h"

#include <array>

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Engine {
namespace {

struct LayerFile {
    std::map<std::string, int> layers;
    std::map<std::string, std::vector<std::string>> collisions;
    std::vector<std::string> sortingLayers;
    DESCRIBE(LayerFile, layers, collisions, sortingLayers)

    int Number(std::string_view name) const {
        const auto found = layers.find(std::string(name));
        if (found == layers.end()) throw std::invalid_argument("there is no layer \"" + std::string(name) + "\" in assets/layers.json");
        return found->second;
    }
    static const LayerFile& Get() {
        static const auto file = ReadAuthored<LayerFile>(ReadAuthoredFile("layers.json"), "assets/layers.json");
        return file;
    }
};

std::array<unsigned, 32> ReadCollisions() {
    std::array<unsigned, 32> masks{};
    const auto& file = LayerFile::Get();
    for (const auto& [name, others] : file.collisions) {
        for (const auto& other : others) {
            // Both directions are set, so naming a pair under one of its layers is enough. If
            // layers 3 and 5 collide, mask 3 gains 32 and mask 5 gains 8.
            masks.at(file.Number(name)) |= 1u << file.Number(other);
            masks.at(file.Number(other)) |= 1u << file.Number(name);
        }
    }
    return masks;
}

}  // namespace

int LayerNumber(std::string_view name) { return LayerFile::Get().Number(name); }

unsigned CollisionMask(int layer) {
    static const auto masks = ReadCollisions();
    // A negative layer becomes a huge index, so at() throws for it as it does for 32 and above.
    return masks.at(static_cast<std::size_t>(layer));
}

unsigned LayerMask(std::initializer_list<std::string_view> names) {
    unsigned mask = 0;
    // Layers 2 and 5 give 4 + 32 = 36; no names give 0, which matches no layer.
    for (const auto name : names) mask |= 1u << LayerNumber(name);
    return mask;
}

void ReadValue(DataReader& reader, const Value& value, LayerSet& out) {
    std::vector<std::string> names;
    ReadValue(reader, value, names);
    out.mask = 0;
    for (const auto& name : names) {
        // Asked before LayerNumber, so that the reader reports the name and not the exception from
        // there.
        if (!LayerFile::Get().layers.contains(name)) reader.Fail("there is no layer \"" + name + "\"");
        out.mask |= 1u << LayerNumber(name);
    }
}

int SortingLayerNumber(std::string_view name) {
    const auto& names = LayerFile::Get().sortingLayers;
    const auto place = std::ranges::find(names, name);
    if (place == names.end()) throw std::invalid_argument("there is no sorting layer \"" + std::string(name) + "\" in assets/layers.json");
    // The number is the place in the file's list, counted from 0, so reordering the list changes
    // it.
    return static_cast<int>(place - names.begin());
}

}  // namespace Larkspur::Engine
