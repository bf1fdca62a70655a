#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Interface/Button.h"
#include "Presentation/UI/Story/StoryPlayer.h"

namespace Larkspur::Presentation::UI {

/// The comic of the first session. Showing it ends when it is over or skipped, and everything is loaded.
class IntroComicPanel : public Common::Panel {
public:
    /// The comic is over and the game is not ready yet.
    Engine::Event<> onWaitingForLoading;

    Engine::Ref<StoryPlayer> player;
    Engine::Ref<Engine::Button> skipButton;
    DESCRIBE_DERIVED(IntroComicPanel, View, player, skipButton)

    bool InitialShown() const override { return false; }
    /// From now on it can be skipped.
    void CompleteLoading();

protected:
    void OnInitialize() override;
    Engine::Task<> PlayShowAnimation(bool instant) override;

private:
    bool _isLoadingCompleted = false, _isSkipped = false;
};

}  // namespace Larkspur::Presentation::UI
