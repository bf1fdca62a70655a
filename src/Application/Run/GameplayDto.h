#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "Core/User/UserData.h"
#include "Core/ValueObjects/ShopProduct.h"

namespace Larkspur::Application {

/// How a run stands.
struct GameplayStatus {
    std::vector<float> MoppetPositionsOverLevelProgress;  // of the checkpoints, from 0 to 1; none in an endless run
    std::uint32_t CollectedCoins = 0;
    int DeliveredPackageAmount = 0;
    DESCRIBE(GameplayStatus, MoppetPositionsOverLevelProgress, CollectedCoins, DeliveredPackageAmount)
};

/// What the screens of a run and of its result are made from.
struct GameplayDto {
    Application::GameplayStatus GameplayStatus;
    std::shared_ptr<Core::UserData> UserData;            // the save itself
    std::map<Shared::BoosterType, int> BoosterAmounts;   // with an entry for each booster
    Core::ShopProduct CoinPack1, NewGemPack1;            // offered to those who lack coins or gems
};

}  // namespace Larkspur::Application
