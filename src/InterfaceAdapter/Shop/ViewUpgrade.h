#pragma once
// The car's parts as the home screen offers them.
#include <array>
#include <map>
#include <optional>

#include "Core/GameDesign/UpgradeConfig.h"
#include "Core/User/UserData.h"
#include "InterfaceAdapter/Shop/ViewProduct.h"

namespace Larkspur::InterfaceAdapter {

struct ViewCarPart {
    Core::CarFeature CarFeature = Core::CarFeature::Engine;
    int Level = 0;
    bool IsUpgradeReady = false;  // the player's coins are enough
    bool CanUpgrade = false;      // the other parts have come far enough; says nothing about coins
};

/// One part that can be raised for watching an advertisement.
struct ViewFreeCarUpgrade {
    bool IsAvailable = false;
    Core::CarFeature UpgradeableCarPart = Core::CarFeature::Engine;

    bool IsAvailableFor(Core::CarFeature carFeature) const { return IsAvailable && UpgradeableCarPart == carFeature; }
};

struct ViewUpgrade {
    std::vector<ViewCarPart> ViewCarParts;  // engine, handling, suspension, grip
    ViewProduct CoinPackProduct, GemPackProduct;
    InterfaceAdapter::ViewFreeCarUpgrade ViewFreeCarUpgrade;
    std::optional<Core::CarFeature> FocusedFeature;  // the part whose card opens by itself
};

/// `levels` are those of engine, handling, suspension and grip. No part is in focus yet.
ViewUpgrade MapUpgrade(const std::array<int, 4>& levels, int coins, const std::map<Core::CarFeature, Core::UserData::UpgradeCheck>& canUpgrade,
                       const Core::ShopProduct& coinPack, const Core::ShopProduct& gemPack, const Core::FreeUpgradeVoucher& voucher,
                       const Core::UpgradeConfig& upgradeConfig);

/// What became of an upgrade for coins.
struct UpgradeResultViewModel {
    enum class FailureType { Max, NotEnoughCoin, LevelDifference, None };
    bool IsSuccess = false;
    FailureType Failure = FailureType::None;
};

}  // namespace Larkspur::InterfaceAdapter
