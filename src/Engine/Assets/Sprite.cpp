#include "Engine/Assets/Sprite.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {

const BakedArt& BakedArt::Index() {
    static const auto index = [] {
        const auto path = BakedFolder() / "index.json";
        return ReadAuthored<BakedArt>(ParseJson(ReadFile(path), path.string()), path.string());
    }();
    return index;
}

bool AssetKind<Sprite>::Exists(const std::string& name) { return BakedArt::Index().sprites.contains(name); }

std::unique_ptr<Sprite> AssetKind<Sprite>::Open(const std::string& name) {
    const auto& sprites = BakedArt::Index().sprites;
    const auto found = sprites.find(name);
    if (found == sprites.end()) throw DataError("baked/index.json", "", "there is no sprite \"" + name + "\"");
    return std::make_unique<Sprite>(found->second);
}

}  // namespace Larkspur::Engine
