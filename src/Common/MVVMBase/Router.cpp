#include "Common/MVVMBase/Router.h"

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Interface/Image.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

/// A screen's pictures lie on many pages of art. Read all at once, they would hold up its first frame: so the old screen stands a little longer.
Task<> Exchange(const Router* router, Ref<IScreen> from, Ref<IScreen> to) {
    if (from && to) co_await ArtPage::LoadAhead(Image::TexturesOf(to->Object()));
    // The screens end before the router does. It may have gone on meanwhile.
    if (from && from.Get() != router->Current()) from->Hide().Forget();
    if (!to || to.Get() != router->Current()) co_return;
    co_await to->Show();
    if (from) co_await ArtPage::GiveMemoryBack();  // now that it stands still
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
