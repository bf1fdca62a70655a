#pragma once
// A picture from the drawn art, called "folder/name". Sizes are pixels on a screen of 1080 lines; world art has 110 of them a unit.
#include <string>

#include "Engine/Assets/Asset.h"

namespace Larkspur::Engine {

constexpr float PixelsPerUnit = 110;

class Texture;

struct Sprite {
    struct Border {
        float left = 0, top = 0, right = 0, bottom = 0;
        DESCRIBE(Border, left, top, right, bottom)
    };

    std::string page;        // the baked picture that holds it
    Rect area;               // where on the page, in the page's own pixels, from the upper left
    Vector2 size;            // as drawn
    Vector2 pivot;           // the natural joint, 0 to 1 from the lower left
    Border border;           // what does not stretch
    Border overhang;         // shadow and room around what a layout places
    bool isTile = false;     // repeats sideways without a seam, and has the page for itself
    DESCRIBE(Sprite, page, area, size, pivot, border, overhang, isTile)

    Vector2 WorldSize() const { return size / PixelsPerUnit; }

    // ---- for drawing; there once the asset has been opened
    std::shared_ptr<Texture> texture;
    Rect uv;  // the area as a part of the texture, 0 to 1
    void UseTexture(std::shared_ptr<Texture> texture);
};

/// What the baker writes to baked/index.json.
struct BakedArt {
    struct Page {
        int width = 0, height = 0;
        bool isOpaque = false;  // all of it
        DESCRIBE(Page, width, height, isOpaque)
    };
    std::map<std::string, Page> pages;
    std::map<std::string, Sprite> sprites;
    std::map<std::string, std::string> fingerprints;  // of each group of folders, so that only changed ones are drawn again
    DESCRIBE(BakedArt, pages, sprites, fingerprints)

    /// The index of this build, read at first use.
    static const BakedArt& Index();
};

template <>
struct AssetKind<Sprite> {
    static constexpr const char* Name = "sprite";
    static bool Exists(const std::string& name);
    static std::unique_ptr<Sprite> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
