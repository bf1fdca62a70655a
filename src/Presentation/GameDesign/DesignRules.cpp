/*
 * Checks the loaded design tables against what the code and the screens rely on, and returns one
 * message for each broken rule. FindMistakes runs the checks in turn; they only read the
 * configuration and report through Require, which adds to a shared list and never stops the run,
 * so one pass shows as many mistakes as possible. Because nothing stops by itself, a check that
 * goes on to index a table guards the size on its own. The shop checks also work out what loot
 * boxes hold at least and what products are worth in coins, to compare promises and prices with
 * the contents.
 */
#include "Presentation/GameDesign/DesignRules.h"

#include <numeric>
#include <set>

namespace Larkspur::Presentation::GameDesign {
namespace {

using namespace Core;
using Engine::EnumValues;
using Engine::Format;
using Shared::Rarity;

/// Goes through the tables one after another and collects what is wrong.
class DesignRules {
public:
    // Only a reference is kept, so the configuration must outlive this object.
    explicit DesignRules(const GameDesignStartupConfig& config) : _config(config) {}

    // The order of the calls is the order of the messages. The list is moved out at the end, so an
    // object is good for one run.
    std::vector<std::string> FindMistakes() {
        CheckCosmetics();
        CheckLootBoxes();
        CheckShop();
        CheckLevels();
        CheckStacks();
        CheckCarParts();
        CheckBoosters();
        CheckRewards();
        CheckDrivers();
        CheckRest();
        return std::move(_mistakes);
    }

private:
    /// Says what is wrong in this table unless the rule holds.
    template <class... Values>
    void Require(bool holds, const char* table, std::string_view mistake, const Values&... values) {
        // The inner Format fills in the values, the outer one puts the file in front: a broken
        // rule of the ladder gives "assets/design/ladder.json: there must be four steps". The
        // arguments are evaluated even when the rule holds, so they must be valid in both cases.
        if (!holds) _mistakes.push_back(Format("assets/design/{0}.json: {1}", table, Format(mistake, values...)));
    }

    /// Each value of an enumeration stands exactly once in a list.
    template <class TItem, class TList, class TField>
    void RequireEachOnce(const TList& list, TField field, const char* table) {
        // The loop goes over the enumeration and not over the list, so a missing value is found
        // too, with a count of 0; a double one has 2. The field tells count which member of a row
        // to compare.
        for (const auto item : EnumValues<TItem>()) {
            const auto count = std::ranges::count(list, item, field);
            Require(count == 1, table, "{0} stands here {1} times instead of once", item, count);
        }
    }

    /// There is a row for each level from 1 to 10, in this order.
    template <class TRow>
    void RequireTenLevels(const std::vector<TRow>& rows, const char* table) {
        // Comparing whole lists covers number, order, gaps and repeats at once: 1, 2, 4 fails, and
        // so does 2, 1, 3. The record name goes into the message because several of these lists
        // share one file.
        std::vector<int> levels, expected(10);
        for (const auto& row : rows) levels.push_back(row.Level);
        std::iota(expected.begin(), expected.end(), 1);
        Require(levels == expected, table, "the rows of {0} are not those of the levels 1 to 10", TRow::RecordName());
    }

    // Cosmetics

    template <class TItem>
    void CheckCosmeticKind() {
        // Runs once for each kind of cosmetic; TItem picks both the sets and the enumeration whose
        // values must be covered.
        const auto& cosmetics = _config.cosmeticConfig;
        const auto kind = Engine::EnumTypeName<TItem>();
        std::vector<Rarity> rarities;
        for (const auto& set : cosmetics.SetsOf<TItem>()) {
            rarities.push_back(set.Rarity);
            Require(!set.Elements.empty(), "cosmetic", "the {0} set of {1} is empty", set.Rarity, kind);
        }
        // Sorted first, so the sets may stand in any order in the file. The list compared with
        // must then follow the order of the Rarity enumeration. A missing rarity and a second set
        // of the same one both break the equality.
        std::ranges::sort(rarities);
        Require(rarities == std::vector{Rarity::Common, Rarity::Rare, Rarity::Epic, Rarity::Exclusive}, "cosmetic",
                "{0} need one set each of the rarities Common, Rare, Epic and Exclusive", kind);
        const auto all = cosmetics.GetAll<TItem>();
        // The element type differs from kind to kind, so the pointer to its Item member is formed
        // from the type of the list itself.
        RequireEachOnce<TItem>(all, &std::remove_cvref_t<decltype(all.front())>::Item, "cosmetic");
        for (const auto& cosmetic : all) Require(static_cast<bool>(cosmetic.Picture()), "cosmetic", "{0} has no picture", cosmetic.Id());
    }

    void CheckCosmetics() {
        const auto& cosmetics = _config.cosmeticConfig;
        CheckCosmeticKind<Shared::SkinItems>();
        CheckCosmeticKind<Shared::TopperItems>();
        CheckCosmeticKind<Shared::TrailItems>();
        CheckCosmeticKind<Shared::WheelItems>();
        // Only trails have this extra need, so it stands outside the check that the four kinds
        // share.
        for (const auto& trail : cosmetics.GetAll<Shared::TrailItems>()) {
            Require(static_cast<bool>(trail.TrailParticle), "cosmetic", "{0} needs a TrailParticle: nothing would leave the exhaust", trail.Id());
        }
        RequireEachOnce<Shared::ExclusiveGarageVehicles>(cosmetics.Exclusives, &ExclusiveSetConfig::Vehicle, "cosmetic");
        Require(cosmetics.RequiredShards == 4, "cosmetic", "RequiredShards is not 4, which is what the reward window counts to");
        Require(cosmetics.AvailableTrialCars.size() >= 2, "cosmetic", "two vehicles are lent in turn, but AvailableTrialCars has fewer");
    }

    // Loot boxes

    /// What a box gives for certain, in the words of the shop.
    struct Contents {
        // The order of these fields matters: CheckShownContents fills them by position.
        int coins = 0, gems = 0, commonShards = 0, rareShards = 0, epicShards = 0;
        std::vector<Shared::ExclusiveGarageVehicles> vehicles;
        // Vehicles are compared as lists, so the shop must name them in the order in which the
        // rolls give them.
        bool operator==(const Contents&) const = default;
    };

    // Treats the items as alternatives and keeps of each amount the least that any of them gives.
    // 50 coins or 100 coins make 50 certain coins; 100 coins or 5 gems make nothing certain, since
    // each alternative lacks what the other has.
    static Contents ContentsOf(const std::vector<LootBoxRollItemRef>& items) {
        std::optional<Contents> least;
        for (const auto& item : items) {
            // An item without weight is not drawn, so it must not pull the minimum down.
            if (item.Weight == 0) continue;
            Contents contents;
            // Shards that are neither Common nor Rare are counted as epic. Currencies other than
            // coins and gems, such as stars, leave the contents at zero.
            if (const auto* currency = std::get_if<CurrencyLootBoxRollItem>(&item.RollItem)) {
                if (currency->Currency == UserSoftCurrencies::Coin) contents.coins = currency->Amount;
                if (currency->Currency == UserSoftCurrencies::Gem) contents.gems = currency->Amount;
            } else if (const auto* shards = std::get_if<CosmeticShardRollItem>(&item.RollItem)) {
                (shards->Rarity == Rarity::Common ? contents.commonShards : shards->Rarity == Rarity::Rare ? contents.rareShards : contents.epicShards) =
                    shards->Amount;
            } else if (const auto* vehicle = std::get_if<ExclusiveGarageRollItem>(&item.RollItem)) {
                contents.vehicles = {vehicle->Vehicle};
            } else if (const auto* multi = std::get_if<MultiRollItem>(&item.RollItem)) {
                // The nested items are reduced in the same way to their own minimum, which then
                // counts as one alternative of the outer roll.
                contents = ContentsOf(multi->SubRolls);
            }
            // The first item that can be drawn is the starting point. Starting from empty contents
            // instead would make every minimum 0.
            if (!least) {
                least = contents;
                continue;
            }
            // Pointers to members let one loop handle the five amounts. A new amount in Contents
            // must be added here and in the sum over the rolls below.
            for (const auto amount : {&Contents::coins, &Contents::gems, &Contents::commonShards, &Contents::rareShards, &Contents::epicShards}) {
                (*least).*amount = std::min((*least).*amount, contents.*amount);
            }
            // A vehicle is certain only if all the alternatives give the same one. Once cleared,
            // the list stays empty whatever follows.
            if (least->vehicles != contents.vehicles) least->vehicles.clear();
        }
        // Without an item that can be drawn, nothing is certain.
        return least.value_or(Contents());
    }

    // The rolls of a box add up, unlike the items within a roll: one roll of 50 or 100 coins and
    // another of 20 coins make 70 certain coins.
    static Contents ContentsOf(const LootBoxDesign& box) {
        Contents sum;
        for (const auto& roll : box.Rolls) {
            const auto contents = ContentsOf(roll.Roll->Items);
            for (const auto amount : {&Contents::coins, &Contents::gems, &Contents::commonShards, &Contents::rareShards, &Contents::epicShards}) {
                sum.*amount += contents.*amount;
            }
            sum.vehicles.insert(sum.vehicles.end(), contents.vehicles.begin(), contents.vehicles.end());
        }
        return sum;
    }

    // Checks one roll, and through the recursion the items nested in it. isSubRoll tells the two
    // depths apart.
    void CheckRoll(const std::vector<LootBoxRollItemRef>& items, LootBoxType box, bool isSubRoll) {
        int sum = 0;
        for (const auto& item : items) {
            Require(item.Weight >= 0, "loot-box", "{0} has a roll with a negative weight", box);
            // A negative weight counts as 0 here, so it cannot cancel another: 5 and -5 make 5,
            // and only the negative weight is reported.
            sum += std::max(item.Weight, 0);
            if (const auto* currency = std::get_if<CurrencyLootBoxRollItem>(&item.RollItem)) {
                Require(currency->Currency == UserSoftCurrencies::Gem || currency->Currency == UserSoftCurrencies::Coin ||
                            currency->Currency == UserSoftCurrencies::Star,
                        "loot-box", "{0} can hold {1}, which no wallet keeps", box, currency->Currency);
            } else if (const auto* multi = std::get_if<MultiRollItem>(&item.RollItem)) {
                Require(!isSubRoll, "loot-box", "{0} has a MultiRollItem inside a MultiRollItem", box);
                // Goes down one level and no further: a MultiRollItem inside another is reported
                // but not opened.
                if (!isSubRoll) CheckRoll(multi->SubRolls, box, true);
            }
        }
        // Holds for nested items too. An empty list has the sum 0 and is reported here as well.
        Require(sum > 0, "loot-box", "{0} has a roll that can draw nothing", box);
    }

    // For boxes that something else names. The reason completes the message, so it must read on
    // after "but".
    void RequireBox(LootBoxType type, const char* reason) {
        Require(_config.lootBoxConfig.GetLootBox(type), "loot-box", "{0} has no design, but {1}", type, reason);
    }

    void CheckLootBoxes() {
        const auto& boxes = _config.lootBoxConfig;
        std::set<LootBoxType> types;
        for (const auto& box : boxes.LootBoxes) {
            // insert says in its second value whether the type was new, so the repeated entry is
            // the one reported.
            Require(types.insert(box.LootBoxType).second, "loot-box", "{0} stands here twice", box.LootBoxType);
            for (const auto& roll : box.Rolls) CheckRoll(roll.Roll->Items, box.LootBoxType, false);
            Require(!box.Rolls.empty(), "loot-box", "{0} is empty", box.LootBoxType);
        }
        Require(boxes.FreeBoxIntervalHours > 0, "loot-box", "FreeBoxIntervalHours must be at least 1");
        Require(!boxes.LootBoxRewardCycle.empty(), "loot-box", "LootBoxRewardCycle is empty, but stars buy its boxes");
        // These boxes are asked for by type, whether or not the reward cycle names them.
        RequireBox(LootBoxType::TutorialBox, "the first delivery gives it");
        for (const auto type : {LootBoxType::TutorialBox2, LootBoxType::NewCommonBox, LootBoxType::GoldBox}) RequireBox(type, "it lies on the map");
        RequireBox(LootBoxType::NewFreeBox, "the ladder of films gives it");
        for (const auto type : boxes.LootBoxRewardCycle) {
            RequireBox(type, "LootBoxRewardCycle names it");
            // The guaranteed box need not stand in the cycle itself, so it is asked for only when
            // the cycle has the epic box that it takes turns with.
            if (type == LootBoxType::NewEpicBox) RequireBox(LootBoxType::GuaranteeEpicBox, "every second epic box of the cycle is one");
        }
    }

    // The shop

    void CheckShop() {
        // Goes through the products twice: the first pass collects the items, so that the list of
        // needed ones can be checked afterwards; the second looks at rules for special products.
        const auto& shop = _config.shopConfig;
        std::set<ShopItems> items;
        for (const auto& product : shop.AllProducts) {
            const auto item = product.Item;
            Require(items.insert(item).second, "shop", "{0} stands here twice", item);
            // Relies on Offer1 to Offer10 standing together in the enumeration. A value put
            // between them would be refused as well.
            Require(item != ShopItems::Unknown && (item < ShopItems::Offer1 || item > ShopItems::Offer10), "shop", "{0} has no name to be shown", item);
            Require(Engine::IsDefined(product.PayType), "shop", "{0} needs a PayType", item);
            // Read "not this, or that" as "if this, then that": only a product paid in gems needs
            // a GemPrice. Other rules of this class are written the same way.
            Require(product.PayType != ShopPayType::Gem || product.GemPrice > 0, "shop", "{0} needs a GemPrice", item);
            for (const auto& bundle : product.LootBoxBundle) CheckShownContents(item, bundle);
        }
        // Items that the screens ask for by name. A screen that starts to show another fixed
        // product needs it added here.
        for (const auto item : {ShopItems::CoinPack1, ShopItems::NewGemPack1, ShopItems::VipPass, ShopItems::FreeBox, ShopItems::ExclusiveGarageHalloween,
                                ShopItems::ExclusiveGarageChristmas, ShopItems::ExclusiveGarageEgypt, ShopItems::ExclusiveGarageTurkey,
                                ShopItems::ExclusiveGarageUnitedKingdom, ShopItems::ExclusiveGarageUnitedStates, ShopItems::StarterPackModal1,
                                ShopItems::StarterPackModal2, ShopItems::StarterPackModal3}) {
            Require(items.contains(item), "shop", "{0} is missing, but screens show it", item);
        }
        for (const auto& product : shop.AllProducts) {
            if (product.Item == ShopItems::FreeBox) {
                Require(product.PayType == ShopPayType::Ads && product.Category == ProductCategory::LootBoxes, "shop",
                        "FreeBox must be one of the LootBoxes and cost an advertisement");
            }
            if (ShopConfig::GetStarterPackIndex(product.Item)) {
                // The test for an empty bundle must come first, since front may not be called on
                // an empty list.
                Require(!product.LootBoxBundle.empty() && !product.LootBoxBundle.front().Vehicles.empty(), "shop",
                        "{0} needs a vehicle in its first loot box: the offer shows it", product.Item);
            }
        }
        CheckPrices();
    }

    /// In coins, as the game changes them into gems. A van counts as the cheapest one of the hall.
    double WorthOf(const ShopProduct& product) const {
        // Adds up currencies, shards and loot boxes. Boosters are not counted; products that cost
        // gems are not allowed to have them anyway.
        const auto& shop = _config.shopConfig;
        const auto shards = [&](Rarity rarity, int amount) { return amount * _config.cosmeticConfig.GetShardWorth(rarity); };
        double worth = 0;
        // Every currency but gems counts as one coin a piece: 100 coins and 3 gems are worth 100 +
        // 3 * 20 = 160.
        for (const auto& currency : product.CurrencyBundle) worth += currency.Amount * (currency.CurrencyType == UserSoftCurrencies::Gem ? coinsPerGem : 1);
        for (const auto& bundle : product.ShardItemsBundle) worth += shards(bundle.Rarity, bundle.Amount);
        for (const auto& box : product.LootBoxBundle) {
            // Uses the contents that the shop shows, which CheckShownContents compares with the
            // real box. Two boxes of 100 coins and 5 gems each are worth 2 * (100 + 20 * 5) = 400,
            // before shards and vehicles.
            worth += box.Amount * (box.CoinAmount + coinsPerGem * box.GemAmount + shards(Rarity::Common, box.CommonShardAmount) +
                                   shards(Rarity::Rare, box.RareShardAmount) + shards(Rarity::Epic, box.EpicShardAmount));
            worth += static_cast<double>(box.Vehicles.size()) * coinsPerGem * shop.GetProduct(ShopItems::ExclusiveGarageUnitedKingdom).GemPrice;
        }
        return worth;
    }

    /// Offers keep their word.
    void CheckPrices() {
        // Finds first how many coins' worth the best box gives for one gem, then holds each
        // discounted offer with loot boxes against it.
        const auto& shop = _config.shopConfig;
        double bestBox = 0;  // what a gem brings at least
        for (const auto* box : shop.GetProducts(ProductCategory::LootBoxes)) {
            // A box worth 600 coins for 20 gems gives 30 for a gem. If no box costs gems, this
            // stays 0 and the comparison with it below has no effect.
            if (box->PayType == ShopPayType::Gem) bestBox = std::max(bestBox, WorthOf(*box) / box->GemPrice);
        }
        for (const auto& product : shop.AllProducts) {
            const auto item = product.Item;
            Require(product.Category != ProductCategory::Gems || product.PayType == ShopPayType::Ads, "shop", "{0} must cost a film: gems for gems lead in a circle", item);
            // The rules from here on are about gem prices, so products paid for in another way are
            // done.
            if (product.PayType != ShopPayType::Gem) continue;
            Require(product.BoosterBundle.empty(), "shop", "{0} costs gems, but boosters are gone after the next run", item);
            // Only a product with both a discount and loot boxes counts as an offer that has to
            // prove its worth.
            if (product.DiscountPercent == 0 || product.LootBoxBundle.empty()) continue;
            const double worth = WorthOf(product);
            // The price before the discount must be covered too: an offer that would cost 100 gems
            // without it must hold at least 2000 coins' worth.
            Require(product.UndiscountedGemPrice() * coinsPerGem <= worth, "shop", "{0} is not worth the {1} gems that it would cost without its discount, only {2:0}", item,
                    product.UndiscountedGemPrice(), worth / coinsPerGem);
            // The second test takes the price really paid: 2400 coins' worth for 60 gems gives 40
            // for a gem, which beats a box that gives 30.
            Require(worth / product.GemPrice >= bestBox, "shop", "{0} gives less for a gem than a box at its usual price", item);
        }
    }

    // Equality is asked for, so showing less than the box holds is a mistake just like showing
    // more. The message gives the real contents, which are the numbers to put into the shop table.
    void CheckShownContents(ShopItems item, const ShopBundleLootBoxItem& shown) {
        RequireBox(shown.LootBoxType, "the shop sells it");
        const auto* box = _config.lootBoxConfig.GetLootBox(shown.LootBoxType);
        // RequireBox has already reported the missing box, and there is nothing to compare with.
        if (!box) return;
        const auto held = ContentsOf(*box);
        const Contents promised{shown.CoinAmount, shown.GemAmount, shown.CommonShardAmount, shown.RareShardAmount, shown.EpicShardAmount, shown.Vehicles};
        Require(held == promised, "shop",
                "{0} does not show what a {1} holds at least: {2} coins, {3} gems, {4} common, {5} rare and {6} epic shards, {7} vehicles", item,
                shown.LootBoxType, held.coins, held.gems, held.commonShards, held.rareShards, held.epicShards, held.vehicles.size());
    }

    // Levels and what they name

    void CheckLevels() {
        // Follows the names in each level to the tables for courses, stacks and characters, so a
        // misspelt one is found here and not when the level is played.
        const auto& levels = _config.levelConfig;
        Require(levels.LevelsCount() >= 31, "level", "there are {0} levels, but the third depot opens only with the 31st", levels.LevelsCount());
        // Kept outside the loop over the chapters, because a WorkOrderID must be unique in the
        // whole campaign.
        std::set<int> workOrders;
        for (const auto& chapter : levels.Chapters) {
            int rewards = 0;
            for (std::size_t place = 0; place < chapter.Levels.size(); ++place) {
                const auto& level = chapter.Levels[place];
                // Places count from 0 in the code and from 1 in the message, so the first level is
                // called level 1.
                const auto name = Format("level {0} of chapter {1}", place + 1, chapter.ChapterNumber);
                Require(workOrders.insert(level.WorkOrderID).second, "level", "{0} has the WorkOrderID of another level", name);
                Require(std::ranges::any_of(_config.mapDataConfig.Maps, [&](const auto& map) { return map->id == level.MapID; }), "level",
                        "{0}: there is no course \"{1}\"", name, level.MapID);
                Require(_config.stackConfig.GetStackByID(level.StackID), "level", "{0}: there is no stack \"{1}\"", name, level.StackID);
                Require(std::ranges::count(_config.characterConfig.Characters, level.CharacterName, &CharacterData::Name) > 0, "level",
                        "{0}: nobody is called \"{1}\"", name, level.CharacterName);
                if (level.HasReward) {
                    ++rewards;
                    // place 2 is the third level; a reward on the first or second is refused.
                    Require(place >= 2, "level", "{0} cannot have a reward: the map has room for the box from the third level on", name);
                }
            }
            Require(rewards <= 1, "level", "chapter {0} has {1} levels with a reward; the map shows one box", chapter.ChapterNumber, rewards);
        }
        std::set<std::string> names;
        for (const auto& character : _config.characterConfig.Characters) {
            // An empty name is caught before insert, so it never enters the set. A repeated name
            // is reported at its second row.
            Require(!character.Name.empty() && names.insert(character.Name).second, "character", "the name \"{0}\" is empty or there twice", character.Name);
            Require(character.Sprite && character.HouseSprite, "character", "{0} needs a Sprite and a HouseSprite", character.Name);
        }
    }

    void CheckStacks() {
        std::set<std::string> ids;
        for (const auto& stack : _config.stackConfig.Stacks) {
            Require(ids.insert(stack.id).second, "stack", "\"{0}\" stands here twice", stack.id);
            Require(!stack.packages.empty(), "stack", "\"{0}\" has no parcels", stack.id);
            // The two lists follow different rules: stiffness may have entries to spare, break
            // force may not. Three parcels accept three or four values of jointStiffness, but
            // exactly three of jointBreakForce.
            Require(stack.jointStiffness.size() >= stack.packages.size(), "stack", "\"{0}\" has fewer joints in jointStiffness than parcels", stack.id);
            Require(stack.jointBreakForce.size() == stack.packages.size(), "stack", "\"{0}\" needs a jointBreakForce for each parcel", stack.id);
        }
    }

    void CheckCarParts() {
        // The upgrade table must have the same ten levels as the four tables of parts.
        RequireTenLevels(_config.carPartsConfig.EngineDatas, "car-parts");
        RequireTenLevels(_config.carPartsConfig.GripDatas, "car-parts");
        RequireTenLevels(_config.carPartsConfig.SuspensionDatas, "car-parts");
        RequireTenLevels(_config.carPartsConfig.HandlingDatas, "car-parts");
        RequireTenLevels(_config.upgradeConfig.CarUpgradeDatas, "upgrade");
    }

    // Boosters and what offers them

    void CheckBoosters() {
        const auto& boosters = _config.boosterConfig.BoosterDesigns;
        RequireEachOnce<Shared::BoosterType>(boosters, &BoosterDesign::BoosterType, "booster");
        // The checks below need a full table: min_element must not be dereferenced on an empty
        // list, and the slot machine pairs its sets with the boosters by place.
        if (boosters.size() != EnumValues<Shared::BoosterType>().size()) return;
        // Of several boosters with the same lowest UnlockLevel, min_element takes the first row,
        // so a tie is accepted only if MonsterMini stands before the others.
        Require(std::ranges::min_element(boosters, {}, &BoosterDesign::UnlockLevel)->BoosterType == Shared::BoosterType::MonsterMini, "booster",
                "MonsterMini must be unlocked first: the lesson on boosters gives one");
        Require(_config.boosterShopConfig.CountDownTime > 0, "booster-shop", "without a CountDownTime the shop closes at once");
        CheckSlotMachine();
    }

    void CheckSlotMachine() {
        // Sorted in a copy, as the configuration must keep its order. The first set then belongs
        // to the booster unlocked first, the second to the next, and so on.
        std::vector<BoosterDesign> boosters = _config.boosterConfig.BoosterDesigns;
        std::ranges::sort(boosters, {}, &BoosterDesign::UnlockLevel);
        const auto& sets = _config.slotMachineRewardConfig.Items;
        Require(sets.size() >= boosters.size(), "slot-machine-reward", "there must be a set for each of the {0} boosters", boosters.size());
        // Stops at the shorter list. Sets beyond the number of boosters are allowed, but not
        // looked at.
        for (std::size_t place = 0; place < std::min(sets.size(), boosters.size()); ++place) {
            Require(!sets[place].Items.empty(), "slot-machine-reward", "set {0} is empty", place + 1);
            for (const auto& slot : sets[place].Items) {
                Require(!slot.SlotMachineRewardType.empty(), "slot-machine-reward", "set {0} has a slot without a reward", place + 1);
                // A set may offer only boosters unlocked up to its own place: the second set may
                // have the first two, and any later one in it is a mistake.
                for (std::size_t later = place + 1; later < boosters.size(); ++later) {
                    // The two enumerations are matched by the names of their values, so each
                    // booster needs a namesake among the slot machine's rewards: the result is
                    // dereferenced without a test.
                    const auto type = Engine::EnumFromName<SlotMachineRewardType>(Engine::EnumName(boosters[later].BoosterType));
                    Require(std::ranges::find(slot.SlotMachineRewardType, *type) == slot.SlotMachineRewardType.end(), "slot-machine-reward",
                            "set {0} offers {1} before it is unlocked", place + 1, *type);
                }
            }
        }
    }

    // Rewards

    void CheckRewards() {
        CheckDailyRewards();
        CheckRoutes();
        CheckPrizeWheel();

        const auto& steps = _config.ladderConfig.RewardItems;
        Require(steps.size() == 4, "ladder", "there must be four steps");
        // Require does not stop the run, so the size is tested again before the steps are taken by
        // index.
        if (steps.size() == 4) {
            const auto isCurrency = [](const LadderRewardItem& step) { return step.RewardType == LadderRewardType::Gem || step.RewardType == LadderRewardType::Coin; };
            Require(isCurrency(steps[0]) && isCurrency(steps[1]) && steps[2].RewardType == LadderRewardType::FreeBox &&
                        steps[3].RewardType == LadderRewardType::EpicShard,
                    "ladder", "the steps must be twice Gem or Coin, then FreeBox, then EpicShard");
        }

        // Places count from 1, and the last one that the rules list is included.
        for (int position = 1; position <= EndlessRewardConfig::PlacesInRules; ++position) {
            Require(_config.endlessRewardConfig.GetCoins(position) > 0, "endless-reward", "place {0} must pay coins", position);
        }
    }

    void CheckDailyRewards() {
        const auto& days = _config.dailyRewardConfig.DailyRewards;
        Require(days.size() == 7, "daily-reward", "there must be seven days");
        for (std::size_t place = 0; place < days.size(); ++place) {
            const auto& day = days[place];
            // The first entry must be day 1, the second day 2. Together with the size above this
            // rules out gaps and repeats.
            Require(day.Day == static_cast<int>(place) + 1, "daily-reward", "entry {0} is not day {0}", place + 1);
            Require(!day.CurrencyRewards.empty(), "daily-reward", "day {0} needs coins or gems: its tile shows them", day.Day);
            // Asks for falling values of the enumeration, which is how coins come before gems.
            // Changing the order of UserSoftCurrencies would turn this rule around.
            Require(std::ranges::is_sorted(day.CurrencyRewards, std::greater(), &CurrencyReward::Currency), "daily-reward",
                    "day {0} must list coins before gems", day.Day);
            for (const auto type : day.LootBoxRewards) RequireBox(type, "a daily reward names it");
        }
    }

    void CheckRoutes() {
        const auto& routes = _config.routeRewardConfig;
        Require(routes.FreeRoute.size() == 30 && routes.VipRoute.size() == 30, "route-reward", "FreeRoute and VipRoute need 30 steps each");
        for (const auto* route : {&routes.FreeRoute, &routes.VipRoute}) {
            for (const auto& step : *route) {
                // Compares by place in the enumeration: a new reward meant for these two routes
                // must be declared before Depot1, or it is refused here.
                Require(step.rewardType < RouteRewardType::Depot1, "route-reward", "depots have a route of their own");
                // lootBoxReward has a meaning only for this type of step, so it is not looked at
                // for others.
                if (step.rewardType == RouteRewardType::LootBox) RequireBox(step.lootBoxReward, "a reward route names it");
            }
        }
        // One comparison of whole lists covers the number of depots, their kinds and their order.
        std::vector<RouteRewardType> depots;
        for (const auto& step : routes.DepotRewards) depots.push_back(step.rewardType);
        Require(depots == std::vector{RouteRewardType::Depot1, RouteRewardType::Depot2, RouteRewardType::Depot3}, "route-reward",
                "DepotRewards must be the three depots in their order");
    }

    void CheckPrizeWheel() {
        using enum LuckyBrambleRewardType;
        constexpr std::array types{Coin, CommonShard, Gem, Coin, Coin, RareShard, Gem, CommonShard};  // as the wheel is painted
        const auto& items = _config.luckyBrambleConfig.RewardItems;
        Require(items.size() == types.size(), "lucky-bramble", "the wheel has {0} segments", types.size());
        // The loop and the comparisons at the end take the segments by index, so a wheel of
        // another size is not looked at further.
        if (items.size() != types.size()) return;
        int sum = 0;
        for (std::size_t place = 0; place < types.size(); ++place) {
            const auto& item = items[place];
            // Items are numbered from 1, so the segment at index 0 must be Item1. A changed order
            // would make the wheel show something else than it gives.
            Require(static_cast<int>(item.Item) == static_cast<int>(place) + 1 && item.RewardType == types[place], "lucky-bramble",
                    "segment {0} must be Item{0} and give {1}", place + 1, types[place]);
            if (types[place] == CommonShard || types[place] == RareShard) {
                Require(item.Amount == 1, "lucky-bramble", "segment {0} always gives one shard", place + 1);
            }
            Require(item.Percentage >= 0, "lucky-bramble", "segment {0} has a negative chance", place + 1);
            sum += item.Percentage;
        }
        // The chances need not add up to 100: only the sum must be above 0, and single segments
        // may have 0.
        Require(sum > 0, "lucky-bramble", "no segment can win");
        // The three coin segments have the indexes 0, 3 and 4. Amounts of 50, 200 and 100 there
        // pass, since 50 < 100 < 200; equal amounts do not.
        Require(items[0].Amount < items[4].Amount && items[4].Amount < items[3].Amount, "lucky-bramble", "coins must grow from Item1 over Item5 to Item4");
        Require(items[2].Amount < items[6].Amount, "lucky-bramble", "Item7 must give more gems than Item3");
    }

    // The rest

    void CheckReviveStages(GameMode mode) {
        // With at most 3 revives, the stages 1, 2 and 3 must each be there once. Stages above the
        // limit are not looked at, and a limit of 0 needs none.
        const auto& stages = _config.reviveConfig.GetReviveStages(mode);
        for (int number = 1; number <= _config.reviveConfig.GetMaxRevives(mode); ++number) {
            Require(std::ranges::count(stages, number, &ReviveStageConfig::ReviveNumber) == 1, "revive", "{0} needs one stage with the ReviveNumber {1}", mode,
                    number);
        }
    }

    void CheckDrivers() {
        const auto& config = _config.driverConfig;
        // The first half also keeps BestDistance above 0. Equal distances are allowed.
        Require(config.WorstDistance > 0 && config.WorstDistance <= config.BestDistance, "driver", "WorstDistance must lie between 1 and BestDistance");
        for (const auto& driver : config.Drivers) {
            // Each driver is counted against the whole list and finds at least itself, so two of
            // the same name give two messages.
            Require(std::ranges::count(config.Drivers, driver.Name, &PostDriver::Name) == 1, "driver", "there is more than one {0}", driver.Name);
            Require(!driver.Days.empty(), "driver", "{0} needs Days on which to drive", driver.Name);
            Require(driver.Hour >= 0 && driver.Hour <= 22, "driver", "the Hour of {0} must lie between 0 and 22", driver.Name);
        }
    }

    void CheckRest() {
        CheckReviveStages(GameMode::Campaign);
        CheckReviveStages(GameMode::Challenge);
        const auto& loop = _config.coreLoopConfig;
        // Compares two tables, so a change of FirstSessionLevelCount in core-loop.json can bring
        // up a mistake that is reported for the challenge table.
        Require(_config.challengeConfig.RequiredLevel >= loop.FirstSessionLevelCount, "challenge",
                "RequiredLevel must not be below the FirstSessionLevelCount of core-loop.json: an open challenge would hide the first lessons");
        // Both limits are allowed. A value that is not a number fails the comparisons and is
        // reported too.
        const auto requireShare = [this](const char* table, float value, float least, const char* name) {
            Require(value >= least && value <= 1, table, "{0} must lie between {1} and 1", name, least);
        };
        requireShare("core-loop", loop.LoseDistanceRewardShare, 0, "LoseDistanceRewardShare");
        requireShare("core-loop", loop.BestRunMarkerMinProgress, 0, "BestRunMarkerMinProgress");
        requireShare("core-loop", loop.UpgradeHintCloseRatio, 0, "UpgradeHintCloseRatio");
        // The only share here with a lower limit above 0: a time scale of 0 is refused.
        requireShare("core-loop", loop.AirLessonTimeScale, 0.05f, "AirLessonTimeScale");
        const auto& balance = _config.gameBalanceConfig;
        requireShare("game-balance", balance.LostBoxChallengeSpawnChancePercentage, 0, "LostBoxChallengeSpawnChancePercentage");
        requireShare("game-balance", balance.LootboxModifiedWeightingStrength, 0, "LootboxModifiedWeightingStrength");
    }

    // The rate at which worth and prices are compared: 3 gems count as 60 coins. It must stay the
    // same as the game's own rate, or the price checks judge by the wrong measure.
    static constexpr int coinsPerGem = 20;

    const GameDesignStartupConfig& _config;
    // Filled by Require alone, and handed over to the caller at the end of the run.
    std::vector<std::string> _mistakes;
};

}  // namespace

// The checker lives only for this call, and its list is moved into the result. An empty list means
// that every rule held.
std::vector<std::string> FindMistakes(const GameDesignStartupConfig& config) { return DesignRules(config).FindMistakes(); }

}  // namespace Larkspur::Presentation::GameDesign
