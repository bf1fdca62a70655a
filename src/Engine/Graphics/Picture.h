#pragma once
// Pixels in memory, row by row from the top.
#include <cstdint>
#include <string>
#include <vector>

namespace Larkspur::Engine {

struct Picture {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // red in the lowest byte, then green, blue, alpha; the colours are multiplied with their alpha

    Picture() = default;
    /// Transparent.
    Picture(int width, int height) : width(width), height(height), pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}
    std::uint32_t& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x)]; }
    std::uint32_t At(int x, int y) const { return const_cast<Picture&>(*this).At(x, y); }

    /// Half as wide and high: each pixel is the mean of four.
    Picture Half() const;
    /// Its pixels, then those of the halved picture, and so on: so many levels in all.
    std::vector<std::uint32_t> WithCopies(int levels) const;
    /// The whole of it must fit there.
    void CopyTo(Picture& target, int left, int top) const;
};

/// The bytes of a PNG file; without an alpha channel when nothing shows through.
std::string EncodePng(const Picture& picture);

}  // namespace Larkspur::Engine
