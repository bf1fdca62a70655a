/*
 * Looks up board ids in a list that is read from an asset at first use and kept for the rest of
 * the run.
 */
#include "Presentation/Infrastructures/Leaderboard/SocialLeaderboardConfig.h"

#include <algorithm>

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Presentation::Infrastructures {

const SocialLeaderboardConfig& SocialLeaderboardConfig::Get() {
    constexpr auto file = "outside/boards.json";
    static const auto config = Engine::ReadAuthored<SocialLeaderboardConfig>(Engine::ReadAuthoredFile(file), std::string("assets/") + file);
    return config;
}

std::string SocialLeaderboardConfig::GetId(const std::string& code) const {
    // The order matters: with only "World" and "ROW" listed, the code "DE" fails the first round
    // and gets the id of "ROW" in the second.
    for (const auto& wanted : {code, std::string(RestOfWorld)}) {
        const auto item = std::ranges::find(Items, wanted, &SocialLeaderboardItem::code);
        if (item != Items.end()) return item->socialId;
    }
    return {};
}

}  // namespace Larkspur::Presentation::Infrastructures
