#pragma once
// The game's font in its weights: how wide letters are, how they join, and where they lie on the baked page.
// All measures are shares of the font size; +y is up, the baseline is 0.
#include <span>
#include <string_view>
#include <vector>

#include "Engine/Basics/Enum.h"
#include "Engine/Math/Vectors.h"

struct hb_font_t;

namespace Larkspur::Engine {

DEFINE_ENUM(FontWeight, Regular = 400, Medium = 500, SemiBold = 600, Bold = 700)

class Font {
public:
    /// The height of a capital letter.
    static constexpr float CapitalHeight = 0.7f;

    static const Font& Of(FontWeight weight);

    /// A letter's picture: where it lies seen from the pen, and where on the page (0 to 1, from the upper left). A space has none.
    struct Letter {
        Rect place, uv;
    };
    const Letter& At(unsigned number) const { return _letters[number]; }

    /// One letter of a shaped text. An "ffi" or an accent may make one letter of several characters or the other way round.
    struct Shaped {
        unsigned number;
        std::size_t character;  // the first byte in the text that it stands for
        float advance;
        Vector2 offset;
    };
    /// Adds the letters of a part of a text, from left to right.
    void Shape(std::string_view text, std::size_t from, std::size_t count, std::vector<Shaped>& out) const;

private:
    explicit Font(FontWeight weight);

    hb_font_t* _font;
    std::vector<Letter> _letters;
};

}  // namespace Larkspur::Engine
