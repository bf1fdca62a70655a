#pragma once
#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::Common {

/// Keeps the one current screen. The old one goes while the new one comes; nobody waits for either.
class Router {
public:
    explicit Router(IScreen& defaultScreen) : _defaultScreen(defaultScreen) {}

    /// From, to; either may be none.
    Engine::Event<IScreen*, IScreen*> OnScreenChanged;

    IScreen* Current() const { return _current; }
    IScreen* Previous() const { return _previous; }

    void ShowDefaultScreen() { ChangeState(&_defaultScreen); }
    /// Nothing happens when it is there already; none hides the current one.
    void ChangeState(IScreen* newState);
    template <class TScreen>
    void ChangeState() { ChangeState(MvvmRepo::GetScreen<TScreen>()); }
    /// Hands over the configuration first, also to the screen that is current.
    template <class TScreen>
    void ChangeState(std::optional<typename TScreen::ConfigType> config) {
        auto* screen = MvvmRepo::GetScreen<TScreen>();
        screen->SetConfig(std::move(config));
        ChangeState(screen);
    }

private:
    IScreen& _defaultScreen;
    IScreen* _current = nullptr;
    IScreen* _previous = nullptr;
};

}  // namespace Larkspur::Common
