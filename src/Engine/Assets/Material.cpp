#include "Engine/Assets/Material.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {

bool AssetKind<Material>::Exists(const std::string& name) { return std::filesystem::exists(AssetFolder() / "materials" / (name + ".json")); }

std::unique_ptr<Material> AssetKind<Material>::Open(const std::string& name) {
    const auto file = "materials/" + name + ".json";
    return std::make_unique<Material>(ReadAuthored<Material>(ReadAuthoredFile(file), "assets/" + file));
}

}  // namespace Larkspur::Engine
