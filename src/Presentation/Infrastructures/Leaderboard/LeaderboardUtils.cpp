/*
 * Builds one board row from one stored document, reading its fields by name through
 * DocumentFields; a bad document throws before any row exists.
 */
#include "Presentation/Infrastructures/Leaderboard/LeaderboardUtils.h"

#include "Engine/Data/DocumentFields.h"

namespace Larkspur::Presentation::Infrastructures {

Core::LeaderboardCountryData LeaderboardUtils::FromCountryDictionary(const Engine::Value& input) {
    const Engine::DocumentFields fields(input, "leaderboard");
    return {fields.Text("Country"), fields.Whole("Order"), fields.OptionalText("Record")};
}

Core::LeaderboardUserData LeaderboardUtils::FromUserDictionary(const Engine::Value& input) {
    const Engine::DocumentFields fields(input, "leaderboard");
    // The last member has no field in the document and starts at 0.
    return {fields.Text("GoogleplayId"), fields.Text("Username"), fields.Whole("Record"), 0};
}

}  // namespace Larkspur::Presentation::Infrastructures
