/*
 * Opens a material from its JSON file, or makes one from the sprite of that name where there is no
 * file.
 */
#include "Engine/Assets/Material.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {

namespace {

bool HasMaterialFile(const std::string& name) { return std::filesystem::exists(AssetFolder() / "materials" / (name + ".json")); }

}  // namespace

bool AssetKind<Material>::Exists(const std::string& name) { return HasMaterialFile(name) || AssetKind<Sprite>::Exists(name); }

std::unique_ptr<Material> AssetKind<Material>::Open(const std::string& name) {
    if (!HasMaterialFile(name)) {
        const Asset<Sprite> sprite(name);
        const auto size = sprite->WorldSize();
        // A sprite of 2 by 0.5 units gets the scale (0.5, 2): uv y = 0 meets its upper edge, -0.5
        // its lower one.
        return std::make_unique<Material>(Material{sprite, {1 / size.x, 1 / size.y}, {0, 1}, {}});
    }
    const auto file = "materials/" + name + ".json";
    return std::make_unique<Material>(ReadAuthored<Material>(ReadAuthoredFile(file), "assets/" + file));
}

}  // namespace Larkspur::Engine
