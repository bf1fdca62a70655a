/*
 * Copies the pixels of the queued sprites onto square sheets laid out by stb_rect_pack, and starts
 * another sheet as long as something is left over. Process collects its results in a copy of the
 * map and puts it in place at the end, so an exception leaves the answers of GetSprite as they
 * were. The queue survives Process; without Dispose, the next call would meet the same ids again
 * and throw.
 */
#include "Common/SpriteSheets/SpriteAssetPacker.h"

#include <stdexcept>

// Its functions are for this file alone.
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-function"
#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>
#pragma clang diagnostic pop

namespace Larkspur::Common {

using namespace Engine;

namespace {

Picture PictureOf(const Sprite& sprite, bool isHD) {
    const auto& area = sprite.area;
    auto picture = sprite.texture->Read(static_cast<int>(area.x), static_cast<int>(area.y), static_cast<int>(area.width), static_cast<int>(area.height));
    // A sprite as wide as its texture counts as having it to itself, and is not halved.
    const bool hasOwnTexture = picture.width == sprite.texture->Width();
    return isHD || hasOwnTexture ? picture : picture.Half();
}

}  // namespace

void SpriteAssetPacker::Process(bool isHD) {
    constexpr int padding = 1;
    std::vector<Picture> pictures;
    std::vector<stbrp_rect> left;
    for (const auto& item : _itemsToRaster) {
        const auto& picture = pictures.emplace_back(PictureOf(*item.sprite, isHD));
        // With the padding, a sheet of 1024 takes pictures of up to 1023. This also ends the loop
        // below: whatever is left fits on an empty sheet, so each round places something.
        if (std::max(picture.width, picture.height) + padding > m_textureSize) {
            throw std::length_error("A texture size is bigger than the sprite sheet size!");
        }
        // The first value is the index into both pictures and _itemsToRaster. It stays right when
        // later rounds have removed entries from this list.
        left.push_back({static_cast<int>(left.size()), picture.width + padding, picture.height + padding, 0, 0, 0});
    }

    auto sprites = _sprites;
    while (!left.empty()) {
        stbrp_context context;
        // With one node for each column, the packer need not round the widths.
        std::vector<stbrp_node> nodes(static_cast<std::size_t>(m_textureSize));
        stbrp_init_target(&context, m_textureSize, m_textureSize, nodes.data(), m_textureSize);
        stbrp_pack_rects(&context, left.data(), static_cast<int>(left.size()));

        Picture sheet(m_textureSize, m_textureSize);
        for (const auto& rect : left) {
            if (rect.was_packed) pictures[static_cast<std::size_t>(rect.id)].CopyTo(sheet, rect.x, rect.y);
        }
        const auto texture = std::make_shared<Texture>(sheet);
        for (const auto& rect : left) {
            if (!rect.was_packed) continue;
            // Takes the padding off again: a picture of 64 by 32 occupies 65 by 33 on the sheet,
            // but its sprite shows 64 by 32.
            const Rect area{static_cast<float>(rect.x), static_cast<float>(rect.y), static_cast<float>(rect.w - padding), static_cast<float>(rect.h - padding)};
            const auto& id = _itemsToRaster[static_cast<std::size_t>(rect.id)].id;
            // The copied map still holds earlier sprites, so an id from a previous Process clashes
            // too.
            if (!sprites.emplace(id, MakeSprite(texture, area, {0, 0}, m_pixelsPerUnit)).second) throw std::invalid_argument("two sprites to pack are called \"" + id + "\"");
        }
        std::erase_if(left, [](const stbrp_rect& rect) { return rect.was_packed != 0; });
    }
    _sprites = std::move(sprites);
    OnProcessCompleted.Raise();
}

Asset<Sprite> SpriteAssetPacker::GetSprite(const std::string& id) const {
    const auto found = _sprites.find(id);
    return found == _sprites.end() ? Asset<Sprite>() : found->second;
}

void SpriteAssetPacker::Dispose() {
    _sprites.clear();
    _itemsToRaster.clear();
}

}  // namespace Larkspur::Common
