/*
 * Passes reminders on to a store opened in Initialize, then polls that store once a second and
 * raises onReceived for each id that has come due. Scheduling and cancelling use the same store,
 * so Initialize must have opened it first.
 */
#include "Presentation/Infrastructures/LocalNotification/GamehostLocalNotification.h"

#include "Engine/Assets/Files.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

std::shared_ptr<Services::Reminders> GamehostLocalNotification::OpenOnThisDevice() { return std::make_shared<Services::FileReminders>(DataFolder() / "reminders.json"); }

Task<> GamehostLocalNotification::Initialize() {
    co_await NextFrame();
    _reminders = _open();
    _reminders->TakeDue(DateTime::Now());  // nobody was there to see them
    FinishInitialization(true);
    Watch().Forget();
}

Task<> GamehostLocalNotification::Watch() {
    constexpr double secondsBetween = 1;
    while (true) {
        // Unscaled time keeps reminders coming when game time is slowed or stopped.
        co_await Delay(secondsBetween, Clock::Unscaled);
        for (const int id : _reminders->TakeDue(DateTime::Now())) onReceived.Raise(id);
    }
}

int GamehostLocalNotification::ScheduleNotification(const std::string& notificationText, DateTime fireTime, const std::string& channel) {
    return _reminders->Send({.Title = "Mr Bramble", .Text = notificationText, .Channel = channel, .FireTime = fireTime});
}

void GamehostLocalNotification::CancelNotification(int notificationId) {
    // AllNotifications is a reserved id that clears everything instead of one reminder.
    if (notificationId == AllNotifications) _reminders->CancelAll();
    else _reminders->Cancel(notificationId);
}

}  // namespace Larkspur::Presentation::Infrastructures
