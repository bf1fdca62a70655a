#pragma once
// What the player sees from the first frame until the first screen: a bar that follows the start, or the first time a comic.
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Screens/IntroComicPanel.h"

namespace Larkspur::Presentation::UI {

struct SplashErrorData {
    std::string Title, Body;
};

/// Says in plain words what is wrong.
class SplashErrorPanel : public Common::PanelOf<SplashErrorData> {
public:
    Engine::Event<> onQuitClick;

    Engine::Ref<Engine::Text> titleLabel, bodyLabel;
    Engine::Ref<Engine::Button> quitButton;
    DESCRIBE_DERIVED(SplashErrorPanel, View, titleLabel, bodyLabel, quitButton)

    bool InitialShown() const override { return false; }

protected:
    void OnInitialize() override;
    void OnShow() override;
};

class SplashScreen : public Common::Screen {
public:
    Engine::Ref<Engine::Image> progressBar;
    Engine::Ref<Engine::Rectangle> progressMark;  // drives along the bar
    Engine::Ref<Engine::SceneObject> progressContainer;
    Engine::Ref<SplashErrorPanel> errorPanel;
    Engine::Ref<IntroComicPanel> introComicPanel;
    float progressVelocity = 0.7f;  // the share of the missing way that a second makes up
    DESCRIBE_DERIVED(SplashScreen, View, progressBar, progressMark, progressContainer, errorPanel, introComicPanel, progressVelocity)

    void Initialize(bool isShown) override;
    std::vector<Common::IPanel*> Panels() const override { return {errorPanel.Get(), introComicPanel.Get()}; }

    /// The bar moves there by itself.
    void UpdateProgress(float progress) { _targetProgress = progress; }
    float CurrentProgress() const { return _currentProgress; }
    /// Plays the comic while the game loads. Ends when both are over, or at a tap on Skip, which is only there once everything is loaded.
    Engine::Task<> PlayIntroComic(Engine::Task<> loading);
    void ShowError(std::string title, std::string body) { errorPanel->Show({std::move(title), std::move(body)}, false).Forget(); }

    void OnUpdate() override;

private:
    float _currentProgress = 0, _targetProgress = 0;
};

}  // namespace Larkspur::Presentation::UI
