#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// One of two exclusive vehicles may be tried once a day, in turn. Times are UTC.
struct TrialVehicleData {
    Engine::DateTime LastUseTime;
    static constexpr Engine::DateTime LastAdWatchTime{};  // nothing records an advertisement watched for it yet
    int TrialIndex = 0;                                   // of the vehicle that is next, 0 or 1
    DESCRIBE(TrialVehicleData, LastUseTime, LastAdWatchTime, TrialIndex)

    bool IsTrialAvailable(Engine::DateTime currentTime) const { return currentTime.Date() > LastUseTime.Date(); }
    bool HasUnlockedTrial(Engine::DateTime currentTime) const { return currentTime.Date() == LastAdWatchTime.Date(); }
    void RecordTrialUsage(Engine::DateTime currentTime) {
        LastUseTime = currentTime;
        TrialIndex = TrialIndex == 0 ? 1 : 0;
    }
};

}  // namespace Larkspur::Core
