#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Shares the medals of finished chapters.
class AchievementController : public AppController {
public:
    Engine::Task<bool> ShareScreenshotAsync(std::string filePath, std::string title, std::string message);
    /// Chapters count from 1. Answers the gems that it brought; 0 when the medal was shared before.
    Engine::Task<int> MarkAchievementAsSharedAsync(int chapterIndex);
    /// The player has seen his newest medal.
    Engine::Task<bool> MarkNotificationAsShownAsync();
};

}  // namespace Larkspur::InterfaceAdapter
