/*
 * Reads a physics material from the JSON file of its name; Exists only looks for the file, so
 * damaged contents come to light in Open.
 */
#include "Engine/Assets/PhysicsMaterial.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {

bool AssetKind<PhysicsMaterial>::Exists(const std::string& name) {
    return std::filesystem::exists(AssetFolder() / "physics-materials" / (name + ".json"));
}

std::unique_ptr<PhysicsMaterial> AssetKind<PhysicsMaterial>::Open(const std::string& name) {
    const auto file = "physics-materials/" + name + ".json";
    return std::make_unique<PhysicsMaterial>(ReadAuthored<PhysicsMaterial>(ReadAuthoredFile(file), "assets/" + file));
}

}  // namespace Larkspur::Engine
