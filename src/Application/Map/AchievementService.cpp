/*
 * Reads and changes the medals kept in the user's data, pays for sharing them and hands
 * screenshots to the platform's share dialog. The methods that change something load the user,
 * alter him in memory and save him, and they leave out the save when nothing changed. Sharing a
 * picture and paying for it are separate calls: ShareScreenshotAsync touches no user data, and the
 * gems come from MarkAchievementAsSharedAsync.
 */
#include "Application/Map/AchievementService.h"

#include <utility>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

void AchievementService::OnInitialize() { _userRepository = Repositories().Get<Persistence::UserRepository>(); }

Task<std::vector<AchievementData>> AchievementService::GetUserAchievementsAsync() { co_return (co_await _userRepository->Load())->Achievements.AchievementDatas; }

Task<Shared::VehicleCosmeticData> AchievementService::GetEquippedCosmeticAsync() {
    co_return Services().Get<CustomizeService>()->GetEquippedCosmeticData(*co_await _userRepository->Load());
}

Task<int> AchievementService::MarkAchievementAsSharedAsync(int chapterIndex) {
    const auto user = co_await _userRepository->Load();
    const auto* medal = user->Achievements.GetAchievementDataByChapterIndex(chapterIndex);
    if (medal && medal->IsShared) co_return 0;
    // Held until the method returns, so it spans the marking, the payment and the save.
    const Persistence::UserRepository::Claim claim(*_userRepository);
    if (!user->Achievements.MarkAchievementAsShared(chapterIndex)) co_return 0;
    const int gems = GameDesignConfig().LevelConfig.ChapterReward;
    // Not through the wallet: medals have no name in its reports.
    user->Resources.IncreaseResource(UserSoftCurrencies::Gem, static_cast<std::uint32_t>(gems));
    // Mark and gems go into one save, so one is not stored without the other.
    co_await _userRepository->Save(user);
    co_return gems;
}

Task<bool> AchievementService::MarkNotificationAsShownAsync() {
    const auto user = co_await _userRepository->Load();
    // The exchange clears the flag and tells what it was, so a second call finds false and saves
    // nothing.
    if (!std::exchange(user->Achievements.ShouldShowNotification, false)) co_return false;
    co_await _userRepository->Save(user);
    co_return true;
}

Task<bool> AchievementService::ShareScreenshotAsync(std::string filePath, std::string title, std::string message) {
    if (filePath.empty()) {
        LogError("Cannot share screenshot: File path is null or empty.");
        co_return false;
    }
    try {
        co_await Infrastructures().Get<ISocialShare>()->ShareFileAsync(filePath, title, message);
        co_return true;
    } catch (const std::exception& error) {
        LogError("Failed to share screenshot: {0}", error);
    }
    co_return false;
}

}  // namespace Larkspur::Application
