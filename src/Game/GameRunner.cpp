#include "Game/GameRunner.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Window.h"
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
        InterfaceAdapter::Startup::onProgressChange.Subscribe(*splashScreen, &Presentation::UI::SplashScreen::UpdateProgress);
        const auto loading = presentationStartup->Run(EndToken());
        if (isFirstSession) co_await TellTheStory(loading);
        else co_await WaitForProgressBar(loading);
        presentationStartup->RunPostProcess();
        presentationStartup->ShowFirstScreen();
        ReleaseSplashArt().Forget();
    } catch (const std::exception& error) {
        LogError("[GameRunner] Initialize failed: {0}", error);
        MainLoop::Current().Quit(error.what());
    }
    if (splashScreen) splashScreen->Object().Destroy();
    Object().Destroy();  // at the end of the frame: nothing of this may be used from here on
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
