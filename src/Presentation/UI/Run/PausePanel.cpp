/*
 * Connects the pause buttons and the sound switches with the rest of the game. Resume, retry and
 * home go through Leave, which runs the bound action and then hides the panel. The sound switches
 * change the settings at once and leave the panel open. The actions are read from _config at the
 * click, so they may be bound after the handlers are subscribed.
 */
#include "Presentation/UI/Run/PausePanel.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::AnalyticsController;
using InterfaceAdapter::SettingsController;
namespace Reports = Core::AnalyticsConstants;

void PausePanel::OnInitialize() {
    const auto report = [](const std::vector<std::string>& event) { GetController<AnalyticsController>()->NewDesignEvent(event); };
    resumeButton->onClick.Subscribe(*this, [this] { Leave(_config.OnResumeClick).Forget(); });
    retryButton->onClick.Subscribe(*this, [this, report] {
        report(Reports::Pause::PressedRetry());
        Leave(_config.OnRetryClick).Forget();
    });
    homeButton->onClick.Subscribe(*this, [this, report] {
        report(Reports::Pause::PressedHome());
        Leave(_config.OnHomeClick).Forget();
    });
    soundToggleHandler->onToggleMusic.Subscribe(*this, [report](bool isOn) {
        GetController<SettingsController>()->ToggleMusic(isOn).Forget();
        if (!isOn) report(Reports::Pause::MusicOff());
    });
    soundToggleHandler->onToggleSfx.Subscribe(*this, [report](bool isOn) {
        GetController<SettingsController>()->ToggleSfx(isOn).Forget();
        // Only switching off is reported, here and for the effects below.
        if (!isOn) report(Reports::Pause::SfxOff());
    });
}

void PausePanel::OnShow() { GetController<AnalyticsController>()->NewDesignEvent(Reports::Pause::ShowScreen()); }

void PausePanel::InitializeData(const InterfaceAdapter::ViewPausePanel& data) {
    soundToggleHandler->InitializeData(data.IsMusicEnabled, data.IsSfxEnabled);
    retryButton->Object().SetActive(data.IsRetryEnabled);
    homeButton->Object().SetActive(data.IsHomeEnabled);
}

Task<> PausePanel::Leave(std::function<Task<>()> action) {
    // The three buttons share this flag: while one action is still awaited, a click on another
    // ends here and starts nothing.
    if (_isLeaving) co_return;
    const Busy busy(_isLeaving);
    // A button without an action simply hides the panel.
    if (action) co_await Attempt(action());
    co_await Hide();
}

}  // namespace Larkspur::Presentation::UI
