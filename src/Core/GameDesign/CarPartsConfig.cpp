/*
 * Answers what a level of a car part means, from rows that are searched by their level number and
 * not by their position. Engine rows may come from two tables: a remote one, which
 * UpdateEngineDataFromJson fills, is asked first, and the authored one fills its gaps level by
 * level. The other three parts have authored rows only.
 */
#include "Core/GameDesign/CarPartsConfig.h"

#include <optional>

#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Core {
namespace {

template <class TRow>
TRow GetRow(const std::vector<TRow>& rows, int level) {
    // std::out_of_range is itself a std::logic_error, so a caller that tells the two apart must
    // catch it first.
    if (level < 1 || level > 10) throw std::out_of_range("level: Level must be between 1 and 10.");
    const auto found = std::ranges::find(rows, level, &TRow::Level);
    if (found == rows.end()) throw std::logic_error(Engine::Format("No {0} found for level {1}.", TRow::RecordName(), level));
    return *found;
}

}  // namespace

EngineData CarPartsConfig::GetEngineData(int level) const {
    const auto remote = std::ranges::find(_remoteConfigEngineData, level, &EngineData::Level);
    // A remote row outside 1 to 10 is passed over, so that GetRow below refuses the level as it
    // does for the other parts.
    if (remote != _remoteConfigEngineData.end() && level >= 1 && level <= 10) return *remote;
    const auto row = GetRow(EngineDatas, level);
    if (!_remoteConfigEngineData.empty()) {
        Engine::LogWarning("[CarPartsConfig] Remote Config data exists but doesn't contain level {0}, falling back to local defaults.", level);
    }
    return row;
}

GripData CarPartsConfig::GetGripData(int level) const { return GetRow(GripDatas, level); }
SuspensionData CarPartsConfig::GetSuspensionData(int level) const { return GetRow(SuspensionDatas, level); }
HandlingData CarPartsConfig::GetHandlingData(int level) const { return GetRow(HandlingDatas, level); }

void CarPartsConfig::UpdateEngineDataFromJson(const std::string& json) {
    // Clearing first means that an empty text, a list without rows or a failed parse all leave the
    // authored rows in use.
    _remoteConfigEngineData.clear();
    if (json.empty()) {
        Engine::LogWarning("[CarPartsConfig] CarEngineDataJson is null/empty, the authored engine data stays in use.");
        return;
    }
    try {
        std::vector<EngineData> rows;
        for (const auto& row : Engine::ReadStored<std::vector<std::optional<EngineData>>>(json, "car_engine_data")) {
            if (row) rows.push_back(*row);
        }
        if (rows.empty()) {
            Engine::LogWarning("[CarPartsConfig] Remote Config returned empty/null list, using defaults.");
            return;
        }
        // Reached only once the whole list is read, so a failure midway leaves no half-filled
        // table.
        _remoteConfigEngineData = std::move(rows);
        Engine::LogInformation("[CarPartsConfig] Successfully loaded {0} engine configs from Remote Config.", _remoteConfigEngineData.size());
    } catch (const std::exception& error) {
        Engine::LogError("[CarPartsConfig] Failed to parse CarEngineDataJson: {0}", error);
    }
}

void CarPartsConfig::EngineDataToJson() const { Engine::LogInformation("{0}", Engine::WriteJson(Engine::ToValue(EngineDatas), Engine::JsonLayout::Compact)); }

}  // namespace Larkspur::Core
