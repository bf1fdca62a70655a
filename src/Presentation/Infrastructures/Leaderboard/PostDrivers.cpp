/*
 * Makes the drivers' board entries anew on each call from the clock and the design tables, storing
 * nothing; Week names the week by its challenge's end.
 */
#include "Presentation/Infrastructures/Leaderboard/PostDrivers.h"

#include "Presentation/Infrastructures/Leaderboard/SocialLeaderboardConfig.h"

namespace Larkspur::Presentation::Infrastructures {

std::string PostDrivers::Week() const { return _challenge.EndlessConfig.EndInLocal(_clock->LocalNow()).ToText("yyyy-MM-dd HH:mm"); }

std::vector<Services::BoardEntry> PostDrivers::EntriesOf(const std::string& boardId) const {
    const auto& boards = SocialLeaderboardConfig::Get();
    const bool isWorld = boardId == boards.GetId(SocialLeaderboardConfig::World);
    // One reading of the clock serves both the week's end and the distances, so both belong to the
    // same moment.
    const auto now = _clock->LocalNow();
    const auto distances = _drivers.GetDistances(_challenge.EndlessConfig.EndInLocal(now), now);
    std::vector<Services::BoardEntry> entries;
    for (std::size_t i = 0; i < distances.size(); ++i) {
        const auto& driver = _drivers.Drivers[i];
        // A driver whose land has no board of its own stands on the "ROW" one.
        if (isWorld || boardId == boards.GetId(driver.Land)) entries.push_back({driver.Name, driver.Name, static_cast<double>(distances[i])});
    }
    return entries;
}

}  // namespace Larkspur::Presentation::Infrastructures
