#pragma once
#include <string>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// A notification that the platform was asked to show, kept so that a later start of the game can find and cancel it.
struct NotificationMetadata {
    std::string Key;  // what it is for: "DailyReward", "1DayRetention" ...
    std::string Text;
    std::string Channel;
    Engine::DateTime ScheduledTime;  // local
    int NotificationId = 0;          // the platform's
    DESCRIBE(NotificationMetadata, Key, Text, Channel, ScheduledTime, NotificationId)
};

}  // namespace Larkspur::Core
