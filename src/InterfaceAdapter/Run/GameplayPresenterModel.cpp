// What the road's screen is set up with.
#include <cmath>

#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"
#include "Core/GameDesign/BoosterTraits.h"
#include "Engine/Math/Random.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Run/GameplayPresenter.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Core::GameMode;

namespace {

// Describes the level and its rules for the screen. The index must belong to an existing level,
// also for a challenge, because the level's data is read in both modes.
GameInfo MapInfo(const Core::GameDesignConfig& design, const Core::UserProgress& progress, int level, GameMode mode, float timeLimitMultiplier) {
    const auto& data = *design.LevelConfig.GetLevelByIndex(level);
    const auto& loop = design.CoreLoopConfig;
    const auto& texts = Texts::Get();
    const bool isChallenge = mode == GameMode::Challenge;
    // The bonus is the extra share of all three star times, rounded to whole seconds: a multiplier
    // of 1.2 with times of 30, 20 and 10 gives 0.2 * 60 = 12, and a multiplier of 1 gives 0.
    // TimerFreeLastLevelIndex is itself still free of the timer: with 2, campaign level 3 is the
    // first that can be lost on time, while a challenge can be lost so on any level.
    return {.GameMode = mode,
            .LevelName = isChallenge ? texts("endless_run") : texts("delivery_number", data.LevelNumber()),
            .LevelData = MapLevel(progress, level, design.LevelConfig),
            .ReviveConfigData = {design.ReviveConfig.GetReviveStages(mode), design.ReviveConfig.GetMaxRevives(mode)},
            .TimeLimitMultiplier = timeLimitMultiplier,
            .SoftHelpBonusSeconds = static_cast<int>(std::nearbyint((timeLimitMultiplier - 1) * (data.Star1Time + data.Star2Time + data.Star3Time))),
            .MinRewardedAirtime = loop.MinRewardedAirtime,
            .BigAirSeconds = loop.BigAirSeconds,
            .HugeAirSeconds = loop.HugeAirSeconds,
            .CanLoseOnTimer = isChallenge || level > loop.TimerFreeLastLevelIndex};
}

/// Those that the player has. On the level that brings the first one, they ask to be tried.
std::vector<GameplayViewBooster> MapBoostersForHud(const std::vector<ViewUserBooster>& boosters, bool isShowTutorial) {
    std::vector<GameplayViewBooster> available;
    for (const auto& booster : boosters) {
        // A booster needs both: unlocked, and at least one in stock. The tutorial flag is the same
        // for every button.
        if (booster.IsUnlocked && booster.Count > 0) available.push_back({booster.BoosterType, isShowTutorial, booster.Count});
    }
    return available;
}

/// Two at most, of which the player has none.
std::vector<ViewUserBooster> PickBoostersForShop(std::vector<ViewUserBooster> boosters) {
    // Keeps what is unlocked and used up, the opposite stock condition to that of the HUD, so no
    // booster appears in both lists.
    std::erase_if(boosters, [](const ViewUserBooster& booster) { return !booster.IsUnlocked || booster.Count > 0; });
    constexpr int places = 2;
    const int count = static_cast<int>(boosters.size());
    // Two or fewer need no draw and keep their order.
    if (count <= places) return boosters;
    // A shuffle that stops after the places to fill. With four boosters, place 0 swaps with one of
    // 0 to 3 and place 1 with one of 1 to 3, so the same booster cannot be picked twice. The drawn
    // index must stay below count.
    for (int place = 0; place < places; ++place) std::swap(boosters[place], boosters[Randomness().Integer(place, count)]);
    boosters.resize(places);
    return boosters;
}

}  // namespace

// Collects everything the screen needs before a run starts. The user and the booster amounts come
// from one answer of the gameplay service, which must outlive the references taken into it; the
// mode and the level come from the level service.
Task<GameplayViewModel> GameplayPresenter::Fetch() {
    const auto& levels = Service<Application::LevelService>();
    const auto run = co_await Service<Application::GameplayService>().GetGameplayDataDto();
    const auto& design = Common::MvvmRepo::GameDesignConfig();
    const auto& user = *run.UserData;
    const int level = levels.SelectedCampaignLevel;
    const bool isChallenge = levels.IsEndlessRun(), isVeryFirstRun = user.Progress.GameLevel == 0;  // home would lead back to it
    const auto boosters = GetViewUserBoosters(run.BoosterAmounts, level, design.BoosterConfig);
    // The earliest level that brings a booster: unlock levels 8, 5 and 12 give 5. The minimum of
    // an empty list is undefined, hence the separate 0.
    const int firstUnlockLevel = boosters.empty() ? 0 : std::ranges::min(boosters, {}, &ViewUserBooster::UnlockLevel).UnlockLevel;
    // Used is a pointer to a member, so each entry of the table picks its own counter in the
    // user's boosters. One use of any kind is enough.
    const bool hasUsedBooster = std::ranges::any_of(Core::Boosters, [&](const auto& booster) { return user.Boosters.*booster.Used > 0; });

    GameplayViewModel model;
    // A challenge gets no help with time: its multiplier is fixed at 1, which also makes the bonus
    // seconds 0.
    model.Info = MapInfo(design, user.Progress, level, isChallenge ? GameMode::Challenge : GameMode::Campaign,
                         isChallenge ? 1 : levels.GetTimeLimitMultiplier(user, level));
    model.Info.IsFirstTimePlayChallenge = Service<Application::UserService>().FetchEndlessProgressData().IsFirstTimePlayChallenge;
    model.Info.MoppetPositions = run.GameplayStatus.MoppetPositionsOverLevelProgress;
    // With a first unlock level of 5, the buttons ask to be tried on level 5 only, and no longer
    // once any booster was used.
    model.Boosters = {.AvailableBoosters = MapBoostersForHud(boosters, level == firstUnlockLevel && !hasUsedBooster),
                      .UnlockedBoosters = boosters,
                      .IsBoosterModalAvailable = std::ranges::any_of(boosters, &ViewUserBooster::IsUnlocked),
                      .IsBoosterTutorialPending = !hasUsedBooster};
    // Most of these follow the player's progress, but the outro panel follows the selected level,
    // so it also shows when level 0 is played again. Retry is off in a challenge and on the very
    // first run.
    model.UI = {.ShowHUDTutorial = user.Progress.GameLevel < 3,
                .PausePanel = {.IsMusicEnabled = !user.Settings.IsMusicMute,
                               .IsSfxEnabled = !user.Settings.IsSfxMute,
                               .IsRetryEnabled = !isChallenge && !isVeryFirstRun,
                               .IsHomeEnabled = !isVeryFirstRun},
                .IsShowOutroPanel = level == 0,
                .IsCountDownEnabled = user.Progress.GameLevel > 0};
    model.Economy = {.Coins = user.Resources.Coins,
                     .IsShopOpen = user.Progress.GameLevel >= design.CoreLoopConfig.FirstSessionLevelCount,
                     .GemPack = MapProduct(run.NewGemPack1),
                     .CoinPack = MapProduct(run.CoinPack1)};
    model.BoosterShopInfo.BoosterShopItems = PickBoostersForShop(boosters);
    // An empty offer is never shown. On the campaign the level must be past the first unlock: with
    // 5, the shop can appear from level 6. A challenge has no such limit.
    model.BoosterShopInfo.CanShowBoosterShop = !model.BoosterShopInfo.BoosterShopItems.empty() && (isChallenge || level > firstUnlockLevel);
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
