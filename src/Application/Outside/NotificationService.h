#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Entities/NotificationMetadata.h"
#include "Core/Infrastructures/Platform.h"

namespace Larkspur::Application {

/// Reminds players who stay away of what waits for them. Each start of the game accounts for the reminders of the last one and plans new ones.
class NotificationService : public AppService {
public:
    /// One has come due while the game runs.
    Engine::Event<Core::NotificationMetadata> onReceived;
    /// What a notice with this key says now; nothing when it no longer holds.
    Engine::Task<std::string> GetTextNow(std::string key);

    /// Asks once in a player's life.
    Engine::Task<> RequestPermissionIfNeeded();

protected:
    void OnInitialize() override;

private:
    struct NotificationData {
        std::string PlayerName;        // empty for a guest
        std::string NextCustomerName;  // as players read it
        bool IsDailyRewardAvailable = false;
        bool HasPlayedEndless = false;  // this week
    };

    void CheckNotificationFired();
    void CheckNotificationLaunchOnStart();
    void OnForegroundNotificationReceived(int id);
    Engine::Task<> ShowIfStillTrue(Core::NotificationMetadata notification);
    void Forget(int id);
    Engine::Task<> WaitAndScheduleNotifications();
    Engine::Task<NotificationData> GatherNotificationData();
    /// Nothing when it is not true.
    static std::string GetText(const std::string& key, const NotificationData& data);
    void ScheduleNotificationWithTracking(const std::string& key, const NotificationData& data, Engine::DateTime fireTime, const std::string& channel);
    /// Today at this hour, or tomorrow when it has struck.
    Engine::DateTime CalculateNextLocalTime(int targetHour) const;

    Core::ILocalNotification* _localNotification = nullptr;
    Core::ITimeProvider* _timeProvider = nullptr;
    std::map<int, Core::NotificationMetadata> _scheduledNotifications;  // by id; the repository holds the same
};

}  // namespace Larkspur::Application
