/*
 * Turns a text with tags into placed letters and pictures. The constructor reads the tags once and
 * makes a row of pieces, measured in font sizes and independent of any box. Arrange breaks that
 * row into lines, shrinks or cuts them if they do not fit, and fills the lists that Draw reads; it
 * can be repeated for another box without shaping again.
 */
#include "Engine/Text/TextLayout.h"

#include <charconv>
#include <numeric>

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Text/BakedLetters.h"

namespace Larkspur::Engine {

namespace {

/// The page of all letters, on the graphics card from their first drawing on.
class LetterPage : public Texture {
public:
    LetterPage() : Texture(BakedLetters::Index().pageWidth, BakedLetters::Index().pageHeight, NotYet(), Format::Coverage) {}
    unsigned Handle() override {
        // The pixels are read only when a handle is asked for and there is graphics. Until then
        // the handle stays 0 and the next call tries again.
        if (Texture::Handle() == 0 && Window::HasGraphics()) Create(BakedLetters::ReadPage().data());
        return Texture::Handle();
    }
};

}  // namespace

// ------------------------------------------------------------- tags

struct TextLayout::Writing {
    // The weight, colour and size in force at one point of the text.
    FontWeight weight;
    std::optional<Colour> colour;
    float scale = 1;

    /// Does what an opening tag says; false when it is none.
    bool Apply(std::string_view name, std::string_view value) {
        // A failed attempt leaves a colour behind, so this must be called on a copy that is
        // dropped on false.
        if (name == "color") return Colour::TryParse(value, colour.emplace());
        if (name == "size") {
            float share = 0;
            const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), share);
            // The whole value must be a number above zero; written this way round, the test also
            // turns down a NaN.
            if (error != std::errc() || end != value.data() + value.size() || !(share > 0)) return false;
            // Nested sizes multiply: 0.5 inside 1.5 gives 0.75.
            scale *= share;
            return true;
        }
        if (name == "weight") {
            const auto found = EnumFromName<FontWeight>(value);
            weight = found.value_or(weight);
            return found.has_value();
        }
        return false;
    }
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style) : _style(style) {
    struct OpenTag {
        std::string_view name;
        Writing before;
    };
    Writing writing{.weight = style.weight};
    std::vector<OpenTag> open;
    // Start of the text not yet shaped. It moves only past tags that were understood, so all
    // others are shown as they are written.
    std::size_t from = 0;
    const auto shapeUpTo = [&](std::size_t to) { Shape(text, from, to, writing, _pieces); };
    if (style.dots) {
        // The character has three bytes in UTF-8. It is shaped before any tag is read and so has
        // the plain style, wherever a line is cut.
        Shape("…", 0, 3, writing, _dots);
        // Stands for the end of the text, not for a byte in it.
        _dots.front().character = text.size();
    }

    for (auto at = text.find('<'); style.hasTags && at != std::string_view::npos; at = text.find('<', at + 1)) {
        const auto end = text.find('>', at);
        if (end == std::string_view::npos) break;
        const auto tag = text.substr(at + 1, end - at - 1);
        const auto equals = tag.find('=');
        const auto name = tag.substr(0, equals), value = equals == std::string_view::npos ? std::string_view() : tag.substr(equals + 1);
        // Tried on a copy, so that the text before the tag can still be shaped with the old
        // writing.
        auto next = writing;
        // The name of a sprite that does not exist falls through to the last branch and stays
        // visible as text.
        if (name == "sprite" && Asset<Sprite>(std::string(value)).Exists()) {
            shapeUpTo(at);
            AddPicture(value, writing, at);
        } else if (next.Apply(name, value)) {
            shapeUpTo(at);
            open.push_back({name, writing});
            writing = next;
        } else if (!open.empty() && tag.starts_with('/') && tag.substr(1) == open.back().name) {
            shapeUpTo(at);
            writing = open.back().before;
            open.pop_back();
        } else {
            continue;
        }
        from = end + 1;
        at = end;
    }
    shapeUpTo(text.size());
}

// ------------------------------------------------------------- pieces

void TextLayout::Shape(std::string_view text, std::size_t from, std::size_t to, const Writing& writing, std::vector<Piece>& out) const {
    const auto& font = Font::Of(writing.weight);
    std::vector<Font::Shaped> shaped;
    while (from < to) {
        // Without a further line break the search gives the largest number, and the minimum makes
        // it the end of the part.
        const auto end = std::min(text.find('\n', from), to);
        shaped.clear();
        if (end > from) font.Shape(text, from, end - from, shaped);
        for (const auto& letter : shaped) {
            // Positions count from the start of the whole text, not of this part, because the font
            // is given the whole text.
            const char first = text[letter.character];
            out.push_back({&font, letter.number, writing.scale, letter.advance * writing.scale, letter.offset * writing.scale, writing.colour,
                           letter.character, first == ' ', false, first == ' ' || first == '-'});
        }
        // A line break becomes a piece of its own without width, which BreakLines looks for.
        if (end < to) out.push_back({.font = &font, .scale = writing.scale, .character = end, .isSpace = true, .endsLine = true});
        from = end + 1;
    }
}

void TextLayout::AddPicture(std::string_view sprite, const Writing& writing, std::size_t character) {
    constexpr float height = 1.1f;  // a little higher than the letters around it
    const auto& added = _sprites.emplace_back(std::string(sprite));
    // Has no font, which is how the other methods tell a picture from a letter; its number is an
    // index into the sprites.
    Piece piece{.number = static_cast<unsigned>(_sprites.size() - 1), .scale = height * writing.scale, .colour = writing.colour, .character = character};
    // Keeps the sprite's proportions: 200 by 100 at a height of 1.1 becomes 2.2 wide.
    piece.advance = piece.scale * added->size.x / added->size.y;
    piece.mayBreakAfter = true;
    _pieces.push_back(piece);
}

// ------------------------------------------------------------- lines; their measures are in font sizes

TextLayout::Span TextLayout::Measure(std::size_t from, std::size_t to) const {
    Span span{from, to, 0, 0};
    float width = 0;
    for (auto each = from; each < to; ++each) {
        const auto& piece = _pieces[each];
        width += piece.advance;
        // Spaces count only once something follows them. Advances of 0.5, a space of 0.25, 0.5 and
        // a space of 0.25 give 1.25, so spaces at the end do not shift a centred or right-aligned
        // line.
        if (!piece.isSpace) span.width = width;
        if (piece.font) span.scale = std::max(span.scale, piece.scale);
    }
    // An empty line, or one of pictures alone, is as high as plain text.
    if (span.scale == 0) span.scale = 1;
    return span;
}

std::vector<TextLayout::Span> TextLayout::BreakLines(float width) const {
    std::vector<Span> spans;
    std::size_t from = 0, breakAt = 0;
    float used = 0;
    for (std::size_t each = 0; each < _pieces.size(); ++each) {
        const auto& piece = _pieces[each];
        if (piece.endsLine) {
            spans.push_back(Measure(from, each));
            from = breakAt = each + 1;
            used = 0;
            continue;
        }
        used += piece.advance;
        // A space never starts a new line by being too wide. Without a place to break since the
        // line began, a long word stays whole and sticks out.
        if (_style.wraps && !piece.isSpace && used > width && breakAt > from) {
            spans.push_back(Measure(from, breakAt));
            from = breakAt;
            used = 0;
            // What stands between the break and this piece moves down too. With letters of 0.5, a
            // space of 0.25 and a width of 2, "aa bb" passes the limit at the last b with 2.25;
            // the new line then starts with 1.0.
            for (auto again = from; again <= each; ++again) used += _pieces[again].advance;
        }
        // Noted after the test, so a hyphen that no longer fits moves down with its word.
        if (piece.mayBreakAfter) breakAt = each + 1;
    }
    // Added even when empty, so there is at least one line, and a text ending in a line break has
    // an empty last one.
    spans.push_back(Measure(from, _pieces.size()));
    return spans;
}

Vector2 TextLayout::SizeWithin(float width) const {
    Vector2 total;
    if (_pieces.empty()) return total;
    // Measures at the full size of the style; the shrinking that Arrange may do is not foreseen
    // here.
    for (const auto& span : BreakLines(width / _style.size)) {
        total.x = std::max(total.x, span.width);
        total.y += span.scale * _style.lineHeight;
    }
    return total * _style.size;
}

/// The first line may lose the room above its letters.
bool TextLayout::Fits(const std::vector<Span>& spans, Vector2 room) const {
    constexpr float rounding = 1e-3f;
    // Makes the first line count without its extra height. Two plain lines at a line height of 1.2
    // need 1 - 1.2 + 2.4 = 2.2. There must be at least one line.
    float height = spans.front().scale * (1 - _style.lineHeight);
    for (const auto& span : spans) {
        height += span.scale * _style.lineHeight;
        if (span.width > room.x + rounding) return false;
    }
    return height <= room.y + rounding;
}

void TextLayout::CutWithDots(std::vector<Span>& spans, Vector2 room) const {
    const float dots = _dots.front().advance;
    // Drops pieces from the end until the dots fit as well: with dots of 0.6 and room for 5, a
    // line of 4.8 shrinks to 4.4 or less.
    const auto cut = [&](Span& span) {
        while (span.to > span.from && span.width + dots > room.x) span = Measure(span.from, span.to - 1);
        // Set after the loop, since Measure replaces the whole span.
        span.hasDots = true;
    };
    // The huge width leaves only the height to be tested. The first line stays even if it is too
    // high by itself.
    while (spans.size() > 1 && !Fits(spans, {1e9f, room.y})) {
        spans.pop_back();
        spans.back().hasDots = true;
    }
    // Lines that are merely too wide, such as one long word, are cut too, not just the last.
    for (auto& span : spans) {
        if (span.hasDots || span.width > room.x) cut(span);
    }
}

// ------------------------------------------------------------- places

void TextLayout::Arrange(Rect box) {
    letters.clear();
    pictures.clear();
    lines.clear();
    size = _style.size;
    // A text without pieces keeps this empty spot in the middle of the box.
    bounds = {box.Centre().x, box.Centre().y, 0, 0};
    if (_pieces.empty()) return;

    const Vector2 boxSize{box.width, box.height};
    auto spans = BreakLines(box.width / size);
    bool fits = Fits(spans, boxSize / size);
    if (!fits && _style.smallestSize > 0 && _style.smallestSize < size) {
        // Halves the range between a size that is too large and the smallest one. Eight steps from
        // 20 to 40 leave less than 0.08 between them. Lines are broken anew for each size, since
        // the box is then wider or narrower in font sizes.
        float small = _style.smallestSize, large = size;
        for (int step = 0; step < 8; ++step) {
            const float middle = std::midpoint(small, large);
            (Fits(BreakLines(box.width / middle), boxSize / middle) ? small : large) = middle;
        }
        // The lower end is either a size found to fit or the untouched smallest size, which may
        // still be too large; hence the second test.
        size = small;
        spans = BreakLines(box.width / size);
        fits = Fits(spans, boxSize / size);
    }
    if (!fits && _style.dots) CutWithDots(spans, boxSize / size);

    const auto share = [](auto choice) { return static_cast<float>(static_cast<int>(choice)) / 2; };  // 0 at the left or top, 1 at the other end
    float height = 0;
    for (const auto& span : spans) height += span.scale * _style.lineHeight * size;
    float top = box.y + box.height - (box.height - height) * share(_style.verticalAlign);
    // Starts empty at the right edge; the loop pulls the left side to the leftmost line, and the
    // width follows at the end.
    bounds = {box.x + box.width, top - height, 0, height};
    float right = box.x;
    for (const auto& span : spans) {
        const float lineHeight = span.scale * _style.lineHeight * size;
        const float width = (span.width + (span.hasDots ? _dots.front().advance : 0)) * size;
        // Puts the capitals in the middle of the line. At size 40 and a line height of 1.25 the
        // line is 50 high and capitals are 28, so the baseline lies 39 below the top, with 11 free
        // above and below.
        const Vector2 start{box.x + (box.width - width) * share(_style.align), top - (lineHeight + Font::CapitalHeight * span.scale * size) / 2};
        auto pen = start;
        for (auto each = span.from; each < span.to; ++each) {
            Place(_pieces[each], pen);
            pen.x += _pieces[each].advance * size;
        }
        // Placed by the measured width and not at the pen, which spaces at the end may have moved
        // further.
        if (span.hasDots) Place(_dots.front(), {start.x + span.width * size, start.y});
        lines.push_back({start.y, start.x, width});
        bounds.x = std::min(bounds.x, start.x);
        right = std::max(right, start.x + width);
        top -= lineHeight;
    }
    bounds.width = right - bounds.x;
}

void TextLayout::Place(const Piece& piece, Vector2 pen) {
    if (!piece.font) {
        // Centred on half the height of plain capitals, whatever the picture's own scale.
        const float height = piece.scale * size, middle = pen.y + Font::CapitalHeight * size / 2;
        pictures.push_back({_sprites[piece.number], {pen.x, middle - height / 2, piece.advance * size, height}});
        return;
    }
    const auto& letter = piece.font->At(piece.number);
    // The piece of a line break carries no letter number, so it must not be drawn.
    if (piece.endsLine || letter.place.width == 0) return;
    const float scale = piece.scale * size;
    // The offset already contains the piece's scale from Shape, so only the size is missing here,
    // unlike for the letter's own place.
    const auto origin = pen + piece.offset * size;
    const float left = origin.x + letter.place.x * scale, bottom = origin.y + letter.place.y * scale;
    const float right = left + letter.place.width * scale, top = bottom + letter.place.height * scale;
    letters.push_back({{{{left, bottom}, {left, top}, {right, top}, {right, bottom}}}, letter.uv, piece.colour, pen.y, piece.character});
}

void TextLayout::Draw(Painter& painter, const Matrix& plane, const Look& look) const {
    // One page serves all layouts and is made at the first drawing.
    static LetterPage page;
    auto letterLook = look;
    letterLook.texture = &page;
    letterLook.shading = Shading::DistanceField;
    for (const auto& letter : letters) {
        // A tag's colour replaces that of the look but still fades with it: 0.5 on 0.5 gives 0.25.
        letterLook.colour = letter.colour ? letter.colour->WithAlpha(letter.colour->a * look.colour.a) : look.colour;
        Corners corners;
        std::ranges::transform(letter.corners, corners.begin(), [&](Vector2 corner) { return plane.Point(corner); });
        painter.Draw(letterLook, corners, letter.uv);
    }
    auto pictureLook = look;
    // Pictures keep their own colours and take only the transparency from the look.
    pictureLook.colour = Colour{1, 1, 1, look.colour.a};
    for (const auto& picture : pictures) DrawSprite(painter, pictureLook, *picture.sprite, plane, picture.place);
}

}  // namespace Larkspur::Engine
