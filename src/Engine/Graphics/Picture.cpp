/*
 * Works on pixels in main memory, without the graphics card: it shrinks a picture, chains the
 * shrunken copies into one block, pastes a picture into another and packs one as a PNG file.
 * WithCopies calls Half again and again, and its block has the layout that Texture uploads as
 * levels. Colours stay multiplied with their alpha throughout, except in EncodePng, which divides
 * it out in a copy of its own.
 */
#include "Engine/Graphics/Picture.h"

#include <png.h>

#include <algorithm>
#include <stdexcept>

namespace Larkspur::Engine {

Picture Picture::Half() const {
    // An odd last column or row is left out: 5 by 3 becomes 2 by 1, and a side of 1 becomes 0.
    Picture half(width / 2, height / 2);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            const std::uint32_t four[]{At(2 * x, 2 * y), At(2 * x + 1, 2 * y), At(2 * x, 2 * y + 1), At(2 * x + 1, 2 * y + 1)};
            for (int shift = 0; shift < 32; shift += 8) {
                // Half of the divisor, so that the division rounds: 1, 1, 1 and 0 give 5 / 4 = 1
                // instead of 0.
                std::uint32_t sum = 2;
                for (const auto pixel : four) sum += pixel >> shift & 0xFF;
                half.At(x, y) |= sum / 4 << shift;
            }
        }
    }
    return half;
}

std::vector<std::uint32_t> Picture::WithCopies(int levels) const {
    auto all = pixels;
    if (levels > 1) {
        const auto copies = Half().WithCopies(levels - 1);
        all.insert(all.end(), copies.begin(), copies.end());
    }
    return all;
}

void Picture::CopyTo(Picture& target, int left, int top) const {
    // Replaces what was there, without blending or checking bounds.
    for (int y = 0; y < height; ++y) std::copy_n(&pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(width)], width, &target.At(left, top + y));
}

std::string EncodePng(const Picture& picture) {
    auto plain = picture.pixels;  // PNG keeps colours apart from their alpha
    for (auto& pixel : plain) {
        const std::uint32_t alpha = pixel >> 24;
        // Zero would be a divisor below, and 255 would change nothing.
        if (alpha == 0 || alpha == 255) continue;
        // Rounds as well: a stored 64 with alpha 128 becomes (16320 + 64) / 128 = 128. The limit
        // keeps a colour above its alpha from spilling into the next channel.
        const auto channel = [&](int shift) { return std::min(255u, ((pixel >> shift & 0xFF) * 255 + alpha / 2) / alpha) << shift; };
        pixel = alpha << 24 | channel(0) | channel(8) | channel(16);
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(picture.width);
    image.height = static_cast<png_uint_32>(picture.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    const void* pixels = plain.data();
    std::vector<std::uint8_t> opaque;
    if (std::ranges::all_of(plain, [](std::uint32_t pixel) { return pixel >> 24 == 255; })) {
        image.format = PNG_FORMAT_RGB;
        opaque.reserve(plain.size() * 3);
        for (const auto pixel : plain) {
            for (const int shift : {0, 8, 16}) opaque.push_back(static_cast<std::uint8_t>(pixel >> shift & 0xFF));
        }
        pixels = opaque.data();
    }
    // This is an upper bound; the write puts the true length into size, and the string is cut to
    // it.
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, pixels, 0, nullptr)) {
        throw std::runtime_error(std::string("A picture cannot be packed as PNG: ") + image.message);
    }
    file.resize(size);
    return file;
}

}  // namespace Larkspur::Engine
