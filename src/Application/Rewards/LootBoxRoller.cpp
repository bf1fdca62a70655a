/*
 * Fills a loot box from its design, roll by roll. The entries of a roll are first narrowed to
 * those that can still give something, then DrawRollItem picks from them and the matching Add
 * overload writes the result into _box. Cosmetics come from _missing, which remembers what it has
 * handed out, so one roll affects what the next can give.
 */
#include "Application/Rewards/LootBoxRoller.h"

namespace Larkspur::Application {

using namespace Core;
using Shared::Rarity;

namespace {

/// Exclusive things are only sold.
const std::vector drawnRarities{Rarity::Common, Rarity::Rare, Rarity::Epic};

}  // namespace

LootBox LootBoxRoller::Roll(const LootBoxDesign& lootBoxDesign) {
    // Starts from an empty box, but _missing is not reset: a second Roll on the same roller still
    // leaves out the cosmetics drawn for the first.
    _box = {.LootBoxType = lootBoxDesign.LootBoxType};
    for (const auto& roll : lootBoxDesign.Rolls) {
        // Worked out anew for each roll, since the roll before may have taken the last cosmetic of
        // a kind. A roll with nothing left adds nothing.
        const auto possible = Possible(roll.Roll->Items);
        if (!possible.empty()) std::visit([this](const auto& item) { Add(item); }, DrawRollItem(possible));
    }
    return std::move(_box);
}

std::vector<LootBoxRollItemRef> LootBoxRoller::Possible(const std::vector<LootBoxRollItemRef>& items) const {
    std::vector<LootBoxRollItemRef> possible;
    for (auto item : items) {
        // The sub rolls are narrowed before CanGive looks at the entry, because a multi roll
        // counts as possible only while it has some left.
        if (auto* multi = std::get_if<MultiRollItem>(&item.RollItem)) multi->SubRolls = Possible(multi->SubRolls);
        if (item.Weight != 0 && CanGive(item.RollItem)) possible.push_back(std::move(item));
    }
    return possible;
}

bool LootBoxRoller::CanGive(const LootBoxRollItem& item) const {
    if (const auto* currency = std::get_if<CurrencyLootBoxRollItem>(&item)) return UserResources::IsSupported(currency->Currency);
    if (const auto* cosmetic = std::get_if<CosmeticRollItem>(&item)) return _missing.Has(drawnRarities, cosmetic->CosmeticType);
    if (const auto* multi = std::get_if<MultiRollItem>(&item)) return !multi->SubRolls.empty();
    // Shard entries pass even when their whole rarity is owned, as Add then pays coins instead.
    return true;
}

void LootBoxRoller::Add(const CurrencyLootBoxRollItem& item) { _box.CurrencyRewards.push_back({item.Currency, item.Amount}); }

void LootBoxRoller::Add(const CosmeticRollItem& item) {
    // One overload for each kind of cosmetic: std::visit does not compile if a kind lacks one.
    struct {
        LootBox& box;
        void operator()(Shared::SkinItems skin) const { box.SkinRewards.push_back(skin); }
        void operator()(Shared::TopperItems topper) const { box.TopperRewards.push_back(topper); }
        void operator()(Shared::TrailItems trail) const { box.TrailRewards.push_back(trail); }
        void operator()(Shared::WheelItems wheel) const { box.WheelRewards.push_back(wheel); }
    } const add{_box};
    // Dereferenced without a check because CanGive has asked _missing for the same rarities and
    // kind in this roll.
    std::visit(add, *_missing.Draw(drawnRarities, item.CosmeticType));
}

void LootBoxRoller::Add(const CosmeticShardRollItem& item) {
    const auto cosmetic = item.IsGuaranteed ? _missing.DrawNearest(item.Rarity) : _missing.Draw({item.Rarity});
    if (!cosmetic) {  // the player has everything of this rarity
        // If a cosmetic needs 50 shards and one is worth 2 coins, a guaranteed entry pays 100
        // coins and a plain entry of 10 shards pays 20.
        const int amount = item.IsGuaranteed ? _design.CosmeticConfig.RequiredShards : item.Amount;
        _box.CurrencyRewards.push_back({UserSoftCurrencies::Coin, amount * _design.CosmeticConfig.GetShardWorth(item.Rarity)});
        return;
    }
    const int missing = std::visit([&](auto each) { return _design.CosmeticConfig.RequiredShards - _user.Shards.GetCosmeticShardsAmount(each); }, *cosmetic);
    // With 50 required and 45 held, 5 are missing: an entry of 10 gives 5, an entry of 3 gives 3,
    // and a guaranteed one gives 5. The lower bound of 1 holds when the player already has enough
    // shards.
    const int amount = std::max(item.IsGuaranteed ? missing : std::min(missing, item.Amount), 1);
    struct {
        LootBox& box;
        int amount;
        void operator()(Shared::SkinItems skin) const { box.SkinShardRewards.push_back({skin, amount}); }
        void operator()(Shared::TopperItems topper) const { box.TopperShardRewards.push_back({topper, amount}); }
        void operator()(Shared::TrailItems trail) const { box.TrailShardRewards.push_back({trail, amount}); }
        void operator()(Shared::WheelItems wheel) const { box.WheelShardRewards.push_back({wheel, amount}); }
    } const add{_box, amount};
    std::visit(add, *cosmetic);
}

}  // namespace Larkspur::Application
