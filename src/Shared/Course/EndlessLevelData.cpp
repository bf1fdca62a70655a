/*
 * Loads the endless challenge's settings, picks one set by chance, works out part levels over
 * distance and reads distance flags.
 */
#include "Shared/Course/EndlessLevelData.h"

#include "Engine/Assets/Files.h"
#include "Engine/Data/DocumentFields.h"

namespace Larkspur::Shared {

// With levels from 1 to 5 over 1000 units, a distance of 500 evaluates the curve at 0.5; a result
// of 0.5 there gives level 3. A maximum distance of 0 evaluates the curve at 0.
float CarSetting::GetValue(float traveledDistance) const {
    const float share = maximumTraveledDistance > 0 ? std::clamp(traveledDistance, 0.0f, maximumTraveledDistance) / maximumTraveledDistance : 0;
    return Engine::Lerp(minimum, maximum, Engine::Clamp01(curve.Evaluate(share)));
}

const EndlessLevelData& EndlessLevelDataList::GetRandomLevelData(Engine::Random& chance) const {
    return endlessDataList.at(static_cast<std::size_t>(chance.Integer(static_cast<int>(endlessDataList.size()))));
}

EndlessLevelDataList EndlessLevelDataList::Load() {
    return Engine::ReadAuthored<EndlessLevelDataList>(Engine::ReadAuthoredFile("endless.json"), "assets/endless.json");
}

EndlessFlagData EndlessFlagData::FromDictionary(const Engine::Value& dictionary) {
    const Engine::DocumentFields fields(dictionary, "distance flag");
    return {static_cast<int>(fields.Whole("Distance")), fields.Text("Label"), fields.Text("Percentage"), FlagKind::RoundDistance};
}

}  // namespace Larkspur::Shared
