#include "Common/MVVMBase/Router.h"

#include <set>

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Interface/Image.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

using Pages = std::set<std::shared_ptr<Texture>>;

void CollectArt(const SceneObject& object, Pages& pages) {
    const auto* image = object.GetComponent<Image>();
    if (image && image->IsEnabled() && image->sprite && image->sprite->texture) pages.insert(image->sprite->texture);
    for (const auto& child : object.Children()) {
        if (child->IsActiveSelf()) CollectArt(*child, pages);
    }
}

/// A screen's pictures lie on many pages of art. Read all at once, they would hold up its first frame: so the old screen stands a few frames
/// longer, and each reads one page.
Task<> Exchange(const Router* router, Ref<IScreen> from, Ref<IScreen> to) {
    Pages pages;
    if (from && to) CollectArt(to->Object(), pages);
    for (const auto& page : pages) {
        if (ArtPage::LoadAhead(*page)) co_await NextFrame();
    }
    // The screens end before the router does. It may have gone on meanwhile.
    if (from && from.Get() != router->Current()) from->Hide().Forget();
    if (to && to.Get() == router->Current()) to->Show().Forget();
}

}  // namespace

void Router::ChangeState(IScreen* newState) {
    if (newState == _current) return;
    _previous = _current;
    _current = newState;
    Exchange(this, _previous, _current).Forget();
    OnScreenChanged.Raise(_previous, _current);
}

}  // namespace Larkspur::Common
