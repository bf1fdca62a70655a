#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Presentation/UI/Story/StoryPlayer.h"

namespace Larkspur::Presentation::UI {

/// The story after the first delivery. Showing it ends when it is over or skipped.
class OutroPanel : public Common::Panel {
public:
    Engine::Ref<StoryPlayer> player;
    Engine::Ref<Engine::Button> skipButton;
    DESCRIBE_DERIVED(OutroPanel, View, player, skipButton)

    bool InitialShown() const override { return false; }

protected:
    void OnInitialize() override {
        skipButton->onClick.Subscribe(*this, [this] { _isSkipped = true; });
    }
    void OnShow() override { _isSkipped = false; }
    Engine::Task<> PlayShowAnimation(bool instant) override {
        if (!instant) co_await Engine::WaitUntil([this] { return _isSkipped || player->Progress() >= 1; });
    }

private:
    bool _isSkipped = false;
};

}  // namespace Larkspur::Presentation::UI
