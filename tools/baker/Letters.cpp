/*
 * Turns the fonts of a folder into one page of distance fields and an index that tells where each
 * letter lies. BakeLetters compares a fingerprint first and stops when nothing has changed.
 * Otherwise threads draw the letters through Face, which uses Shape to measure distances, then
 * Place arranges them and the page is copied together. The order matters: Place needs the sizes
 * that drawing finds out, and the index is written last, after the page it describes.
 */
#include <ft2build.h>
#include FT_FREETYPE_H

#include <stb/stb_rect_pack.h>

#include <cmath>
#include <fstream>
#include <iostream>
#include <memory>
#include <utility>

#include "Baking.h"
#include "Engine/Assets/Files.h"
#include "Engine/Data/Writing.h"
#include "Engine/Text/BakedLetters.h"

namespace fs = std::filesystem;
using namespace Larkspur::Engine;

namespace {

constexpr auto letterBakerVersion = "5";  // change it when letters are drawn or packed differently
constexpr int pageWidth = 2048;
constexpr int gap = 1;  // pixels between neighbours

/// A letter's shape, drawn this many times finer than its field. Odd, so that a pixel of the field has one in its middle.
constexpr int fineness = 5;

struct Shape {
    int width = 0, height = 0;
    std::vector<float> covered;        // how much of each pixel, 0 to 1
    std::vector<int> inside, outside;  // the row of the next pixel above or below that is at least partly so; far away without one

    Shape(int width, int height) : width(width), height(height), covered(static_cast<std::size_t>(width * height)) {}
    std::size_t At(int x, int y) const { return static_cast<std::size_t>(y * width + x); }

    // Finds the nearest fitting row within each column, by one sweep down and one up. DistanceAt
    // then looks at one row for each column instead of searching a whole square.
    void FindNeighbours() {
        // Negative, so that DistanceAt can tell it from a row, and so far off that a real row wins
        // the comparison of distances.
        constexpr int nowhere = -1 << 14;
        for (auto* rows : {&inside, &outside}) {
            rows->assign(covered.size(), nowhere);
            const auto look = [&](int x, int y, int before) {
                auto& row = (*rows)[At(x, y)];
                // A partly covered pixel belongs to both lists, since the outline runs through it.
                if (rows == &inside ? covered[At(x, y)] > 0 : covered[At(x, y)] < 1) row = y;
                else if (before < 0 || before >= height) return;
                else if (const int other = (*rows)[At(x, before)]; std::abs(other - y) < std::abs(row - y)) row = other;
            };
            for (int x = 0; x < width; ++x) {
                for (int y = 0; y < height; ++y) look(x, y, y - 1);
                for (int y = height - 1; y >= 0; --y) look(x, y, y + 1);
            }
        }
    }

    /// From the middle of a pixel to the outline, positive inside. A partly covered pixel tells where in it the outline runs.
    float DistanceAt(int x, int y, int farthest) const {
        const bool isInside = covered[At(x, y)] >= 0.5f;
        // Without an outline in reach the distance stays at `farthest`, which becomes the end of
        // the scale in the field.
        float least = static_cast<float>(farthest);
        for (int column = std::max(0, x - farthest); column < std::min(width, x + farthest + 1); ++column) {
            const int row = (isInside ? outside : inside)[At(column, y)];
            if (row < 0) continue;
            // Corrects the distance between two middles by the place of the outline. Seen from
            // inside, a neighbour at distance 1 that is a quarter covered gives 1 + (0.25 - 0.5) =
            // 0.75, half a pixel here and a quarter there. Seen from outside the sign turns, and a
            // fully covered neighbour gives 1 - 0.5 = 0.5.
            const float rest = covered[At(column, row)] - 0.5f;
            least = std::min(least, std::hypot(static_cast<float>(column - x), static_cast<float>(row - y)) + (isInside ? rest : -rest));
        }
        return isInside ? least : -least;
    }
};

/// One font as one thread uses it: FreeType's objects must not be shared.
class Face {
public:
    explicit Face(const fs::path& file) {
        if (FT_Init_FreeType(&_library)) throw std::runtime_error("FreeType cannot be started");
        if (FT_New_Face(_library, file.c_str(), 0, &_face)) throw DataError(file.string(), "", "is no font that FreeType can read");
        FT_Set_Pixel_Sizes(_face, 0, BakedLetters::Size * fineness);
    }
    // This also frees the face, which belongs to the library.
    ~Face() { FT_Done_FreeType(_library); }
    Face(const Face&) = delete;

    std::size_t Count() const { return static_cast<std::size_t>(_face->num_glyphs); }

    /// The letter's distance field in rows from the top; its measures go to `letter`. FreeType has distance fields of its own, but
    /// they have holes where the strokes of a letter overlap.
    std::vector<char> Draw(std::size_t number, BakedLetters::Letter& letter) {
        if (FT_Load_Glyph(_face, static_cast<FT_UInt>(number), FT_LOAD_NO_HINTING | FT_LOAD_RENDER) != 0) {
            throw std::runtime_error("a letter of a font cannot be drawn");
        }
        const auto* glyph = _face->glyph;
        const auto& bitmap = glyph->bitmap;
        // The measures in `letter` stay untouched, and Place passes over letters without a width.
        if (bitmap.width == 0 || bitmap.rows == 0) return {};  // a space

        constexpr int spread = BakedLetters::Spread;
        // Rounds down for negative numbers too: -3 / 5 would give 0, this gives -1. With a minus
        // before and behind it rounds up, so -down(-7) is 2.
        const auto down = [](int fine) { return static_cast<int>(std::floor(static_cast<float>(fine) / fineness)); };
        // The box is rounded outwards to whole field pixels, with `spread` more on each side for
        // the distances outside the letter. A bitmap from 7 to 19 covers the pixels 1 to 4, so
        // `left` is 1 - spread and `width` is 3 + 2 * spread.
        letter.left = down(glyph->bitmap_left) - spread;
        letter.top = -down(-glyph->bitmap_top) + spread;
        letter.width = -down(-glyph->bitmap_left - static_cast<int>(bitmap.width)) + spread - letter.left;
        letter.height = letter.top - down(glyph->bitmap_top - static_cast<int>(bitmap.rows)) + spread;

        Shape shape(letter.width * fineness, letter.height * fineness);
        // Where the bitmap starts inside the shape, in fine pixels. A bitmap at 7 with `left` at 1
        // - spread starts 2 + 5 * spread from the edge.
        const int left = glyph->bitmap_left - letter.left * fineness, top = letter.top * fineness - glyph->bitmap_top;
        for (int y = 0; y < static_cast<int>(bitmap.rows); ++y) {
            for (int x = 0; x < static_cast<int>(bitmap.width); ++x) {
                // Rows are `pitch` bytes apart, which may be more than the width.
                shape.covered[shape.At(left + x, top + y)] = static_cast<float>(bitmap.buffer[y * bitmap.pitch + x]) / 255;
            }
        }
        shape.FindNeighbours();
        std::vector<char> field;
        for (int y = 0; y < letter.height; ++y) {
            for (int x = 0; x < letter.width; ++x) {
                // Measures at the middle of each block of 5 by 5 fine pixels: field pixel 3 is
                // taken at 3 * 5 + 2 = 17.
                const float distance = shape.DistanceAt(x * fineness + fineness / 2, y * fineness + fineness / 2, spread * fineness);
                // The outline lies at 127.5; a full spread inside gives 255, outside 0, and half a
                // spread inside 191. Adding 0.5 rounds, as the cast cuts off.
                field.push_back(static_cast<char>(static_cast<std::uint8_t>(std::clamp(127.5f + 127.5f * distance / (spread * fineness), 0.0f, 255.0f) + 0.5f)));
            }
        }
        return field;
    }

private:
    FT_Library _library = nullptr;
    FT_Face _face = nullptr;
};

// `font` points into the list of files and `letter` into the index, so neither may be moved while
// these are in use.
struct DrawnLetter {
    const fs::path* font;
    std::size_t number;
    BakedLetters::Letter* letter;
    std::vector<char> pixels;
};

/// Gives each letter its place on the page; the page grows as high as it must.
void Place(std::vector<DrawnLetter>& letters, BakedLetters& index) {
    std::vector<stbrp_rect> rects;
    for (std::size_t each = 0; each < letters.size(); ++each) {
        const auto& letter = *letters[each].letter;
        // The rectangles skip letters without a size, so `id` has to lead back to the letter. The
        // gap is added on the right and below.
        if (letter.width > 0) rects.push_back({static_cast<int>(each), letter.width + gap, letter.height + gap, 0, 0, 0});
    }
    stbrp_context context;
    std::vector<stbrp_node> nodes(pageWidth);
    // The page may grow to 4096 rows. With as many nodes as the page is wide, the packer need not
    // round widths up.
    stbrp_init_target(&context, pageWidth, 2 * pageWidth, nodes.data(), pageWidth);
    if (!stbrp_pack_rects(&context, rects.data(), static_cast<int>(rects.size()))) throw std::runtime_error("the letters do not fit on one page");
    index.pageWidth = pageWidth;
    for (const auto& rect : rects) {
        auto& letter = *letters[static_cast<std::size_t>(rect.id)].letter;
        letter.x = rect.x;
        letter.y = rect.y;
        index.pageHeight = std::max(index.pageHeight, rect.y + rect.h);
    }
}

// A DataError on the way counts as having no fingerprint; that matches no new one, so the letters
// are baked anew.
std::string OldFingerprint(const fs::path& file) {
    try {
        return ReadAuthored<BakedLetters>(ParseJson(ReadFile(file), file.string()), file.string()).fingerprint;
    } catch (const DataError&) {
        return {};  // none yet, or one of an older form
    }
}

}  // namespace

void BakeLetters(const fs::path& fonts, const fs::path& out) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(fonts)) {
        if (entry.path().extension() == ".ttf") files.push_back(entry.path());
    }
    // A folder is listed in no fixed order, and the fingerprint depends on the order.
    std::ranges::sort(files);
    Fingerprint fingerprint;
    fingerprint.Add(letterBakerVersion);
    for (const auto& file : files) {
        // The name counts as well as the contents, because the index files each font under it.
        fingerprint.Add(file.filename().string());
        fingerprint.Add(ReadFile(file));
    }
    if (OldFingerprint(out / "letters.json") == fingerprint.Text()) return;

    BakedLetters index;
    index.fingerprint = fingerprint.Text();
    std::vector<DrawnLetter> letters;
    for (const auto& file : files) {
        auto& list = index.fonts[file.stem()];
        // The list gets its full size before pointers into it are handed out; growing it later
        // would leave them dangling.
        list.resize(Face(file).Count());
        for (std::size_t number = 0; number < list.size(); ++number) letters.push_back({&file, number, &list[number], {}});
    }
    constexpr std::size_t atOnce = 32;
    // Rounds up, so 70 letters make three parts of 32, 32 and 6. A part keeps its opened font for
    // its letters instead of opening it for each one. Threads need no lock, as each writes to the
    // letters of its own part.
    InParallel((letters.size() + atOnce - 1) / atOnce, [&](std::size_t part) {
        std::unique_ptr<Face> face;
        const fs::path* font = nullptr;
        for (auto each = part * atOnce; each < std::min((part + 1) * atOnce, letters.size()); ++each) {
            auto& letter = letters[each];
            // `exchange` sets the new font and returns the one before, so a face is opened for the
            // first letter of a part and again where the font changes.
            if (std::exchange(font, letter.font) != letter.font) face = std::make_unique<Face>(*font);
            letter.pixels = face->Draw(letter.number, *letter.letter);
        }
    });
    Place(letters, index);

    // Starts as zeros, which in a field means far outside, so the gaps between letters are empty.
    std::vector<char> page(static_cast<std::size_t>(index.pageWidth) * static_cast<std::size_t>(index.pageHeight));
    for (const auto& [font, number, letter, pixels] : letters) {
        for (int row = 0; row < letter->height; ++row) {
            std::copy_n(&pixels[static_cast<std::size_t>(row) * static_cast<std::size_t>(letter->width)], letter->width,
                        &page[static_cast<std::size_t>(letter->y + row) * pageWidth + static_cast<std::size_t>(letter->x)]);
        }
    }
    // Without its index an unfinished bake cannot pass for a finished one: if the work breaks off
    // from here on, the next run finds no fingerprint and starts again.
    fs::remove(out / "letters.json");  // as with the index of the art
    WritePacked(out / "letters.field", page);
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before it gets its final name.
    std::ofstream(out / "letters.new") << WriteJson(ToValue(index), JsonLayout::Compact);
    fs::rename(out / "letters.new", out / "letters.json");
    std::cout << "baked " << letters.size() << " letters\n";
}
