// Turns the drawn art into what the game loads: SVG files become pages of premultiplied pixels, packed with zstd, and an index.
// The letters of the fonts become distance fields (Letters.cpp).
//
//   asset-baker ASSET_FOLDER OUT_FOLDER
//
// art/pages.json says which folders share pages. What has not changed is kept as it is.
#include <librsvg/rsvg.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstring>
#include <fstream>
#include <iostream>

#include <stb/stb_rect_pack.h>

#include "Baking.h"
#include "Engine/Assets/Files.h"
#include "Engine/Assets/Sprite.h"
#include "Engine/Basics/Format.h"
#include "Engine/Graphics/ArtPages.h"

namespace fs = std::filesystem;
using namespace Larkspur::Engine;

namespace {

// Each group of folders takes the same path: its SVG files are read and sorted, and a fingerprint
// of them decides whether the sprites and pages of the last run are taken over or made anew.
// Making them anew means reading the attributes and drawing, many drawings at a time, then packing
// the pictures onto pages and writing those out. The new index grows in memory along the way and
// is written after the pages; only then are pages deleted that it does not name. One lock on the
// output folder covers the whole run, the letters included.
constexpr int pageSize = 512;  // small pages: the graphics card holds only what is drawn
// Drawings begin and end with whole blocks, of which one becomes a pixel of the smallest copy: so they look the same wherever they lie.
constexpr int block = 1 << (ArtPage::Levels - 1);
// Goes into the fingerprint of each group. The page size and the packing rules do not, so without
// a new value here the old pages would stay after such a change.
constexpr auto bakerVersion = "6";  // change it when the baker draws or packs differently

// The content of pages.json. A group names the folders under the art folder whose drawings lie on
// common pages and are baked at one scale.
struct PageFile {
    float scale = 1;
    std::map<std::string, float> scales;  // of single groups
    std::map<std::string, std::vector<std::string>> groups;
    DESCRIBE(PageFile, scale, scales, groups)

    float ScaleOf(const std::string& group) const {
        // A group's own scale replaces the general one and is not multiplied with it: with scale
        // 0.5 and scales {"map": 1}, the group "map" is drawn at 1 and the others at 0.5.
        const auto own = scales.find(group);
        return own == scales.end() ? scale : own->second;
    }
};

// One SVG file on its way to a page. ReadDrawings fills the name, file and text, ReadAttributes
// the measures of the sprite, Draw the picture; Pack then sets page and area and takes the picture
// away.
struct Drawing {
    // The name is "folder/file" without extension and is the sprite's key in the index. The path
    // in file serves error messages only.
    std::string name, file, text;
    Sprite sprite;
    Picture picture;
};

[[noreturn]] void Fail(const Drawing& drawing, const std::string& message) { throw DataError(drawing.file, "", message); }

/// The numbers of an attribute of the drawing's first element; empty when it has none.
std::vector<float> Attribute(const Drawing& drawing, const std::string& name) {
    // Everything up to the first '>' counts as the first element, so the svg tag has to open the
    // file: an XML declaration before it would be searched instead.
    const auto head = std::string_view(drawing.text).substr(0, drawing.text.find('>'));
    // The space in front keeps "width" from being found inside "stroke-width".
    const auto place = head.find(" " + name + "=\"");
    if (place == std::string_view::npos) return {};
    // The 3 stands for the space, the equals sign and the opening quote: for " width=\"64\"" found
    // at 0, the number begins at 0 + 5 + 3 = 8.
    const auto from = place + name.size() + 3;
    std::istringstream text{std::string(head.substr(from, head.find('"', from) - from))};
    std::vector<float> numbers;
    for (float number = 0; text >> number;) numbers.push_back(number);
    return numbers;
}

// A missing attribute is allowed and gives the default border; one that is there must have exactly
// four numbers.
Sprite::Border Sides(const Drawing& drawing, const std::string& name) {
    const auto sides = Attribute(drawing, name);
    if (sides.empty()) return {};
    if (sides.size() != 4) Fail(drawing, "expected " + name + "=\"left top right bottom\"");
    return {sides[0], sides[1], sides[2], sides[3]};
}

void ReadAttributes(Drawing& drawing) {
    const auto width = Attribute(drawing, "width"), height = Attribute(drawing, "height"), pivot = Attribute(drawing, "data-pivot");
    if (width.size() != 1 || height.size() != 1) Fail(drawing, "expected width and height in pixels");
    if (pivot.size() != 2) Fail(drawing, "expected data-pivot=\"x y\"");
    // Size, pivot and sides stay in the units of the drawing, whatever the scale. Only the area
    // that Pack sets is in pixels: at scale 0.5 a sprite of size 100 has an area 50 wide.
    drawing.sprite.size = {width[0], height[0]};
    drawing.sprite.pivot = {pivot[0], pivot[1]};
    drawing.sprite.border = Sides(drawing, "data-border");
    drawing.sprite.overhang = Sides(drawing, "data-overhang");
    // Only the presence of data-tile counts, not its value: data-tile="false" makes a tile as
    // well.
    drawing.sprite.isTile = drawing.text.substr(0, drawing.text.find('>')).find(" data-tile=") != std::string::npos;
}

// Needs the size that ReadAttributes has set. It touches nothing but the given drawing, so several
// can be drawn at once.
void Draw(Drawing& drawing, float scale) {
    GError* error = nullptr;
    auto* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(drawing.text.data()), drawing.text.size(), &error);
    if (!handle) Fail(drawing, error->message);
    auto& picture = drawing.picture;
    // Rounds up, so that no part of a pixel is cut off; the 0.01 keeps a tiny rounding error from
    // adding one. 33 units at scale 0.5 are 16.5 and become 17 pixels, while 30.000002 stays 30.
    picture.width = static_cast<int>(std::ceil(drawing.sprite.size.x * scale - 0.01f));
    picture.height = static_cast<int>(std::ceil(drawing.sprite.size.y * scale - 0.01f));
    auto* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, picture.width, picture.height);
    auto* context = cairo_create(surface);
    const auto size = drawing.sprite.size;
    cairo_scale(context, picture.width / size.x, picture.height / size.y);  // up to the last pixel, or tiles would not close
    // The viewport is given in units of the drawing, because the context already scales them to
    // pixels.
    const RsvgRectangle whole{0, 0, size.x, size.y};
    const bool isDrawn = rsvg_handle_render_document(handle, context, &whole, &error);
    cairo_destroy(context);
    g_object_unref(handle);
    if (!isDrawn) Fail(drawing, error->message);

    cairo_surface_flush(surface);
    picture.pixels.resize(static_cast<std::size_t>(picture.width) * picture.height);
    bool isEmpty = true;
    for (int y = 0; y < picture.height; ++y) {
        // Cairo may pad its rows, so each one is found by the stride and not by the width.
        const auto* row = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface));
        for (int x = 0; x < picture.width; ++x) {
            const std::uint32_t bgra = row[x];
            // Swaps red and blue and leaves alpha and green in place: 0xFF112233 becomes
            // 0xFF332211. The colours are already premultiplied by cairo.
            picture.pixels[static_cast<std::size_t>(y) * picture.width + x] = (bgra & 0xFF00FF00) | (bgra >> 16 & 0xFF) | (bgra & 0xFF) << 16;
            isEmpty = isEmpty && bgra == 0;
        }
    }
    cairo_surface_destroy(surface);
    if (isEmpty) Fail(drawing, "draws nothing");
}

/// Lays the drawings of a group on pages. What repeats or is very large gets a page of its own.
std::map<std::string, Picture> Pack(const std::string& group, std::vector<Drawing>& drawings) {
    std::map<std::string, Picture> pages;
    std::vector<stbrp_rect> left;
    for (std::size_t index = 0; index < drawings.size(); ++index) {
        auto& [name, file, text, sprite, picture] = drawings[index];
        // Whatever is shared measures at most 256 pixels each way, half a page. So an empty page
        // has room for at least one such drawing, and the loop below comes to an end.
        if (!sprite.isTile && std::max(picture.width, picture.height) <= pageSize / 2) {
            // Rounds up to whole blocks and adds the free one. If a block were 8 pixels, a width
            // of 20 would need 3 blocks and take 4.
            const auto blocks = [](int pixels) { return (pixels + block - 1) / block + 1; };  // one stays free, so that none bleeds into the next
            left.push_back({static_cast<int>(index), blocks(picture.width), blocks(picture.height), 0, 0, 0});
            continue;
        }
        sprite.page = name;
        // The page name becomes a file name, in which a slash would mean a folder: "map/road"
        // turns into "map.road".
        std::ranges::replace(sprite.page, '/', '.');
        sprite.area = {0, 0, static_cast<float>(picture.width), static_cast<float>(picture.height)};
        // Moves the pixels out, so the area has to be taken from the picture before this.
        pages[sprite.page] = std::move(picture);
    }
    for (int number = 1; !left.empty(); ++number) {
        stbrp_context context;
        // The packer counts in blocks, not pixels. That puts each corner on a block's edge once it
        // is multiplied by block again.
        constexpr int size = pageSize / block;
        // One node for each column of blocks, so that the packer can use the full width.
        std::vector<stbrp_node> nodes(size);
        stbrp_init_target(&context, size, size, nodes.data(), size);
        stbrp_pack_rects(&context, left.data(), static_cast<int>(left.size()));

        const auto pageName = group + "-" + std::to_string(number);
        int height = 0;
        for (const auto& rect : left) {
            // The page ends below its lowest drawing and that drawing's free block, so its height
            // is a whole number of blocks. The width is always the full one.
            if (rect.was_packed) height = std::max(height, (rect.y + rect.h) * block);
        }
        Picture page(pageSize, height);
        for (const auto& rect : left) {
            if (!rect.was_packed) continue;
            // The id is the index into drawings, given when the rectangle was made; it leads from
            // the place found back to the sprite.
            auto& drawing = drawings[static_cast<std::size_t>(rect.id)];
            const int x = rect.x * block, y = rect.y * block;
            drawing.picture.CopyTo(page, x, y);
            drawing.sprite.page = pageName;
            drawing.sprite.area = {static_cast<float>(x), static_cast<float>(y), static_cast<float>(drawing.picture.width), static_cast<float>(drawing.picture.height)};
            drawing.picture = {};
        }
        // What found no room stays in the list and is tried again on the next page.
        std::erase_if(left, [](const stbrp_rect& rect) { return rect.was_packed != 0; });
        pages[pageName] = std::move(page);
    }
    return pages;
}

bool IsOpaque(const Picture& page) {
    // Alpha is still the top byte after the swap in Draw. A single pixel below 255 makes the whole
    // page count as not opaque.
    return std::ranges::all_of(page.pixels, [](std::uint32_t pixel) { return pixel >> 24 == 255; });
}

void WritePage(const fs::path& file, const Picture& page) {
    // The page and its smaller copies go into one run of pixels. Width and height are not part of
    // it; BakeArt puts them into the index.
    const auto pixels = page.WithCopies(ArtPage::Levels);
    const std::span all(pixels);
    WritePacked(file, {reinterpret_cast<const char*>(all.data()), all.size_bytes()});
}

std::vector<Drawing> ReadDrawings(const fs::path& art, const std::vector<std::string>& folders) {
    std::vector<Drawing> drawings;
    for (const auto& folder : folders) {
        if (!fs::is_directory(art / folder)) throw DataError("assets/art/pages.json", folder, "there is no such folder");
        for (const auto& entry : fs::directory_iterator(art / folder)) {
            if (entry.path().extension() != ".svg") continue;
            drawings.push_back({folder + "/" + entry.path().stem().string(), entry.path().string(), ReadFile(entry.path()), {}, {}});
        }
    }
    // A folder lists its files in no certain order. Without sorting, the fingerprint and the
    // places on the pages could differ between runs over the same files.
    std::ranges::sort(drawings, {}, &Drawing::name);
    return drawings;
}

// Covers the names as well as the contents, so a file that is renamed, added or removed also makes
// its group be baked anew.
std::string FingerprintOf(const std::vector<Drawing>& drawings, float scale) {
    Fingerprint fingerprint;
    fingerprint.Add(bakerVersion);
    fingerprint.Add(std::to_string(scale));
    for (const auto& drawing : drawings) {
        fingerprint.Add(drawing.name);
        fingerprint.Add(drawing.text);
    }
    return fingerprint.Text();
}

void CheckEveryFolderHasAGroup(const fs::path& art, const PageFile& pages) {
    std::map<std::string, int> uses;
    for (const auto& [group, folders] : pages.groups) {
        for (const auto& folder : folders) ++uses[folder];
    }
    for (const auto& entry : fs::directory_iterator(art)) {
        // A folder in no group is counted as 0 here and one listed twice as 2; both are refused.
        // Files beside the folders, such as pages.json, are passed over.
        if (entry.is_directory() && uses[entry.path().filename()] != 1) {
            throw DataError("assets/art/pages.json", entry.path().filename(), "must stand in exactly one group");
        }
    }
}

BakedArt ReadOldIndex(const fs::path& file) {
    try {
        return ReadAuthored<BakedArt>(ParseJson(ReadFile(file), file.string()), file.string());
    } catch (const DataError&) {
        return {};  // none yet, or one of an older form: everything is baked anew
    }
}

void BakeArt(const fs::path& art, const fs::path& out) {
    const auto pageFile = ReadAuthored<PageFile>(ParseJson(ReadFile(art / "pages.json"), "assets/art/pages.json"), "assets/art/pages.json");
    CheckEveryFolderHasAGroup(art, pageFile);
    const auto old = ReadOldIndex(out / "index.json");
    BakedArt index;
    std::size_t drawn = 0;
    for (const auto& [group, folders] : pageFile.groups) {
        auto drawings = ReadDrawings(art, folders);
        const auto fingerprint = index.fingerprints[group] = FingerprintOf(drawings, pageFile.ScaleOf(group));
        const auto before = old.fingerprints.find(group);
        if (before != old.fingerprints.end() && before->second == fingerprint) {
            for (const auto& drawing : drawings) {
                // Nothing is drawn for an unchanged group: its sprites and the pages they lie on
                // are copied from the old index, and the page files stay as they are.
                const auto& sprite = index.sprites[drawing.name] = old.sprites.at(drawing.name);
                index.pages[sprite.page] = old.pages.at(sprite.page);
            }
            continue;
        }
        InParallel(drawings.size(), [&](std::size_t each) {
            ReadAttributes(drawings[each]);
            Draw(drawings[each], pageFile.ScaleOf(group));
        });
        // Runs alone after all drawings are done, since it places them together and writes page
        // and area into their sprites.
        const auto pages = Pack(group, drawings);
        // A map has no access by number, which the parallel writing needs; its entries do not
        // move, so pointers to them hold.
        std::vector<const std::pair<const std::string, Picture>*> list;
        for (const auto& page : pages) {
            list.push_back(&page);
            index.pages[page.first] = {page.second.width, page.second.height, IsOpaque(page.second)};
        }
        fs::remove(out / "index.json");  // it is not true any more: whoever stops here and takes his change back gets the old pages anew
        InParallel(list.size(), [&](std::size_t each) { WritePage(out / (list[each]->first + ".zst"), list[each]->second); });
        for (const auto& drawing : drawings) index.sprites[drawing.name] = drawing.sprite;
        drawn += drawings.size();
    }
    // The index can change with nothing drawn, for example when a group and its folders are gone.
    if (drawn > 0 || index != old) {
        // The stream is closed at the end of this statement, before the rename puts the complete
        // file in place of the old one in one step.
        std::ofstream(out / "index.new") << WriteJson(ToValue(index), JsonLayout::Indented);
        fs::rename(out / "index.new", out / "index.json");
        for (const auto& entry : fs::directory_iterator(out)) {  // pages that nobody uses any more
            if (entry.path().extension() == ".zst" && !index.pages.contains(entry.path().stem())) fs::remove(entry.path());
        }
    }
    if (drawn > 0) std::cout << "baked " << drawn << " of " << index.sprites.size() << " sprites\n";
}

// The folder must exist before the lock file can be made in it. A second build waits at flock and
// then finds the groups up to date if the art is the same. If something throws, the end of the
// process releases the lock.
void Bake(const fs::path& assets, const fs::path& out) {
    fs::create_directories(out);
    const int lock = open((out / "lock").c_str(), O_CREAT | O_RDWR, 0644);  // two builds may run at once
    flock(lock, LOCK_EX);
    BakeArt(assets / "art", out);
    BakeLetters(assets / "fonts", out);
    close(lock);
}

}  // namespace

// Ends with 2 for a wrong call and with 1 when baking fails, so that a build can stop on either.
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: asset-baker ASSET_FOLDER OUT_FOLDER\n";
        return 2;
    }
    try {
        Bake(arguments[1], arguments[2]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
