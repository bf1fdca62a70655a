/*
 * Reads the baked index once and keeps it, but unpacks the page of pixels anew at each call, into
 * a buffer whose size comes from the index.
 */
#include "Engine/Text/BakedLetters.h"

#include <zstd.h>

#include "Engine/Assets/Files.h"

namespace Larkspur::Engine {

const BakedLetters& BakedLetters::Index() {
    static const auto index = [] {
        const auto path = BakedFolder() / "letters.json";
        return ReadAuthored<BakedLetters>(ParseJson(ReadFile(path), path.string()), path.string());
    }();
    return index;
}

std::vector<std::uint8_t> BakedLetters::ReadPage() {
    const auto path = BakedFolder() / "letters.field";
    const auto packed = ReadFile(path);
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(Index().pageWidth) * static_cast<std::size_t>(Index().pageHeight));
    // Zstandard reports an error as a very large size, so this one comparison finds both broken
    // data and a page of the wrong length.
    if (ZSTD_decompress(pixels.data(), pixels.size(), packed.data(), packed.size()) != pixels.size()) {
        throw DataError(path.string(), "", "is damaged. Delete its folder: the next build bakes it anew");
    }
    return pixels;
}

}  // namespace Larkspur::Engine
