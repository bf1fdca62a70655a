#pragma once
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"

namespace Larkspur::Presentation::Infrastructures {

struct SocialLeaderboardItem {
    std::string code;      // a land's, "ROW" for all that have no board of their own, or "World"
    std::string socialId;  // of its board at the game services
    DESCRIBE(SocialLeaderboardItem, code, socialId)
};

/// assets/outside/boards.json: which boards there are.
struct SocialLeaderboardConfig {
    static constexpr auto World = "World", RestOfWorld = "ROW";

    std::vector<SocialLeaderboardItem> Items;
    DESCRIBE(SocialLeaderboardConfig, Items)

    static const SocialLeaderboardConfig& Get();
    /// That of the other lands for a code without a board of its own; empty when these have none, either.
    std::string GetId(const std::string& code) const;
};

}  // namespace Larkspur::Presentation::Infrastructures
