#include "Engine/Graphics/ArtPages.h"

#include <GLES3/gl3.h>
#include <zstd.h>

#include <utility>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Engine {
namespace {

std::vector<ArtPage*> loadedPages;
long artFrame = 0;
int loadsAhead = 0;

// Pages loaded ahead must not make room for each other: they count as seen while the others are on their way, and until their screen has come.
constexpr int framesOfLoading = 300;
constexpr int framesUntilSeen = 60;

struct CountedLoad {
    CountedLoad() { ++loadsAhead; }
    ~CountedLoad() { --loadsAhead; }
};

}  // namespace

ArtPage::ArtPage(std::string name, const BakedArt::Page& page, bool isTile)
    : Texture(page.width, page.height, NotYet(), Format::Colour, page.isOpaque), _name(std::move(name)), _isTile(isTile) {}

std::shared_ptr<Texture> ArtPage::Of(const Sprite& sprite) {
    static std::map<std::string, std::shared_ptr<Texture>> pages;
    auto& page = pages[sprite.page];
    if (!page) page = std::make_shared<ArtPage>(sprite.page, BakedArt::Index().pages.at(sprite.page), sprite.isTile);
    return page;
}

Task<> ArtPage::LoadAhead(std::vector<Texture*> textures) {
    std::vector<ArtPage*> pages, missing;
    for (auto* texture : textures) {
        auto* page = dynamic_cast<ArtPage*>(texture);
        if (!page || !Window::HasGraphics()) continue;
        pages.push_back(page);
        page->_lastFrame = artFrame + framesOfLoading;
        if (!page->Texture::Handle() && std::ranges::find(missing, page) == missing.end()) missing.push_back(page);
    }
    const CountedLoad counted;
    // Pages are small: with fewer on the way the workers would wait for the next frame. Without a context of their own, the main thread does half
    // of it, one page a frame.
    const std::size_t atOnce = Window::HasSideContext() ? 16 : 1;
    std::vector<Task<>> started;
    for (std::size_t index = 0; index < missing.size(); ++index) {
        while (started.size() < std::min(missing.size(), index + atOnce)) started.push_back(missing[started.size()]->Load());
        co_await started[index];
    }
    for (auto* page : pages) page->_lastFrame = artFrame + framesUntilSeen;
}

Task<> ArtPage::Load() {
    const auto load = [](ArtPage& page) -> Task<> { page.Place(co_await RunOnWorker([&page] { return page.LoadBesideTheGame(); })); };
    if (!_loading || _loading->IsDone()) _loading = load(*this);
    return *_loading;
}

bool ArtPage::IsLoadingAhead() { return loadsAhead > 0; }

void ArtPage::StartFrame() {
    if (MemoryInUse() > MemoryBudget) ReleaseOldest();  // one a frame: nobody notices
    ++artFrame;
}

bool ArtPage::ReleaseOldest() {
    const auto oldest = std::ranges::min_element(loadedPages, {}, &ArtPage::_lastFrame);
    if (oldest == loadedPages.end() || (*oldest)->_lastFrame >= artFrame) return false;
    (*oldest)->Release();
    loadedPages.erase(oldest);
    return true;
}

void ArtPage::ReleaseUnseen() {
    std::erase_if(loadedPages, [](ArtPage* page) {
        const bool isUnseen = page->_lastFrame < artFrame;
        if (isUnseen) page->Release();
        return isUnseen;
    });
    GiveMemoryBack().Forget();
}

Task<> ArtPage::GiveMemoryBack() {
#ifdef __GLIBC__
    const CountedLoad counted;
    if (Window::HasGraphics() && Window::IsDrawnByProcessor()) co_await RunOnWorker([] { malloc_trim(0); });
#endif
    co_return;
}

unsigned ArtPage::Handle() {
    if (Texture::Handle() == 0 && Window::HasGraphics()) Place({.pixels = Unpack()});
    _lastFrame = std::max(_lastFrame, artFrame);
    return Texture::Handle();
}

std::shared_ptr<const char[]> ArtPage::Unpack() const {
    const auto path = BakedFolder() / (_name + ".zst");
    const auto size = SizeOf(Levels);
    const std::shared_ptr<char[]> pixels(new char[size]);  // a vector would clear them first
    try {
        const auto packed = ReadFile(path);
        if (ZSTD_decompress(pixels.get(), size, packed.data(), packed.size()) == size) return pixels;
        LogError("{0} is damaged, so its pictures are missing. Delete its folder: the next build bakes it anew", path.string());
    } catch (const DataError& error) {
        LogError("{0}", error.what());
    }
    std::fill_n(pixels.get(), size, '\0');
    return pixels;
}

ArtPage::Content ArtPage::LoadBesideTheGame() const {
    auto pixels = Unpack();
    const Window::SideContext context;
    if (!context) return {.pixels = std::move(pixels)};
    const unsigned handle = Upload(pixels.get(), Levels, _isTile);
    glFinish();  // the other context may draw it now
    return {.handle = handle};
}

void ArtPage::Place(const Content& content) {
    if (content.window != Window::Number()) return;  // it is loaded when it is drawn
    std::erase(loadedPages, this);
    Release();  // it may have been drawn before the worker was done
    while (MemoryInUse() + SizeOf(Levels) > MemoryBudget && ReleaseOldest()) {
    }
    if (content.handle) Take(content.handle, Levels);
    else Create(content.pixels.get(), Levels, _isTile);
    _lastFrame = std::max(_lastFrame, artFrame);
    loadedPages.push_back(this);
}

}  // namespace Larkspur::Engine
