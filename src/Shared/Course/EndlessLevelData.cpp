#include "Shared/Course/EndlessLevelData.h"

#include "Engine/Assets/Files.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Shared {

float CarSetting::GetValue(float traveledDistance) const {
    const float share = maximumTraveledDistance > 0 ? std::clamp(traveledDistance, 0.0f, maximumTraveledDistance) / maximumTraveledDistance : 0;
    return Engine::Lerp(minimum, maximum, Engine::Clamp01(curve.Evaluate(share)));
}

const EndlessLevelData& EndlessLevelDataList::GetRandomLevelData() const {
    return endlessDataList.at(static_cast<std::size_t>(Engine::Randomness().Integer(static_cast<int>(endlessDataList.size()))));
}

EndlessLevelDataList EndlessLevelDataList::Load() {
    return Engine::ReadAuthored<EndlessLevelDataList>(Engine::ReadAuthoredFile("endless.json"), "assets/endless.json");
}

EndlessFlagData EndlessFlagData::FromDictionary(const Engine::Value& dictionary) {
    const auto member = [&](const char* name) -> const Engine::Value& {
        const auto* value = dictionary.Find(name);
        if (!value) throw Engine::DataError("distance flag", name, "is missing");
        return *value;
    };
    const auto text = [&](const char* name) {
        const auto& value = member(name);
        return value.As<std::string>() ? *value.As<std::string>() : Engine::WriteJson(value, Engine::JsonLayout::Compact);
    };
    const auto* distance = member("Distance").As<std::int64_t>();
    if (!distance) throw Engine::DataError("distance flag", "Distance", "expected a whole number");
    return {static_cast<int>(*distance), text("Label"), text("Percentage")};
}

}  // namespace Larkspur::Shared
