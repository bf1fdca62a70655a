#include "Presentation/Infrastructures/Leaderboard/LeaderboardUtils.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

namespace {

const Value& RowField(const Value& row, const char* name) {
    const auto* value = row.Find(name);
    if (!value) throw DataError("leaderboard", name, "is missing");
    return *value;
}

/// The text form of any value.
std::string RowText(const Value& row, const char* name) {
    const auto& value = RowField(row, name);
    if (value.IsNull()) throw DataError("leaderboard", name, "is empty");
    return value.As<std::string>() ? *value.As<std::string>() : WriteJson(value, JsonLayout::Compact);
}

std::int64_t RowNumber(const Value& row, const char* name) {
    const auto* number = RowField(row, name).As<std::int64_t>();
    if (!number) throw DataError("leaderboard", name, "expected a whole number");
    return *number;
}

}  // namespace

Core::LeaderboardCountryData LeaderboardUtils::FromCountryDictionary(const Value& input) {
    const auto& record = RowField(input, "Record");
    if (!record.IsNull() && !record.As<std::string>()) throw DataError("leaderboard", "Record", "expected a text");
    return {RowText(input, "Country"), RowNumber(input, "Order"), record.IsNull() ? "" : *record.As<std::string>()};
}

Core::LeaderboardUserData LeaderboardUtils::FromUserDictionary(const Value& input) {
    return {RowText(input, "GoogleplayId"), RowText(input, "Username"), RowNumber(input, "Record"), 0};
}

}  // namespace Larkspur::Presentation::Infrastructures
