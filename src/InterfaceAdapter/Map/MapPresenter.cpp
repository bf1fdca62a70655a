/*
 * Builds the whole map model in one fetch. Chapters and levels come from the campaign's
 * configuration and are marked with the player's progress; stars, waiting boxes, cosmetics and the
 * newest medal come from the same user data. The replay flag and the trial van are asked of their
 * services at the end.
 */
#include "InterfaceAdapter/Map/MapPresenter.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;

Task<MapViewModel> MapPresenter::Fetch() {
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    const auto& campaign = Common::MvvmRepo::GameDesignConfig().LevelConfig;

    MapViewModel model;
    for (const auto& chapter : campaign.Chapters) {
        auto& view = model.Chapters.emplace_back();
        // The new chapter is already in the list, so the first one sees a size of 1 and gets index
        // 0.
        view.ChapterIndex = static_cast<int>(model.Chapters.size()) - 1;
        for (const auto& level : chapter.Levels) view.Levels.push_back(MapLevel(user->Progress, level.LevelIndex, campaign));
    }
    // GameLevel can run past the campaign: with 30 levels, 30 becomes 29. The campaign needs at
    // least one level, since std::clamp requires bounds in order.
    model.GameLevelIndex = std::clamp(user->Progress.GameLevel, 0, campaign.LevelsCount() - 1);
    model.CurrentChapterIndex = campaign.GetChapterIndexByLevelIndex(model.GameLevelIndex);
    model.CollectedStars = user->Resources.StarAmount;
    model.ReadyLevelRewards = user->Progress.ReadyLevelLootBoxes();
    model.CurrentCarCosmetics = Service<Application::CustomizeService>().GetEquippedCosmeticData(*user);
    // Stays empty without an active notification. The medal wears the current cosmetics, so those
    // must be set before it.
    if (const auto* medal = user->Achievements.GetLatestAchievementIfNotificationActive()) {
        model.AchievementView = {.ChapterIndex = medal->ChapterIndex, .VehicleCosmeticData = model.CurrentCarCosmetics, .IsShared = medal->IsShared};
    }
    model.IsLevelReplayed = Service<Application::LevelService>().IsReplayLevel();
    model.ViewTrialVehicle = MapTrialVehicle(Service<LiveOpsService>());
    co_return model;
}

Task<Core::LootBoxType> MapPresenter::GetNextLootBoxRewardType() { return Service<LiveOpsService>().GetNextLootBoxRewardType(); }

}  // namespace Larkspur::InterfaceAdapter
