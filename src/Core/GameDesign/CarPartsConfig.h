#pragma once
// What the levels of the four car parts mean to the simulation.
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Core {

/// The last field of each row is what a run drives with (an upgrade level from 1 to 25); the middle one is for whoever reads the table.
struct EngineData {
    int Level = 0, MaxSpeed = 0, Speed = 0;
    DESCRIBE(EngineData, Level, MaxSpeed, Speed)
};

struct GripData {
    int Level = 0, ControlPercentage = 0, Control = 0;
    DESCRIBE(GripData, Level, ControlPercentage, Control)
};

struct SuspensionData {
    int Level = 0, BalancePercentage = 0, Balance = 0;
    DESCRIBE(SuspensionData, Level, BalancePercentage, Balance)
};

struct HandlingData {
    int Level = 0, BoostTen = 0, Boost = 0;
    DESCRIBE(HandlingData, Level, BoostTen, Boost)
};

class CarPartsConfig {
public:
    std::vector<EngineData> EngineDatas;
    std::vector<GripData> GripDatas;
    std::vector<SuspensionData> SuspensionDatas;
    std::vector<HandlingData> HandlingDatas;
    DESCRIBE(CarPartsConfig, EngineDatas, GripDatas, SuspensionDatas, HandlingDatas)

    /// Throw std::out_of_range for a level outside 1 to 10, std::logic_error for one without a row.
    EngineData GetEngineData(int level) const;
    GripData GetGripData(int level) const;
    SuspensionData GetSuspensionData(int level) const;
    HandlingData GetHandlingData(int level) const;

    /// For remote values: a JSON list of engine rows that go before the authored ones. Anything else takes earlier ones away again.
    void UpdateEngineDataFromJson(const std::string& json);
    /// For whoever authors such values: writes the rows of this table to the log in that form.
    void EngineDataToJson() const;

private:
    std::vector<EngineData> _remoteConfigEngineData;
};

}  // namespace Larkspur::Core
