/*
 * Joins two sources for each weight: the font file, from which HarfBuzz shapes text, and the baked
 * index, which says where each letter's picture lies. Both count letters by their number in the
 * font, so the number that Shape hands out is the index for At. Everything is turned into shares
 * of the font size on the way in.
 */
#include "Engine/Text/Font.h"

#include <hb.h>

#include "Engine/Assets/Files.h"
#include "Engine/Text/BakedLetters.h"

namespace Larkspur::Engine {
namespace {

constexpr int unitsOfSize = 1 << 16;  // how fine HarfBuzz measures

}  // namespace

const Font& Font::Of(FontWeight weight) {
    // The first call loads all four weights, whichever is asked for. They stay until the program
    // ends.
    static const Font regular(FontWeight::Regular), medium(FontWeight::Medium), semiBold(FontWeight::SemiBold), bold(FontWeight::Bold);
    switch (weight) {
        case FontWeight::Regular: return regular;
        case FontWeight::Medium: return medium;
        case FontWeight::SemiBold: return semiBold;
        default: return bold;
    }
}

Font::Font(FontWeight weight) {
    // Serves both as the file's name and as the key in the baked index, so the two must agree.
    const auto name = Format("Fredoka_{0}{1}", static_cast<int>(weight), weight);
    const auto path = AssetFolder() / "fonts" / (name + ".ttf");
    auto* file = hb_blob_create_from_file_or_fail(path.c_str());
    if (!file) throw DataError(path.string(), "", "cannot be read");
    auto* face = hb_face_create(file, 0);
    _font = hb_font_create(face);
    // With this scale an advance of 32768 units is half the font size.
    hb_font_set_scale(_font, unitsOfSize, unitsOfSize);
    hb_face_destroy(face);  // both stay while the font does
    hb_blob_destroy(file);

    const auto& baked = BakedLetters::Index();
    const auto letters = baked.fonts.find(name);
    if (letters == baked.fonts.end()) throw DataError("baked/letters.json", "fonts", "there is no font \"" + name + "\"");
    constexpr float size = BakedLetters::Size;
    const auto pageWidth = static_cast<float>(baked.pageWidth), pageHeight = static_cast<float>(baked.pageHeight);
    for (const auto& letter : letters->second) {
        const auto width = static_cast<float>(letter.width), height = static_cast<float>(letter.height);
        // The index gives the upper edge, while a place starts at the lower one. At 64 pixels, a
        // top of 48 and a height of 64 give a bottom of -16, a quarter of the font size below the
        // baseline.
        _letters.push_back({{static_cast<float>(letter.left) / size, (static_cast<float>(letter.top) - height) / size, width / size, height / size},
                            {static_cast<float>(letter.x) / pageWidth, static_cast<float>(letter.y) / pageHeight, width / pageWidth, height / pageHeight}});
    }
}

void Font::Shape(std::string_view text, std::size_t from, std::size_t count, std::vector<Shaped>& out) const {
    // One buffer serves all calls, so two threads must not shape at the same time.
    static auto* const buffer = hb_buffer_create();
    hb_buffer_reset(buffer);
    // HarfBuzz gets the whole text and the part to shape: it sees the neighbours as context, and
    // its clusters count bytes from the start of the whole text.
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), static_cast<unsigned>(from), static_cast<int>(count));
    // Set before the guess, which fills in only what is still unset.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(_font, buffer, nullptr, 0);
    unsigned length = 0;
    const auto* letters = hb_buffer_get_glyph_infos(buffer, &length);
    const auto* places = hb_buffer_get_glyph_positions(buffer, &length);
    const auto share = [](int units) { return static_cast<float>(units) / unitsOfSize; };
    // The width without kerning. If a digit 0.50 wide was drawn in to 0.46, the narrow space
    // behind it gets 0.04 on top of its own width.
    const auto widthOf = [&](unsigned letter) { return hb_font_get_glyph_h_advance(_font, letters[letter].codepoint); };
    for (unsigned each = 0; each < length; ++each) {
        int advance = places[each].x_advance;
        if (text[letters[each].cluster] == ' ') advance = widthOf(each);  // before a V the font would nearly close it
        // Between digits; the font has none. Its plain one is narrow enough, but would nearly close behind the 1 of "1 240".
        if (text.substr(letters[each].cluster).starts_with("\u202F")) advance = widthOf(each) + (each > 0 ? widthOf(each - 1) - places[each - 1].x_advance : 0);
        out.push_back({letters[each].codepoint, letters[each].cluster, share(advance), {share(places[each].x_offset), share(places[each].y_offset)}});
    }
}

}  // namespace Larkspur::Engine
