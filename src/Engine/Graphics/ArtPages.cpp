#include "Engine/Graphics/ArtPages.h"

#include <zstd.h>

#include <utility>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "Engine/Assets/Files.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Tasks/FrameWait.h"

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

Task<> ArtPage::LoadAhead(std::vector<Texture*> textures) {
    std::vector<ArtPage*> missing;
    for (auto* texture : textures) {
        auto* page = dynamic_cast<ArtPage*>(texture);
        if (page && Window::HasGraphics() && !page->Texture::Handle() && std::ranges::find(missing, page) == missing.end()) missing.push_back(page);
    }
    const auto unpack = [&missing](std::size_t index) {
        return index < missing.size() ? std::optional(RunOnWorker([page = missing[index]] { return page->Unpack(); })) : std::nullopt;
    };
    auto unpacking = unpack(0);
    for (std::size_t index = 0; index < missing.size(); ++index) {
        const auto current = std::exchange(unpacking, unpack(index + 1));
        try {
            const auto pixels = co_await *current;
            if (missing[index]->Texture::Handle()) continue;  // it was drawn meanwhile
            missing[index]->Place(pixels.get());
        } catch (const DataError&) {
            continue;  // whoever draws it hears why
        }
        co_await NextFrame();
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
    if (Texture::Handle() == 0 && Window::HasGraphics()) Place(Unpack().get());
    _lastFrame = artFrame;
    return Texture::Handle();
}

std::size_t ArtPage::Size() const {
    std::size_t size = 0;
    for (int level = 0; level < Levels; ++level) size += static_cast<std::size_t>(Width() >> level) * static_cast<std::size_t>(Height() >> level) * 4;
    return size;
}

std::shared_ptr<const char[]> ArtPage::Unpack() const {
    const auto path = BakedFolder() / (_name + ".zst");
    const auto packed = ReadFile(path);
    const auto size = Size();
    const std::shared_ptr<char[]> pixels(new char[size]);  // a vector would clear them first
    if (ZSTD_decompress(pixels.get(), size, packed.data(), packed.size()) != size) {
        throw DataError(path.string(), "", "is damaged. Delete its folder: the next build bakes it anew");
    }
    return pixels;
}

void ArtPage::Place(const char* pixels) {
    while (MemoryInUse() + Size() > MemoryBudget && !loadedPages.empty()) {
        const auto oldest = std::ranges::min_element(loadedPages, {}, &ArtPage::_lastFrame);
        if ((*oldest)->_lastFrame == artFrame) break;
        (*oldest)->Release();
        loadedPages.erase(oldest);
    }
    Create(pixels, Levels, _isTile);
    _lastFrame = artFrame;
    loadedPages.push_back(this);
}

}  // namespace Larkspur::Engine
