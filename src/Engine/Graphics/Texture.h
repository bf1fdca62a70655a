#pragma once
// Pictures on the graphics card. Without a graphics context they have a size and no content, and all calls are harmless.
#include "Engine/Assets/Sprite.h"
#include "Engine/Graphics/Picture.h"

namespace Larkspur::Engine {

class Texture {
public:
    enum class Format {
        Colour,   // as in a Picture
        Coverage  // one byte a pixel, such as the distance fields of letters
    };

    /// Transparent.
    Texture(int width, int height, Format format = Format::Colour);
    /// With so many levels in all: copies of half the size each, for when it is drawn small.
    explicit Texture(const Picture& picture, int levels = 1);
    virtual ~Texture();
    Texture(const Texture&) = delete;

    int Width() const { return _width; }
    int Height() const { return _height; }
    /// Counts textures in the order in which they were made.
    unsigned Number() const { return _number; }
    /// Nothing of it is transparent, as far as is known.
    bool IsOpaque() const { return _isOpaque; }
    /// Replaces a part; `pixels` are its rows from the top, in this texture's format.
    void Write(int left, int top, int width, int height, const void* pixels);

    /// What a part of it holds; transparent without a graphics context. The card has to catch up first: not for every frame.
    Picture Read(int left, int top, int width, int height);
    Picture Read() { return Read(0, 0, _width, _height); }

    /// OpenGL's name of it; 0 while it is not on the graphics card, or when its window is gone.
    virtual unsigned Handle();
    /// Bytes on the graphics card that all textures take now.
    static std::size_t MemoryInUse();

protected:
    struct NotYet {};  // for pictures that are loaded later
    Texture(int width, int height, NotYet, Format format = Format::Colour, bool isOpaque = false)
        : _width(width), _height(height), _format(format), _isOpaque(isOpaque) {}
    /// `pixels` hold all levels: the picture, then copies of half the width and height each, for when it is drawn small.
    void Create(const void* pixels, int levels = 1, bool repeatsSideways = false);
    /// The two halves of Create: a worker may do the first in Window::SideContext. It returns OpenGL's name for what lies on the card then.
    unsigned Upload(const void* pixels, int levels, bool repeatsSideways) const;
    void Take(unsigned handle, int levels);
    /// In bytes, with so many levels.
    std::size_t SizeOf(int levels) const;
    void Release();
    /// For memory that belongs to a texture, but is none.
    static void CountMemory(std::ptrdiff_t bytes);

private:
    static unsigned NextNumber();

    int _width, _height;
    unsigned _number = NextNumber();
    Format _format = Format::Colour;
    bool _isOpaque = false;
    unsigned _handle = 0;
    int _window = 0;        // whose it is
    std::size_t _size = 0;  // in bytes, while it is on the graphics card
};

/// A sprite made at run time; it lives as long as somebody names it. `area` is in pixels from the upper left, `pivot` 0 to 1 from
/// the lower left.
Asset<Sprite> MakeSprite(std::shared_ptr<Texture> texture, Rect area, Vector2 pivot = {0.5f, 0.5f}, float pixelsPerUnit = PixelsPerUnit);

}  // namespace Larkspur::Engine
