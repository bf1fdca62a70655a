#pragma once
// The endless challenge: which maps it chains, and how good the car is after which distance.
#include "Engine/Math/Curve.h"
#include "Engine/Math/Random.h"
#include "Shared/Course/CourseFile.h"
#include "Shared/Simulation/StackData.h"

namespace Larkspur::Shared {

/// A car part's level over the travelled distance.
struct CarSetting {
    Engine::Curve curve;
    float minimum = 0, maximum = 0, maximumTraveledDistance = 0;
    DESCRIBE(CarSetting, curve, minimum, maximum, maximumTraveledDistance)

    /// Not rounded. The distance counts from 0 to `maximumTraveledDistance`.
    float GetValue(float traveledDistance) const;
};

struct EndlessLevelData {
    CarSetting engineLevel, gripLevel, handlingLevel, suspensionLevel;
    CarSetting breakForce;  // at which the top parcel breaks off: what makes the road harder, and ends every run
    StackData stack;
    std::vector<std::shared_ptr<MapData>> mapDataList;  // authored as names of courses
    std::vector<std::shared_ptr<MapData>> lateMapDataList;  // for vans with the best parts; they take the look of any world
    float lateFrom = 0;                                     // the distance from which on they come
    DESCRIBE(EndlessLevelData, engineLevel, gripLevel, handlingLevel, suspensionLevel, breakForce, stack, mapDataList, lateMapDataList, lateFrom)

    float GetEngineLevel(float traveledDistance) const { return engineLevel.GetValue(traveledDistance); }
    float GetGribLevel(float traveledDistance) const { return gripLevel.GetValue(traveledDistance); }
    float GetHandlingLevel(float traveledDistance) const { return handlingLevel.GetValue(traveledDistance); }
    float GetSuspensionLevel(float traveledDistance) const { return suspensionLevel.GetValue(traveledDistance); }
    float GetBreakForce(float traveledDistance) const { return breakForce.GetValue(traveledDistance); }
};

/// Authored in assets/endless.json.
struct EndlessLevelDataList {
    std::vector<EndlessLevelData> endlessDataList;
    DESCRIBE(EndlessLevelDataList, endlessDataList)

    const EndlessLevelData& GetRandomLevelData(Engine::Random& chance) const;
    static EndlessLevelDataList Load();
};

DEFINE_ENUM(FlagKind, RoundDistance = 0, OwnBest = 1, Rival = 2)

/// A flag that marks how far others came.
struct EndlessFlagData {
    int Distance = 0;
    std::string Label, Percentage;  // what is called out when the van passes, and what stands on the cloth
    FlagKind Kind = FlagKind::RoundDistance;
    DESCRIBE(EndlessFlagData, Distance, Label, Percentage, Kind)

    /// From a record with those three members; texts take the text form of any value. Throws DataError when one is missing or null.
    static EndlessFlagData FromDictionary(const Engine::Value& dictionary);
};

}  // namespace Larkspur::Shared
