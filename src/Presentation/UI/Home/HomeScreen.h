#pragma once
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Button.h"

namespace Larkspur::Presentation::UI {

/// The garage. Play drives the first level's course, and after each finish that of the next one.
class HomeScreen : public Common::Screen {
public:
    Engine::Ref<Engine::Button> playButton;
    DESCRIBE_DERIVED(HomeScreen, View, playButton)

protected:
    void OnInitialize() override;
    void OnShow() override;

private:
    Engine::Task<> Drive();
    static void SayThatItFailed();

    int _level = 0;
    bool _isDriving = false;
};

}  // namespace Larkspur::Presentation::UI
