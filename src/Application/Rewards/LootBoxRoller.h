#pragma once
#include "Application/Rewards/CosmeticGifts.h"
#include "Core/Entities/LootBox.h"

namespace Larkspur::Application {

/// Fills one loot box. It draws only what can still be given: no cosmetic that the player has, or that waits for him.
class LootBoxRoller {
public:
    LootBoxRoller(const Core::GameDesignConfig& design, Core::UserData& user) : _design(design), _user(user), _missing(design.CosmeticConfig, user) {}

    Core::LootBox Roll(const Core::LootBoxDesign& lootBoxDesign);

private:
    bool CanGive(const Core::LootBoxRollItem& item) const;
    /// The entries of a roll that can give something.
    std::vector<Core::LootBoxRollItemRef> Possible(const std::vector<Core::LootBoxRollItemRef>& items) const;

    void Add(const Core::CurrencyLootBoxRollItem& item);
    void Add(const Core::CosmeticRollItem& item);
    void Add(const Core::CosmeticShardRollItem& item);
    void Add(const Core::SkinRollItem& item) { _box.SkinRewards.push_back(item.Skin); }
    void Add(const Core::TopperRollItem& item) { _box.TopperRewards.push_back(item.Topper); }
    void Add(const Core::TrailRollItem& item) { _box.TrailRewards.push_back(item.Trail); }
    void Add(const Core::WheelRollItem& item) { _box.WheelRewards.push_back(item.Wheel); }
    void Add(const Core::ExclusiveGarageRollItem& item) { _box.Vehicles.push_back(item.Vehicle); }
    void Add(const Core::MultiRollItem&) {}  // a draw goes on into it

    const Core::GameDesignConfig& _design;
    Core::UserData& _user;
    MissingCosmetics _missing;
    Core::LootBox _box;
};

}  // namespace Larkspur::Application
