#pragma once
// The chapters that the player has finished, each with what the van wore.
#include <optional>
#include <vector>

#include "Core/ValueObjects/CosmeticSet.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Core {

struct AchievementData {
    int ChapterIndex = 0;  // from 1
    std::optional<Core::CosmeticSet> CosmeticSet;
    bool IsShared = false;
    DESCRIBE(AchievementData, ChapterIndex, CosmeticSet, IsShared)
};

/// One record a chapter. Don't keep them across a wait: the list may grow.
struct UserAchievements {
    std::vector<AchievementData> AchievementDatas;
    bool ShouldShowNotification = false;
    DESCRIBE(UserAchievements, AchievementDatas, ShouldShowNotification)

    bool HasAchievements() const { return !AchievementDatas.empty(); }
    /// False when the chapter has a record already.
    bool AddAchievementData(AchievementData achievementData, bool showNotification);
    /// Null when the chapter has none.
    AchievementData* GetAchievementDataByChapterIndex(int chapterIndex);
    /// Null when there is nothing to show.
    const AchievementData* GetLatestAchievementIfNotificationActive() const;
    /// Also ends the notification. False when the chapter has no record.
    bool MarkAchievementAsShared(int chapterIndex);
};

/// Stored documents also say whether there are any.
Engine::Value ToValue(const UserAchievements& achievements, Engine::DataWriter writer);

}  // namespace Larkspur::Core
