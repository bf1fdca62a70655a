/*
 * Keeps achievements in the order they were added, one per chapter index, with a single flag for a
 * pending notice. Adding can raise the flag, the latest achievement is given out only while it is
 * up, and marking one as shared lowers it.
 */
#include "Core/User/UserAchievements.h"

#include <algorithm>

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {

bool UserAchievements::AddAchievementData(AchievementData achievementData, bool showNotification) {
    if (GetAchievementDataByChapterIndex(achievementData.ChapterIndex)) {
        Engine::LogWarning("Achievement with chapter index {0} already exists. Ignoring duplicate.", achievementData.ChapterIndex);
        return false;
    }
    AchievementDatas.push_back(std::move(achievementData));
    // Only ever raised here: a quiet add leaves an earlier notice pending, which then shows the
    // newer achievement.
    if (showNotification) ShouldShowNotification = true;
    return true;
}

AchievementData* UserAchievements::GetAchievementDataByChapterIndex(int chapterIndex) {
    const auto found = std::ranges::find(AchievementDatas, chapterIndex, &AchievementData::ChapterIndex);
    // Points into the list, so do not keep it across a later add, which may move the records.
    return found == AchievementDatas.end() ? nullptr : &*found;
}

const AchievementData* UserAchievements::GetLatestAchievementIfNotificationActive() const {
    return ShouldShowNotification && HasAchievements() ? &AchievementDatas.back() : nullptr;
}

bool UserAchievements::MarkAchievementAsShared(int chapterIndex) {
    auto* achievement = GetAchievementDataByChapterIndex(chapterIndex);
    if (!achievement) {
        Engine::LogWarning("Could not mark achievement as shared: No achievement found with chapter index {0}", chapterIndex);
        return false;
    }
    // The flag belongs to the whole list, so sharing an older achievement also ends the notice for
    // the latest.
    ShouldShowNotification = false;
    achievement->IsShared = true;
    return true;
}

Engine::Value ToValue(const UserAchievements& achievements, Engine::DataWriter writer) {
    // The explicit template argument picks the general version; without it this overload would
    // call itself endlessly.
    auto document = Engine::ToValue<UserAchievements>(achievements, writer);
    document["HasAchievements"] = achievements.HasAchievements();
    return document;
}

}  // namespace Larkspur::Core
