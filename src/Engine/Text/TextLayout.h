#pragma once
// Sets a text: breaks it into lines, fits it to a box and says where each letter lies. Made anew when the text changes; placing it in
// another box is cheap.
//
// Texts may hold tags: <color=#3FB43F>green</color>, <size=0.8>a little smaller</size>, <weight=Bold>bold</weight> and
// <sprite=items/coin>, a picture in the line. What is no such tag is written as it stands.
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Graphics/Painter.h"
#include "Engine/Text/Font.h"

namespace Larkspur::Engine {

/// The colour of texts that say no other.
constexpr Colour Ink{59 / 255.0f, 42 / 255.0f, 68 / 255.0f, 1};

DEFINE_ENUM(HorizontalAlign, Left, Centre, Right)
DEFINE_ENUM(VerticalAlign, Top, Middle, Bottom)

struct TextStyle {
    float size = 32;            // of the font, in the units of the box
    float smallestSize = 0;     // 0: the size stays. Else a text that does not fit shrinks down to this
    FontWeight weight = FontWeight::SemiBold;
    HorizontalAlign align = HorizontalAlign::Centre;
    VerticalAlign verticalAlign = VerticalAlign::Middle;    // capitals stand in the middle of a line, so words in a button look centred
    bool wraps = false;         // goes on in a new line where the box ends; "\n" always does
    bool dots = false;          // what still does not fit is cut and ends with "…"
    bool hasTags = true;        // false for what players have typed
    float lineHeight = 1.2f;    // from line to line, in font sizes
    DESCRIBE(TextStyle, size, smallestSize, weight, align, verticalAlign, wraps, dots, hasTags, lineHeight)
};

class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style);

    /// The size that it takes by itself when no line may be wider than this.
    Vector2 SizeWithin(float width) const;
    /// Places everything in a box.
    void Arrange(Rect box);
    /// Draws it as it was arranged. The look's colour is that of all letters without one of their own.
    void Draw(Painter& painter, const Matrix& plane, const Look& look) const;

    struct Letter {
        std::array<Vector2, 4> corners;  // lower left, upper left, upper right, lower right
        Rect uv;                         // on the letters' page
        std::optional<Colour> colour;    // that a tag gives it
        float baseline;
        std::size_t character;           // the first byte of the text that it stands for
    };
    struct Picture {
        Asset<Sprite> sprite;
        Rect place;
    };
    struct Line {
        float baseline, left, width;
    };
    // ---- what Arrange has found; the letters may be moved afterwards
    std::vector<Letter> letters;  // without spaces
    std::vector<Picture> pictures;
    std::vector<Line> lines;
    float size = 0;               // of the font, after fitting
    Rect bounds;                  // of all lines

private:
    /// A letter, a space or a picture, before it has a place. Measures are in font sizes.
    struct Piece {
        const Font* font = nullptr;  // none: a picture
        unsigned number = 0;         // in the font, or in _sprites
        float scale = 1, advance = 0;
        Vector2 offset;
        std::optional<Colour> colour;
        std::size_t character = 0;
        bool isSpace = false, endsLine = false, mayBreakAfter = false;
    };
    struct Span {
        std::size_t from, to;   // pieces
        float width, scale;     // without spaces at its end; of its largest piece
        bool hasDots = false;
    };
    struct Writing;  // what the tags say at one place

    void Shape(std::string_view text, std::size_t from, std::size_t to, const Writing& writing, std::vector<Piece>& out) const;
    void AddPicture(std::string_view sprite, const Writing& writing, std::size_t character);
    Span Measure(std::size_t from, std::size_t to) const;
    std::vector<Span> BreakLines(float width) const;
    bool Fits(const std::vector<Span>& spans, Vector2 room) const;
    void CutWithDots(std::vector<Span>& spans, Vector2 room) const;
    void Place(const Piece& piece, Vector2 pen);

    TextStyle _style;
    std::vector<Piece> _pieces, _dots;
    std::vector<Asset<Sprite>> _sprites;
};

}  // namespace Larkspur::Engine
