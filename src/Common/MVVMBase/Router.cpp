#include "Common/MVVMBase/Router.h"

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Interface/Image.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

void CollectArt(const SceneObject& object, std::vector<Texture*>& art) {
    const auto* image = object.GetComponent<Image>();
    if (image && image->IsEnabled() && image->sprite && image->sprite->texture) art.push_back(image->sprite->texture.get());
    for (const auto& child : object.Children()) {
        if (child->IsActiveSelf()) CollectArt(*child, art);
    }
}

/// A screen's pictures lie on many pages of art. Read all at once, they would hold up its first frame: so the old screen stands a few frames
/// longer, and each reads one page.
Task<> Exchange(const Router* router, Ref<IScreen> from, Ref<IScreen> to) {
    std::vector<Texture*> art;
    if (from && to) CollectArt(to->Object(), art);
    co_await ArtPage::LoadAhead(std::move(art));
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
