#pragma once
// What the player's device does for the game: clock, language, notifications, achievements, the store and sharing.
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Core/Infrastructures/IInfrastructure.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Event.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

class IAuthentication;

class ITimeProvider : public IInfrastructure {
public:
    virtual Engine::DateTime UtcNow() const = 0;
    virtual Engine::DateTime LocalNow() const = 0;
};

struct Language {
    std::string Name;  // in itself: "Deutsch"
    std::string Code;  // "de"
    std::uint8_t Flags = 0;
    DESCRIBE(Language, Name, Code, Flags)
};

class ILocalization : public IInfrastructure {
public:
    virtual std::vector<Language> AllLanguages() const = 0;
    virtual Language CurrentLanguage() const = 0;
    virtual void ChangeLanguage(const std::string& languageCode) = 0;
};

class ILocalNotification : public IInfrastructure {
public:
    /// For CancelNotification: of all notifications.
    static constexpr int AllNotifications = -1;

    Engine::Event<int> onReceived;  // the id of one that has come due while the game runs
    /// The one that the player opened the game with.
    virtual std::optional<int> LaunchedFrom() const { return {}; }

    /// Gives the id to cancel it by.
    virtual int ScheduleNotification(const std::string& notificationText, Engine::DateTime fireTime, const std::string& channel) = 0;
    virtual void CancelNotification(int notificationId) = 0;
    virtual Engine::Task<> RequestPermission() = 0;
};

class IAchievement : public IInfrastructure {
public:
    virtual void BindDependency(IAuthentication& authentication) = 0;
    /// Gives whether it is unlocked now.
    virtual Engine::Task<bool> UnlockAchievement(std::string completedDeliveryAchievementId) = 0;
};

class IAppStoreInteraction : public IInfrastructure {
public:
    /// Opens the game's page in the store.
    virtual void ShowRateUs() = 0;
    /// Asks for a review inside the game.
    virtual Engine::Task<> RequestInAppReview() = 0;
    /// Whether the player has given the game any stars.
    virtual bool HasReview() = 0;
};

class ISocialShare : public IInfrastructure {
public:
    virtual Engine::Task<> ShareFileAsync(std::string filePath, std::string title, std::string message) = 0;
};

}  // namespace Larkspur::Core
