#include "Common/MVVMBase/Screen.h"

namespace Larkspur::Common {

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
