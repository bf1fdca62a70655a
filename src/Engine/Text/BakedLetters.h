#pragma once
// What the baker makes of the fonts: every letter of every font as a distance field, all on one page. A distance field says of each
// pixel how far the outline is (half grey is on it, lighter inside), so letters are sharp at every size.
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Reading.h"

namespace Larkspur::Engine {

struct BakedLetters {
    static constexpr int Size = 64;    // of the font in which they are drawn, in pixels
    static constexpr int Spread = 4;   // pixels from the outline to black or white

    struct Letter {
        int x = 0, y = 0, width = 0, height = 0;  // where on the page, from the upper left
        int left = 0, top = 0;                    // of its upper left corner, seen from the pen: to the right and up
        DESCRIBE(Letter, x, y, width, height, left, top)
    };
    int pageWidth = 0, pageHeight = 0;
    std::map<std::string, std::vector<Letter>> fonts;  // by the font's file name, then by the letter's number in the font
    std::string fingerprint;
    DESCRIBE(BakedLetters, pageWidth, pageHeight, fonts, fingerprint)

    /// The index of this build, read at first use.
    static const BakedLetters& Index();
    /// The page's pixels, one byte each, row by row from the top.
    static std::vector<std::uint8_t> ReadPage();
};

}  // namespace Larkspur::Engine
