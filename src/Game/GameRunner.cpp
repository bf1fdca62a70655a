#include "Game/GameRunner.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Startup.h"

namespace Larkspur::Game {

using namespace Engine;

namespace {

/// The pictures of the splash and its comic are large, and never come again.
Task<> ReleaseSplashArt() {
    constexpr double untilHomeIsSeen = 1;
    co_await Delay(untilHomeIsSeen, Clock::Real);
    ArtPage::ReleaseUnseen();
}

}  // namespace

void GameRunner::OnStart() {
    Initialize().Forget();
    if (auto* window = MainLoop::Current().Find<Window>()) {
        window->SetNeverSleeping(deviceNeverSleep);
        window->targetFrameRate = targetFrameRate;
    }
}

Task<> GameRunner::Initialize() {
    try {
        Common::AudioPlayer::Instance();
        const bool isFirstSession = presentationStartup->IsFirstSession();
        splashScreen->Initialize(true);
        splashScreen->errorPanel->onQuitClick.Subscribe(*this, &GameRunner::Quit);
        InterfaceAdapter::Startup::onProgressChange.Subscribe(*splashScreen, &Presentation::UI::SplashScreen::UpdateProgress);
        const auto loading = presentationStartup->Run(EndToken());
        if (isFirstSession) co_await TellTheStory(loading);
        else co_await WaitForProgressBar(loading);
        presentationStartup->RunPostProcess();
        co_await presentationStartup->ShowFirstScreen();
        ReleaseSplashArt().Forget();
    } catch (const std::exception& error) {
        LogError("[GameRunner] Initialize failed: {0}", error);
        const auto& texts = Texts::Get();
        splashScreen->ShowError(texts("not_started"), texts("not_started_body"));
        co_return;
    }
    splashScreen->Object().Destroy();
    Object().Destroy();  // at the end of the frame: nothing of this may be used from here on
}

/// Ends what has come so far, and begins with the first scene.
void GameRunner::Quit() {
    PostToMainLoop([] {
        auto& scenes = MainLoop::Current().scenes;
        while (!scenes.All().empty()) scenes.Unload(scenes.All().back()->Name());
        InterfaceAdapter::Startup::Clear();
        scenes.Load("Game", SceneLoading::Single).Forget();
    });
}

/// The comic begins before there is anybody to tell of it.
Task<> GameRunner::TellTheStory(Task<> loading) {
    const auto tutorial = [] { return Common::MvvmRepo::GetController<InterfaceAdapter::TutorialController>(); };
    const auto inform = [](Task<> loading, auto tutorial) -> Task<> {
        co_await loading;
        tutorial()->InformIntroShow();
    };
    co_await splashScreen->PlayIntroComic(inform(loading, tutorial));
    tutorial()->InformIntroHide();
}

Task<> GameRunner::WaitForProgressBar(Task<> loading) {
    constexpr float catchUpVelocity = 10;
    co_await loading;
    splashScreen->progressVelocity = catchUpVelocity;
    co_await WaitUntil([splash = splashScreen] { return splash->CurrentProgress() > 0.99f; });
}

}  // namespace Larkspur::Game
