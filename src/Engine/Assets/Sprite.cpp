/*
 * Looks sprites up in the baked index and gives each opened one the texture of its page. Open
 * works on a copy, so the entries in the index stay without texture and uv.
 */
#include "Engine/Assets/Sprite.h"

#include "Engine/Assets/Files.h"
#include "Engine/Graphics/ArtPages.h"

namespace Larkspur::Engine {

const BakedArt& BakedArt::Index() {
    // Should reading throw, nothing is kept, and the next call tries again.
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
    auto sprite = std::make_unique<Sprite>(found->second);
    sprite->UseTexture(ArtPage::Of(*sprite));
    return sprite;
}

// The texture must not be null, and area must be in its pixels: x = 256 on a width of 1024 becomes
// 0.25.
void Sprite::UseTexture(std::shared_ptr<Texture> newTexture) {
    texture = std::move(newTexture);
    const auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
    uv = {area.x / width, area.y / height, area.width / width, area.height / height};
}

}  // namespace Larkspur::Engine
