#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Shares the medals of finished chapters.
class AchievementController : public AppController {
public:
    Engine::Task<bool> ShareScreenshotAsync(std::string filePath, std::string title, std::string message);
    /// Chapters count from 1. False when it was shared before.
    Engine::Task<bool> MarkAchievementAsSharedAsync(int chapterIndex);
    /// Answers how many.
    Engine::Task<int> GrantGemRewardForShareAsync();
    /// The player has seen his newest medal.
    Engine::Task<bool> MarkNotificationAsShownAsync();
};

}  // namespace Larkspur::InterfaceAdapter
