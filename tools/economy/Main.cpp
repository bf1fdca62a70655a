// Plays the campaign many times with the game's own services, and writes what a usual player earns and buys on the way into docs/economy.md.
// With --check it only compares: that is a test, so the page always tells of the tables as they are.
#include <cmath>
#include <fstream>
#include <iostream>

#include "Engine/Assets/Files.h"
#include "tools/economy/Campaign.h"

using namespace Larkspur;
using Engine::Format;
using Tools::Campaign;
using Tools::LevelEarnings;

namespace {

// Also the divisor for every average in the table. Each number from 0 to 15 picks its own
// campaign, so two runs over the same design tables give the same text, which the comparison in
// main relies on.
constexpr int campaigns = 16;

/// The average of many campaigns, level by level.
std::vector<LevelEarnings> PlayAll() {
    const Core::LevelConfig levels = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig;
    std::vector<LevelEarnings> sums(static_cast<std::size_t>(levels.LevelsCount()));
    for (int number = 0; number < campaigns; ++number) {
        Campaign campaign(number);
        // Levels go in rising order because one Campaign object carries its player from level to
        // level. They count from 0 here and from 1 in the table.
        for (std::size_t level = 0; level < sums.size(); ++level) sums[level] += campaign.Play(static_cast<int>(level));
    }
    // These are still sums over all campaigns; Table divides them.
    return sums;
}

std::string Table() {
    std::string table =
        "| Level | Delivery | Stunts, road | Lost runs | Boxes, films, days | Coins | Gems | Bought | Parts |\n"
        "|---|---|---|---|---|---|---|---|---|\n";
    // Rounding comes after the division, so a row's parts may miss its total by a coin: two sums
    // of 166 show as 10 each, their total 332 as 21.
    const auto average = [](double sum) { return std::lround(sum / campaigns); };
    double coins = 0;
    for (int number = 1; const auto& level : PlayAll()) {
        coins += level.Coins();
        table += Format("| {0} | {1} | {2} | {3} | {4} | **{5}** | {6} | {7:F1} | {8} {9} {10} {11} |\n", number++, average(level.delivery), average(level.driving),
                        average(level.lostRuns), average(level.besides), average(level.Coins()), average(level.gems), level.boughtParts / campaigns,
                        average(level.parts[0]), average(level.parts[1]), average(level.parts[2]), average(level.parts[3]));
    }
    int allParts = 0;
    // Each step counts four times, so steps of 100 and 250 coins would add 1400.
    for (const auto& step : Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->upgradeConfig.CarUpgradeDatas) allParts += 4 * step.CoinCost;
    return table + Format("\nAll parts together cost {0:N0} coins; the campaign pays {1:N0}.\n", allParts, average(coins));
}

}  // namespace

int main(int argumentCount, char** arguments) {
    try {
        const auto page = Engine::AssetFolder().parent_path() / "docs/economy.md";
        const auto text = Engine::ReadFile(page);
        // The start must match the heading that Table writes, or the next run can't find it. The
        // end begins with its line break, which therefore stays in the page.
        const std::string start = "| Level |", end = "\n<!-- end of the table -->";
        const auto from = text.find(start), to = text.find(end);
        if (from == std::string::npos || to == std::string::npos) throw std::runtime_error("docs/economy.md has lost its table");

        const auto renewed = text.substr(0, from) + Table() + text.substr(to);
        if (renewed == text) return 0;
        if (argumentCount > 1 && arguments[1] == std::string("--check")) {
            throw std::runtime_error("docs/economy.md tells of older design tables; the program economy renews it");
        }
        // The page is opened only now, so an exception while playing leaves the old one whole.
        std::ofstream(page, std::ios::binary) << renewed;
        std::cout << "docs/economy.md is renewed\n";
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
