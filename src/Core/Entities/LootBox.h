#pragma once
#include <string>
#include <tuple>
#include <vector>

#include "Core/Entities/LiveOps.h"
#include "Engine/Data/Reading.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Core {

/// A box whose content has been drawn; it waits in the save until the player opens it.
struct LootBox {
    Core::LootBoxType LootBoxType = Core::LootBoxType::FreeBox;
    std::string ID = Engine::NewGuid();  // for as long as the game runs: a stored box comes back with another
    std::vector<CurrencyReward> CurrencyRewards;
    std::vector<Shared::SkinItems> SkinRewards;
    std::vector<Shared::TopperItems> TopperRewards;
    std::vector<Shared::TrailItems> TrailRewards;
    std::vector<Shared::WheelItems> WheelRewards;
    std::vector<SkinShard> SkinShardRewards;
    std::vector<TopperShard> TopperShardRewards;
    std::vector<TrailShard> TrailShardRewards;
    std::vector<WheelShard> WheelShardRewards;
    std::vector<Shared::ExclusiveGarageVehicles> Vehicles;
    Shared::CosmeticType AdReward = Shared::CosmeticType::None;  // marks its first item of this kind; it is given like all others
    DESCRIBE(LootBox, LootBoxType, ID, CurrencyRewards, SkinRewards, TopperRewards, TrailRewards, WheelRewards, SkinShardRewards,
             TopperShardRewards, TrailShardRewards, WheelShardRewards, Vehicles, AdReward)

    /// Wheels before trails, trails before toppers, toppers before skins; a box without any keeps what it has.
    void GenerateRandomAdReward();

    template <class TItem>
    bool IsAdReward(TItem item) const {
        const auto& rewards = std::get<const std::vector<TItem>&>(std::tie(SkinRewards, TopperRewards, TrailRewards, WheelRewards));
        return AdReward == Shared::KindOf(item) && !rewards.empty() && rewards.front() == item;
    }
};

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBox& out);

}  // namespace Larkspur::Core
