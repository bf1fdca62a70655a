// A level begins.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Run/TutorialService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::AnalyticsProgressionStatus;
using Core::CarFeature;

void LevelService::OnInitialize() {
    _analyticsService = Services().Get<AnalyticsService>();
    _gameplayService = Services().Get<GameplayService>();
    _tutorialService = Services().Get<TutorialService>();
    _userService = Services().Get<UserService>();
    _userRepository = Repositories().Get<Persistence::UserRepository>();
    // Needs the repository assigned just above. Nobody waits for it, so SelectedCampaignLevel
    // stays 0 until the user data has been loaded.
    SelectNextLevel().Forget();
}

Task<> LevelService::SelectNextLevel() {
    const auto user = co_await _userRepository->Load();
    // After the last level is won, the level reached can lie one past the end: with 50 levels, 50
    // becomes 49. The configuration must hold at least one level, or the bounds would be reversed.
    SelectedCampaignLevel = std::clamp(user->Progress.GameLevel, 0, LevelsCount() - 1);
}

Task<bool> LevelService::StartCampaignLevel(int levelIndex) {
    const auto user = co_await _userRepository->Load();
    // Both checks come before any state changes, so a refused start leaves the previous run's
    // flags and selection as they were.
    if (levelIndex > user->Progress.GameLevel) {
        LogError("Cannot play level index {0} while the player hasn't reached the level", levelIndex);
        co_return false;
    }
    // Still needed after the check above: a player who has finished the campaign may have reached
    // the index LevelsCount, which is no level.
    if (levelIndex < 0 || levelIndex >= LevelsCount()) {
        LogError("The level index is out of range");
        co_return false;
    }
    // Lets FinishLevel book again. Without it the next result would be dropped as already booked.
    _isRunFinished = false;
    _isReplayLevel = user->Progress.IsWon(levelIndex);
    SelectedCampaignLevel = levelIndex;
    _gameplayService->SetCurrentLevel(levelIndex);
    SendLevelStartAnalytics(levelIndex, *user);

    static constexpr void (TutorialService::*notices[])() = {&TutorialService::InformTutorialLevelStart, &TutorialService::InformLevelOneStart,
                                                             &TutorialService::InformLevelTwoStart, &TutorialService::InformLevelThreeStart,
                                                             &TutorialService::InformLevelFourStart};
    // Levels beyond the table have no start notice. This table reaches one level further than
    // those for finishing and losing.
    if (levelIndex < std::ssize(notices)) (_tutorialService->*notices[levelIndex])();
    co_return true;
}

void LevelService::SendLevelStartAnalytics(int levelIndex, Core::UserData& user) {
    _analyticsService->NewProgressionEvent(AnalyticsProgressionStatus::Start, Core::AnalyticsProgressionType::Level,
                                           Format("WO_{0:000}", Level(levelIndex).WorkOrderID));
    _analyticsService->NewProgressionEventV2(AnalyticsProgressionStatus::Start, "Level_v2", std::to_string(levelIndex + 1));
    const auto sendPart = [&](const std::vector<std::string>& path, CarFeature feature) {
        // Sends the number of the upgrade level, not the driving value that RunLevel derives from
        // it.
        _analyticsService->NewDesignEvent(static_cast<float>(user.Upgrades.GetCarUpgradeLevel(feature)), path);
    };
    using namespace Core::AnalyticsConstants;
    sendPart(PlayData::EngineLevel(levelIndex), CarFeature::Engine);
    sendPart(PlayData::BoostLevel(levelIndex), CarFeature::Handling);
    sendPart(PlayData::ControlLevel(levelIndex), CarFeature::Grip);
    sendPart(PlayData::BalanceLevel(levelIndex), CarFeature::Suspension);
    // Reported only when the streak really lengthens the time, by the same rule that grants it.
    if (GetTimeLimitMultiplier(user, levelIndex) > 1) _analyticsService->NewDesignEvent(CoreLoop::SoftHelp(levelIndex + 1));
}

// Builds the course and the van, then hands both to GameplayService. The index is not checked
// here, and Level dereferences its lookup, so it must be one that StartCampaignLevel has accepted.
Task<bool> LevelService::RunLevel(int levelIndex, std::optional<Shared::VehicleCosmeticData> trialVehicleCosmeticData) {
    const auto user = co_await _userService->FetchUserData();
    const auto& design = GameDesignConfig();
    const auto& level = Level(levelIndex);
    _isReplayLevel = user->Progress.IsWon(levelIndex);
    // FinishLevel branches on this flag; left over from an endless run, it would keep a campaign
    // level from being paid.
    _isEndless = false;

    const auto map = design.MapDataConfig.GetMapDataByID(level.MapID);
    if (!map) {
        LogError("[{0}] MapData is null for MapID={1} at level index {2}. Aborting level start.", "LevelService", level.MapID, levelIndex);
        co_return false;
    }
    const auto& recipient = design.CharacterConfig.GetCharacterByName(level.CharacterName);
    auto course = std::make_shared<Shared::MapConfigData>(user->Resources.GetCurrentDepotName(), design.LevelConfig.BaseMapConfig, Shared::RunType::Normal, map,
                                                          Shared::MapCharacterSpriteData{recipient.HouseSprite, recipient.Sprite}, !_isReplayLevel);
    // A level already won shows no marker, so its best progress is replaced by 0.
    UpdateBestRunMarker(_isReplayLevel ? 0 : user->Progress.GetLevelAttempt(levelIndex).BestRouteProgress);

    const auto& parts = user->Upgrades.CarParts;
    // A trial replaces only the look of the van; the parts remain the player's own. The fields
    // named Level receive the configured driving values for each upgrade, not the upgrade numbers.
    Shared::VehicleConfigData van{
        .CosmeticConfig = trialVehicleCosmeticData ? *trialVehicleCosmeticData : design.CosmeticConfig.GetVehicleData(user->Cosmetics.EquippedSet()),
        .Stack = StackOf(levelIndex),
        .CarEngineLevel = design.CarPartConfig.GetEngineData(parts.EngineLevel).Speed,
        .CarGripLevel = design.CarPartConfig.GetGripData(parts.GripLevel).Control,
        .CarHandlingLevel = design.CarPartConfig.GetHandlingData(parts.HandlingLevel).Boost,
        .CarSuspensionLevel = design.CarPartConfig.GetSuspensionData(parts.SuspensionLevel).Balance};
    co_return co_await _gameplayService->StartGame(std::move(course), std::move(van));
}

const Shared::StackData& LevelService::StackOf(int levelIndex) const {
    const auto& level = Level(levelIndex);
    const auto* stack = GameDesignConfig().StackConfig.GetStackByID(level.StackID);
    // Reached from booking as well as from the start, since the clean bonus and the stars both
    // count the packages of the stack.
    if (!stack) throw std::logic_error(Format("level {0} carries \"{1}\", which is no stack", levelIndex, level.StackID));
    return *stack;
}

void LevelService::UpdateBestRunMarker(float bestRouteProgress) {
    // Short runs set no marker: with a minimum of 0.2, a best of 0.15 is passed on as 0, and 0.35
    // as it is.
    const bool isFarEnough = bestRouteProgress >= GameDesignConfig().CoreLoopConfig.BestRunMarkerMinProgress;
    _gameplayService->SetBestRouteProgress(isFarEnough ? bestRouteProgress : 0);
}

float LevelService::GetTimeLimitMultiplier(const Core::UserData& userData, int levelIndex) const {
    const auto& design = GameDesignConfig().CoreLoopConfig;
    const auto& attempts = userData.Progress.LevelAttempts;
    // Searches the list itself, as the user data is const here. A level without an entry simply
    // gets no help.
    const auto attempt = std::ranges::find(attempts, levelIndex, &Core::LevelAttemptProgress::LevelIndex);
    // The end test must precede the look at LossStreak. With a threshold of 3 and a bonus of 20
    // percent, two losses in a row give 1 and the third gives 1.2. A win sets the streak to 0,
    // which ends the help.
    if (levelIndex <= design.TimerFreeLastLevelIndex || attempt == attempts.end() || attempt->LossStreak < design.SoftHelpLossStreak) return 1;
    return 1 + static_cast<float>(design.SoftHelpTimeBonusPercent) / 100;
}

}  // namespace Larkspur::Application
