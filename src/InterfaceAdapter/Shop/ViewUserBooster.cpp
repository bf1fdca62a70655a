/*
 * Builds one view for each row of Core::Boosters, in that table's order, so a booster missing from
 * the player's map still appears with a count of 0.
 */
#include "InterfaceAdapter/Shop/ViewUserBooster.h"

#include "Core/GameDesign/BoosterTraits.h"

namespace Larkspur::InterfaceAdapter {

std::vector<ViewUserBooster> GetViewUserBoosters(const std::map<Shared::BoosterType, int>& boosterAmounts, int gameLevel,
                                                 const Core::BoosterConfig& boosterConfig) {
    std::vector<ViewUserBooster> boosters;
    for (const auto& [type, used, achievements] : Core::Boosters) {
        const auto amount = boosterAmounts.find(type);
        // The unlock level itself already counts: with an unlock level of 5, gameLevel 5 gives
        // IsUnlocked true and 4 gives false.
        const int unlockLevel = boosterConfig.GetUnlockLevel(type);
        boosters.push_back({.BoosterType = type,
                            .CoinPrice = boosterConfig.GetCoinPrice(type),
                            .Count = amount == boosterAmounts.end() ? 0 : amount->second,
                            .IsUnlocked = gameLevel >= unlockLevel,
                            .UnlockLevel = unlockLevel});
    }
    return boosters;
}

}  // namespace Larkspur::InterfaceAdapter
