/*
 * Shows the summary of a lost run and leads on to a retry, home or an upgrade. Each showing clears
 * the old summary, loads the new one and then counts up the coins while the van rolls along the
 * route. The buttons share _isLeaving, so one choice shuts out the others until it is done. The
 * config functions are called unchecked, so BindDependencies has to come before the first showing.
 */
#include "Presentation/UI/Run/RetryPanel.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::CarFeature;
using Core::LoseReason;
using InterfaceAdapter::AnalyticsController;
using InterfaceAdapter::ViewLoseRun;
namespace Reports = Core::AnalyticsConstants;

namespace {

/// Who stops right before the door is short of something, too.
std::string GetDistanceText(const ViewLoseRun& run) {
    // A remaining distance of 0 is therefore told as 1.
    return Texts::Get()(run.Reason == LoseReason::OutOfTime ? "lost_out_of_time" : "lost_short", std::max(run.RemainingDistance, 1));
}

/// What is to be upgraded for a better grip is called by its name here.
std::string GetPartName(CarFeature feature) {
    return feature == CarFeature::Grip ? Texts::Get()("part_tyre") : Style<CarPartStyle>().Get(feature).Title.Text();
}

/// Without it the card is that much shorter.
void ShowHint(SceneObject& hint, bool isShown) {
    constexpr float place = 156;
    // Keeps the height in step with the switch: hiding a hint twice would otherwise take 156 off
    // the card twice.
    if (hint.IsActiveSelf() == isShown) return;
    hint.SetActive(isShown);
    auto& card = Rectangle::Of(*hint.Parent());
    card.SetHeight(card.Size().y + (isShown ? place : -place));
}

void Report(const std::vector<std::string>& event) { Common::MvvmRepo::GetController<AnalyticsController>()->NewDesignEvent(event); }

}  // namespace

std::string RetryPanel::GetReasonText(LoseReason reason) {
    // None and Quit give an empty text; for the others the key is built from the reason, so a new
    // reason needs a text of its own.
    const bool isMishap = reason != LoseReason::None && reason != LoseReason::Quit;
    return isMishap ? Texts::Get()(Format("LoseReason_{0}", reason)) : std::string();
}

void RetryPanel::OnInitialize() {
    retryButton->onClick.Subscribe(*this, [this] {
        // The check stands here and not in Leave, because the action is already called to make the
        // argument for Leave. A second click would otherwise start it again.
        if (_isLeaving) return;
        Report(Reports::DeliveryFailed::RetryPressed());
        Report(Reports::CoreLoop::LoseScreenRetry());
        Leave(_config.OnRetryClick()).Forget();
    });
    quitButton->onClick.Subscribe(*this, [this] {
        if (_isLeaving) return;
        Report(Reports::DeliveryFailed::QuitPressed());
        Leave(_config.OnQuitClick()).Forget();
    });
    upgradeHintButton->onClick.Subscribe(*this, [this] {
        // The hint feature means something only once a run with a hint has been loaded;
        // ClearRunSummary resets it before each load.
        if (_isLeaving || !_loseRun.HasUpgradeHint) return;
        Report(Reports::CoreLoop::LoseScreenUpgradeHintPress());
        Leave(_config.OnUpgradeHintClick(_loseRun.UpgradeHintFeature)).Forget();
    });
}

void RetryPanel::InitializeData(bool isQuitEnabled, const std::vector<float>& respawnPoints) {
    quitButton->Object().SetActive(isQuitEnabled);
    // These places are compared with the progress of the bar, so both must use the same scale from
    // 0 to 1.
    route->InitRespawnPoints(respawnPoints);
}

// Expects a caller that has checked _isLeaving, and hides the panel only when the action is over.
Task<> RetryPanel::Leave(Task<> action) {
    const Busy busy(_isLeaving);
    co_await Attempt(action);
    co_await Hide();
}

void RetryPanel::OnShow() {
    Report(Reports::DeliveryFailed::ShowScreen());
    Common::AudioPlayer::Instance().PlayPhrase(phrase, Common::MusicType::GameplayNormal);
    // Comes before the loading, so that the numbers and the hint of the last loss are not seen
    // while the new ones are awaited.
    ClearRunSummary();
    Attempt(ShowRunSummaryAsync()).Forget();
}

void RetryPanel::ClearRunSummary() {
    _loseRun = {};
    ShowRoute(_loseRun);
    for (const auto& text : {distanceText, reasonText, coinsText}) text->SetText("");
    ShowHint(upgradeHintButton->Object(), false);
}

Task<> RetryPanel::ShowRunSummaryAsync() {
    _loseRun = co_await _config.LoadLoseRun();
    const auto found = std::ranges::find(pictures, _loseRun.Reason, &ReasonPicture::Reason);
    // A reason without an entry in the list leaves the picture as it was.
    if (found != pictures.end()) picture->sprite = found->Sprite;
    distanceText->SetText(GetDistanceText(_loseRun));
    reasonText->SetText(GetReasonText(_loseRun.Reason));
    // Runs on unscaled time, so slowing or stopping the time of the game does not hold up the
    // count.
    const Timing counting{.seconds = coinsCountDuration, .ease = Ease::QuadraticOut, .clock = Clock::Unscaled};
    // Bar and coins share one value: at 0.5, a run that reached 0.6 and earned 200 coins shows the
    // bar at 0.3 and "+100".
    Animate(*coinsText, counting, [this](float share) {
        ShowRoute(_loseRun, share);
        coinsText->SetText(Format("+{0}", std::lround(share * static_cast<float>(_loseRun.CoinsEarned))));
    });
    // The count is not awaited, so the hint does not wait for the last coin.
    ShowHint(upgradeHintButton->Object(), _loseRun.HasUpgradeHint);
    if (!_loseRun.HasUpgradeHint) co_return;
    upgradeHintText->SetText(Texts::Get()("lost_upgrade_hint", GetPartName(_loseRun.UpgradeHintFeature), _loseRun.UpgradeHintCost));
    _config.OnUpgradeHintShown();
}

/// The van rolls to where it came this time; the flag stands where the best run ended, if that was farther.
void RetryPanel::ShowRoute(const ViewLoseRun& run, float share) {
    route->FillBar(share * run.RouteProgress);
    // A run to 0.4 with a best of 0.7 shows the flag at 0.7. A run that equals the best hides it,
    // as the van itself ends there.
    bestMarker->Object().SetActive(run.RouteProgress < run.BestRouteProgress);
    bestMarker->SetAnchors({run.BestRouteProgress, bestMarker->AnchorMin().y}, {run.BestRouteProgress, bestMarker->AnchorMax().y});
}

}  // namespace Larkspur::Presentation::UI
