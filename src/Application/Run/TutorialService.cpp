/*
 * Turns the moments of a new player's first levels into analytics events, and stores whether the
 * cosmetic tutorial is still due. The plain Inform methods send fixed names through ReportStep and
 * ReportStage at once. Those for the menu between levels first load the save and compare its game
 * level with the selected campaign level, so that they report only at the right point of progress.
 * InformUpgradeShow goes further and may add coins to the save. No method remembers what was
 * already sent, so a repeated call reports again.
 */
#include "Application/Run/TutorialService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::Application {

using namespace Engine;
using enum Core::AnalyticsProgressionStatus;

// The other methods use these pointers without a null check, so this has to run before any of
// them.
void TutorialService::OnInitialize() {
    _analyticsService = Services().Get<AnalyticsService>();
    _levelService = Services().Get<LevelService>();
    _userRepository = Repositories().Get<Persistence::UserRepository>();
}

// Step names go out exactly as written, and their case differs between levels ("Level_1_finish",
// "Level_3_Finish"). Tidying one up would change the name that is reported.
void TutorialService::ReportStep(const char* step) { _analyticsService->NewDesignEvent({"Tut_01", step}); }
// A stage is paired only by its name: Start and the later Complete or Fail must pass the same
// text. In the level stages the score is the finish time on Complete and the distance on Fail; on
// Start it stays empty.
void TutorialService::ReportStage(Core::AnalyticsProgressionStatus status, const char* stage, std::optional<int> score) {
    _analyticsService->NewProgressionEventV2(status, "Tutorial_v2", stage, score);
}

Task<bool> TutorialService::IsCosmeticTutorialPending() { co_return (co_await _userRepository->Load())->Progress.IsCosmeticTutorialPending; }

Task<> TutorialService::SetCosmeticTutorialPending(bool isPending) {
    const auto user = co_await _userRepository->Load();
    // An unchanged flag ends here and spares a save.
    if (user->Progress.IsCosmeticTutorialPending == isPending) co_return;
    user->Progress.IsCosmeticTutorialPending = isPending;
    co_await _userRepository->Save(user);
}

Task<> TutorialService::CompleteCosmeticTutorial() {
    // The flag is saved before the report is awaited, so the stored state does not wait for
    // analytics.
    co_await SetCosmeticTutorialPending(false);
    co_await _analyticsService->ReportHookSeen("Cosmetic_Tutorial");
}

/// Badges and moving buttons show the way instead.
Task<bool> TutorialService::GetTutorialData() { co_return false; }

void TutorialService::InformIntroShow() {
    ReportStep("MainMenu_Splash");
    // Opens the stage that spans the whole tutorial. It stays open across the comics and
    // deliveries until InformLevelFourStart completes it.
    ReportStage(Start, "FullTutorial");
    ReportStage(Start, "Comic1");
}
void TutorialService::InformIntroHide() { ReportStage(Complete, "Comic1"); }
void TutorialService::InformComic2PopupShow() { ReportStage(Start, "Comic2"); }
void TutorialService::InformComic2PopupOk() { ReportStage(Complete, "Comic2"); }

// Stage names count from one while levels count from zero: level 0 is "Delivery1", level 3 is
// "Delivery4".
void TutorialService::InformTutorialLevelStart() { ReportStage(Start, "Delivery1"); }
void TutorialService::InformTutorialLevelFinish(int finishTime) {
    ReportStep("Level_0_finish");
    ReportStage(Complete, "Delivery1", finishTime);
}
void TutorialService::InformTutorialLevelLose(int traveledDistance) { ReportStage(Fail, "Delivery1", traveledDistance); }
void TutorialService::InformLevelOneStart() {
    ReportStep("Level_1_Start");
    ReportStage(Start, "Delivery2");
}
void TutorialService::InformLevelOneFinish(int finishTime) {
    ReportStep("Level_1_finish");
    ReportStage(Complete, "Delivery2", finishTime);
}
void TutorialService::InformLevelOneLose(int traveledDistance) { ReportStage(Fail, "Delivery2", traveledDistance); }
void TutorialService::InformLevelTwoStart() {
    ReportStep("Level_2_Start");
    ReportStage(Start, "Delivery3");
}
void TutorialService::InformLevelTwoFinish(int finishTime) {
    ReportStep("Level_2_finish");
    ReportStage(Complete, "Delivery3", finishTime);
}
void TutorialService::InformLevelTwoLose(int traveledDistance) { ReportStage(Fail, "Delivery3", traveledDistance); }
void TutorialService::InformLevelTwoLootBoxOpen() { ReportStep("MainMenu_OpenBox"); }
void TutorialService::InformLevelTwoLootBoxOk() { ReportStep("MainMenu_Nice"); }
void TutorialService::InformLevelThreeStart() {
    ReportStep("Level_3_Start");
    ReportStage(Start, "Delivery4");
}
void TutorialService::InformLevelThreeFinish(int finishTime) {
    ReportStep("Level_3_Finish");
    ReportStage(Complete, "Delivery4", finishTime);
}
void TutorialService::InformLevelThreeLose(int traveledDistance) { ReportStage(Fail, "Delivery4", traveledDistance); }
// Reaching this level is what ends the tutorial, so the start of the level completes
// "FullTutorial" and opens no delivery of its own.
void TutorialService::InformLevelFourStart() {
    ReportStep("Level_4_start");
    ReportStage(Complete, "FullTutorial");
}
void TutorialService::InformBoosterTutorialStart() { ReportStage(Start, "Booster_Tutorial"); }
void TutorialService::InformTutorialBoosterClicked() { ReportStage(Complete, "UseBooster"); }
void TutorialService::InformBoosterTutorialComplete() { ReportStage(Complete, "Booster_Tutorial"); }

void TutorialService::InformFirstUpgradeComplete() { ReportStage(Complete, "EngineUpgrade"); }
void TutorialService::InformDailyRewardShow() { ReportStage(Start, "CollectDailyReward"); }
void TutorialService::InformDailyRewardClaim() { ReportStage(Complete, "CollectDailyReward"); }

Task<> TutorialService::InformDeliveryNext() {
    const int gameLevel = (co_await _userRepository->Load())->Progress.GameLevel;
    // Leaves out replays of older levels. At game level 2, a selected level of 0 stops here, while
    // 1 or 2 goes on.
    if (_levelService->SelectedCampaignLevel < gameLevel - 1) co_return;
    switch (gameLevel) {
        case 1:
            ReportStep("Level_1_home");
            ReportStage(Start, "MenuBackD1");
            break;
        case 2:
            ReportStep("Level_2_open");
            // InformUpgradeClick completes this stage.
            ReportStage(Start, "MenuToUpgrade");
            break;
        case 3: ReportStep("Level_3_Home"); break;
        default: break;
    }
}

Task<> TutorialService::InformPlayClick() {
    const int gameLevel = (co_await _userRepository->Load())->Progress.GameLevel;
    if (gameLevel == 1 && _levelService->SelectedCampaignLevel == 1) ReportStage(Complete, "MenuBackD2");
}

Task<> TutorialService::InformUpgradeClick() {
    const int gameLevel = (co_await _userRepository->Load())->Progress.GameLevel;
    // Both values must be 2, so a click at any other point of progress sends nothing.
    if (gameLevel == 2 && _levelService->SelectedCampaignLevel == 2) ReportStage(Complete, "MenuToUpgrade");
}

Task<bool> TutorialService::InformUpgradeShow() {
    const auto user = co_await _userRepository->Load();
    // The answer false means only that no coins were given; from here on the stage is reported
    // even if the method later returns false.
    if (user->Progress.GameLevel != 2 || _levelService->SelectedCampaignLevel < 1) co_return false;
    ReportStage(Start, "EngineUpgrade");

    // The first part that he buys himself must not fail for want of coins. The engine came with the first delivery.
    constexpr int givenUpgrades = 1;
    if (user->Upgrades.TotalCompletedUpgrades() > givenUpgrades) co_return false;
    auto& upgrades = *Services().Get<UpgradeService>();
    // Stays empty until a part qualifies, so that the first price is taken as it is and not
    // compared with an invented start value.
    std::optional<int> cheapest;
    for (const auto& [feature, check] : co_await upgrades.GetCanUpgradeMap()) {
        // Parts held back by a level difference are left out, since coins alone would not unlock
        // them. Parts that fail for other reasons, such as a lack of coins, must stay in the
        // search.
        if (check.failureType == Core::CarPartUpgradeFailureType::LevelDifference) continue;
        const int price = co_await upgrades.GetCoinsNeededForNextUpgrade(feature);
        cheapest = std::min(cheapest.value_or(price), price);
    }
    // Only the gap to the cheapest part is given: at a price of 300 and 120 coins in hand it is
    // 180. If no part qualified the price counts as 0, and with no debt of coins nothing is given.
    const int missing = cheapest.value_or(0) - user->Resources.Coins;
    if (missing <= 0) co_return false;
    // The cast to unsigned relies on the check above; a negative gap would turn into a huge
    // amount.
    co_await Services().Get<UserService>()->IncreaseResource(Core::UserSoftCurrencies::Coin, static_cast<std::uint32_t>(missing), Core::NotReported,
                                                             Core::GameResourceDomain::Debugger);
    co_return true;
}

}  // namespace Larkspur::Application
