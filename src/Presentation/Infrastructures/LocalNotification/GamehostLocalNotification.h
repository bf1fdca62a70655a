#pragma once
#include "Core/Infrastructures/Platform.h"
#include "Services/Reminders.h"

namespace Larkspur::Presentation::Infrastructures {

/// Hands reminders to the device, and tells of those that come due while the game runs.
class GamehostLocalNotification : public Core::ILocalNotification {
public:
    explicit GamehostLocalNotification(std::function<std::shared_ptr<Services::Reminders>()> open = OpenOnThisDevice) : _open(std::move(open)) {}

    Engine::Task<> Initialize() override;
    int ScheduleNotification(const std::string& notificationText, Engine::DateTime fireTime, const std::string& channel) override;
    void CancelNotification(int notificationId) override;
    /// This device asks nobody.
    Engine::Task<> RequestPermission() override { co_return; }

private:
    static std::shared_ptr<Services::Reminders> OpenOnThisDevice();
    Engine::Task<> Watch();

    std::function<std::shared_ptr<Services::Reminders>()> _open;
    std::shared_ptr<Services::Reminders> _reminders;
};

}  // namespace Larkspur::Presentation::Infrastructures
