/*
 * Gathers all that the upgrade screen needs into one view: the coin and gem packs, the free
 * upgrade and a card for each of the four parts.
 */
#include "InterfaceAdapter/Shop/ViewUpgrade.h"

namespace Larkspur::InterfaceAdapter {

ViewUpgrade MapUpgrade(const std::array<int, 4>& levels, int coins, const std::map<Core::CarFeature, Core::UserData::UpgradeCheck>& canUpgrade,
                       const Core::ShopProduct& coinPack, const Core::ShopProduct& gemPack, const Core::FreeUpgradeVoucher& voucher,
                       const Core::UpgradeConfig& upgradeConfig) {
    ViewUpgrade view{.CoinPackProduct = MapProduct(coinPack),
                     .GemPackProduct = MapProduct(gemPack),
                     .ViewFreeCarUpgrade = {.IsAvailable = !voucher.IsConsumed, .UpgradeableCarPart = voucher.Feature}};
    // Levels must stand in the order of the CarFeature values, as the index alone pairs them.
    for (std::size_t index = 0; index < levels.size(); ++index) {
        ViewCarPart part{.CarFeature = Engine::EnumValues<Core::CarFeature>()[index], .Level = levels[index]};
        // At the top level there is no next price to look up, so both flags keep their defaults.
        if (part.Level < upgradeConfig.CarUpgradeLevelCount()) {
            part.IsUpgradeReady = coins >= upgradeConfig.GetCarNextLevelUpgradeData(part.Level).CoinCost;
            const auto check = canUpgrade.find(part.CarFeature);
            // Missing coins do not clear this flag, as IsUpgradeReady covers them; a level
            // difference or a part absent from the map does.
            part.CanUpgrade = check != canUpgrade.end() && check->second.failureType != Core::CarPartUpgradeFailureType::LevelDifference;
        }
        view.ViewCarParts.push_back(part);
    }
    return view;
}

}  // namespace Larkspur::InterfaceAdapter
