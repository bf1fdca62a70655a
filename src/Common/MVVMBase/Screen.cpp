#include "Common/MVVMBase/Screen.h"

#include <ranges>

#include "Common/MVVMBase/Router.h"

namespace Larkspur::Common {
namespace {

/// The last panel that has something to do.
bool AskPanels(const IScreen& screen, bool (View::*key)()) {
    return std::ranges::any_of(screen.Panels() | std::views::reverse, [&](IPanel* panel) { return panel->CanBeTouched() && (panel->*key)(); });
}

}  // namespace

bool IScreen::GoBack() { return AskPanels(*this, &View::GoBack) || View::GoBack() || (Layout && Layout->CanBeTouched() && Layout->GoBack()); }
bool IScreen::GoOn() { return AskPanels(*this, &View::GoOn) || View::GoOn(); }

Engine::Task<> IScreen::PlayToggleAnimation(bool isShow, bool instant) {
    const auto next = [this] { return Router().Current(); };
    if (isShow || instant || !next() || next() == this) {
        co_await View::PlayToggleAnimation(isShow, instant);
        co_return;
    }
    co_await Engine::WaitUntil([&] { return !next() || next() == this || next()->HasAppeared(); });
}

Engine::Task<> IScreen::RestorePanels() {
    for (auto* panel : Panels()) {
        const bool hasChanged = co_await panel->Toggle(panel->InitialShown(), false);
        if (!hasChanged && panel->InitialShown()) panel->HearOfOwner(true);
    }
}

void IScreen::TellPanelsOfHiding() {
    for (auto* panel : Panels()) {
        if (panel->IsShown()) panel->HearOfOwner(false);
    }
}

Engine::Task<> Screen::InternalOnShow() {
    co_await View::InternalOnShow();
    co_await RestorePanels();
}

Engine::Task<> Screen::InternalOnHide() {
    co_await View::InternalOnHide();
    TellPanelsOfHiding();
}

}  // namespace Larkspur::Common
