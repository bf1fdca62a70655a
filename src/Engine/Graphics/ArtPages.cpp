#include "Engine/Graphics/ArtPages.h"

#include <zstd.h>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "Engine/Assets/Files.h"
#include "Engine/Graphics/Window.h"

namespace Larkspur::Engine {
namespace {

std::vector<ArtPage*> loadedPages;
long artFrame = 0;

}  // namespace

ArtPage::ArtPage(std::string name, int width, int height, bool isTile) : Texture(width, height, NotYet()), _name(std::move(name)), _isTile(isTile) {}

std::shared_ptr<Texture> ArtPage::Of(const Sprite& sprite) {
    static std::map<std::string, std::shared_ptr<Texture>> pages;
    auto& page = pages[sprite.page];
    if (!page) {
        const auto& size = BakedArt::Index().pages.at(sprite.page);
        page = std::make_shared<ArtPage>(sprite.page, size.width, size.height, sprite.isTile);
    }
    return page;
}

bool ArtPage::LoadAhead(Texture& page) {
    auto* art = dynamic_cast<ArtPage*>(&page);
    try {
        return art && !art->Texture::Handle() && art->Handle();
    } catch (const DataError&) {
        return false;  // whoever draws it hears why
    }
}

void ArtPage::StartFrame() { ++artFrame; }

void ArtPage::ReleaseUnseen() {
    std::erase_if(loadedPages, [](ArtPage* page) {
        const bool isUnseen = page->_lastFrame < artFrame;
        if (isUnseen) page->Release();
        return isUnseen;
    });
#ifdef __GLIBC__
    malloc_trim(0);  // textures that the processor draws from lie in the game's own memory
#endif
}

unsigned ArtPage::Handle() {
    if (Texture::Handle() == 0 && Window::HasGraphics()) Load();
    _lastFrame = artFrame;
    return Texture::Handle();
}

void ArtPage::Load() {
    const auto path = BakedFolder() / (_name + ".zst");
    const auto packed = ReadFile(path);
    std::size_t size = 0;
    for (int level = 0; level < Levels; ++level) size += static_cast<std::size_t>(Width() >> level) * static_cast<std::size_t>(Height() >> level) * 4;
    const std::unique_ptr<char[]> pixels(new char[size]);  // a vector would clear them first
    if (ZSTD_decompress(pixels.get(), size, packed.data(), packed.size()) != size) {
        throw DataError(path.string(), "", "is damaged. Delete its folder: the next build bakes it anew");
    }
    while (MemoryInUse() + size > MemoryBudget && !loadedPages.empty()) {
        const auto oldest = std::ranges::min_element(loadedPages, {}, &ArtPage::_lastFrame);
        if ((*oldest)->_lastFrame == artFrame) break;
        (*oldest)->Release();
        loadedPages.erase(oldest);
    }
    Create(pixels.get(), Levels, _isTile);
    loadedPages.push_back(this);
}

}  // namespace Larkspur::Engine
