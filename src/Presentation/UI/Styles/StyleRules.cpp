/*
 * Checks the authored styles in two ways. ReadStyle finds the style type that a file name belongs
 * to, reads it and refuses repeated keys. FindStyleMistakes holds the styles against the design
 * tables and enums and collects a line for each gap instead of stopping at the first. Both get
 * their data through Style, so a file is read successfully once and then shared, and a damaged one
 * can throw from either.
 */
#include "Presentation/UI/Styles/StyleRules.h"

#include <map>

#include "Engine/Data/Repetitions.h"
#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"
#include "Presentation/UI/Styles/ModalButtonStyle.h"
#include "Presentation/UI/Styles/PictureStyles.h"
#include "Presentation/UI/Styles/RewardStyles.h"
#include "Presentation/UI/Styles/ShopStyle.h"
#include "Presentation/UI/Styles/UnlockablesStyle.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Core;
using Engine::EnumValues;

// The fold over || stops at the first type whose File equals the name, so only that style is read.
// For ladder, the types before LadderStyle compare false, and those after it are not looked at.
// The comma drops the result of RefuseRepetitions and makes a match count as true; a repetition
// leaves as an exception, not as false.
template <class... TStyles>
bool ReadIfIts(const std::string& file) {
    return ((file == TStyles::File && (Engine::RefuseRepetitions(Style<TStyles>(), "assets/styles/" + file + ".json"), true)) || ...);
}

/// Collects what has no entry.
class StyleRules {
public:
    // Keeps only a reference, so the design has to outlive this object. FindStyleMistakes uses a
    // temporary that ends within the call.
    explicit StyleRules(const GameDesignConfig& design) : _design(design) {}

    // An object serves for one call, as the collected list is moved out at the end.
    std::vector<std::string> FindMistakes() {
        CheckItems();
        CheckRewards();
        CheckShop();
        RequireAll(Style<CharacterStyle>().CharacterSpriteDataArray, &CharacterStyle::CharacterSpriteData::CharacterType, EnumValues<CharacterType>(), CharacterStyle::File);
        RequireAll(Style<DeliverablePackageStyle>().PackageStylePairs, &DeliverablePackageStyle::PackageStylePair::deliveryPackageType, EnumValues<Shared::PackageType>(),
                   DeliverablePackageStyle::File);
        RequireAll(Style<ModalButtonStyle>().OverlayConfigs, &ModalButtonStyle::OverlayButtonStyleConfig::Style, EnumValues<ButtonStyle>(), ModalButtonStyle::File);
        // A plain return would copy the list, because _mistakes is a member and not a local
        // variable.
        return std::move(_mistakes);
    }

private:
    // Notes a gap and carries on, so one run shows them all. The file is the bare name: ladder
    // becomes assets/styles/ladder.json in the message.
    template <class TItem, class TKey>
    void Require(const std::vector<TItem>& items, TKey TItem::*keyOf, const TKey& key, const char* file) {
        if (!FindEntry(items, keyOf, key)) _mistakes.push_back(Engine::Format("assets/styles/{0}.json: there is no entry for {1}", file, key));
    }
    // A braced list such as {Gem, Coin, Star} takes no part in the deduction of TKey, which then
    // comes from the member pointer alone.
    template <class TItem, class TKey>
    void RequireAll(const std::vector<TItem>& items, TKey TItem::*keyOf, const std::vector<TKey>& keys, const char* file) {
        for (const auto& key : keys) Require(items, keyOf, key, file);
    }

    // Boosters and car features are demanded for every value of their enums; boxes, vehicles and
    // rarities only as far as the design tables use them. A rarity that no set has needs no entry.
    void CheckItems() {
        using enum UserSoftCurrencies;  // those that the wallet knows
        RequireAll(Style<CurrencyStyle>().Items, &CurrencyStyle::Item::Currency, {Gem, Coin, Star}, CurrencyStyle::File);
        RequireAll(Style<BoosterStyle>().Items, &BoosterStyle::Item::ItemType, EnumValues<Shared::BoosterType>(), BoosterStyle::File);
        // The shop's list is made of BoosterStyle items, hence the member pointer from the other
        // style.
        RequireAll(Style<BoosterShopStyle>().Items, &BoosterStyle::Item::ItemType, EnumValues<Shared::BoosterType>(), BoosterShopStyle::File);
        RequireAll(Style<CarPartStyle>().Items, &CarPartStyle::CarPartStyleData::CarFeature, EnumValues<CarFeature>(), CarPartStyle::File);
        for (const auto& box : _design.LootBoxConfig.LootBoxes) {
            Require(Style<LootBoxStyle>().Items, &LootBoxStyle::LootBoxStyleItem::LootBoxType, box.LootBoxType, LootBoxStyle::File);
        }
        for (const auto& exclusive : _design.CosmeticConfig.Exclusives) {
            Require(Style<ExclusiveVehicleStyle>().Items, &ExclusiveVehicleStyle::Item::Vehicle, exclusive.Vehicle, ExclusiveVehicleStyle::File);
        }
        // The parameter is auto so that lists of different set types fit, as long as each set has
        // a Rarity. A missing rarity is noted once for each set that has it: three such sets give
        // three equal lines.
        const auto checkRarities = [&](const auto& sets) {
            for (const auto& set : sets) Require(Style<CosmeticStyle>().Rarities, &CosmeticStyle::RarityStyle::Rarity, set.Rarity, CosmeticStyle::File);
        };
        checkRarities(_design.CosmeticConfig.Skins);
        checkRarities(_design.CosmeticConfig.Toppers);
        checkRarities(_design.CosmeticConfig.Trails);
        checkRarities(_design.CosmeticConfig.Wheels);
    }

    void CheckRewards() {
        for (const auto& reward : _design.DailyRewardConfig.DailyRewards) {
            // Days count from 1 and the keys from 0, so day 7 asks for the value 6.
            Require(Style<DailyRewardStyle>().Items, &DailyRewardStyle::RewardItem::RewardItems, static_cast<RewardItems>(reward.Day - 1), DailyRewardStyle::File);
        }
        for (const auto& reward : _design.LadderConfig.RewardItems) {
            Require(Style<LadderStyle>().ProductStyles, &LadderStyle::LadderStyleItem::Item, reward.RewardType, LadderStyle::File);
        }
        for (const auto& set : _design.SlotMachineRewardConfig.Items) {
            for (const auto& item : set.Items)
                RequireAll(Style<SlotMachineRewardStyle>().Items, &SlotMachineRewardStyle::Item::RewardType, item.SlotMachineRewardType, SlotMachineRewardStyle::File);
        }
        // A delivery without stars needs its picture too, so the list starts at 0.
        RequireAll(Style<DeliveryCharacterStyle>().ProductStyles, &DeliveryCharacterStyle::DeliveryStyleItem::NumberOfStars, {0, 1, 2, 3}, DeliveryCharacterStyle::File);
        const auto& vip = Style<VipRewardsStyle>();
        // routeStateStyles is not among them, since a state may go without a sign.
        for (const auto* colours : {&vip.routeStateColors, &vip.freeRewardBackgroundColor, &vip.vipRewardBackgroundColor}) {
            RequireAll(*colours, &VipRewardsStyle::StatePair<Engine::Colour>::Key, EnumValues<RouteState>(), VipRewardsStyle::File);
        }
        CheckWheel();
    }

    /// Segments that give the same thing look the same: a table that changes must not leave a coin on a segment that gives gems.
    void CheckWheel() {
        // Holds, for each reward type, the sprite name of the first segment that gives it and has
        // an entry.
        std::map<LuckyBrambleRewardType, std::string> pictures;
        for (const auto& reward : _design.LuckyBrambleConfig.RewardItems) {
            const auto* entry = FindEntry(Style<LuckyBrambleStyle>().ProductStyles, &LuckyBrambleStyle::LuckyBrambleStyleItem::Item, reward.Item);
            Require(Style<LuckyBrambleStyle>().ProductStyles, &LuckyBrambleStyle::LuckyBrambleStyleItem::Item, reward.Item, LuckyBrambleStyle::File);
            // Require has noted the gap already, and without an entry there is no picture to
            // compare.
            if (!entry) continue;
            // try_emplace inserts only for a type not met before and otherwise leaves the first
            // name in place, so the first segment is compared with itself and passes. If three
            // segments give one type with the pictures a, a and b, only the third is noted.
            const auto& picture = pictures.try_emplace(reward.RewardType, entry->Sprite.Name()).first->second;
            if (picture != entry->Sprite.Name()) {
                _mistakes.push_back(Engine::Format("assets/styles/{0}.json: {1} gives {2}, but does not look like it", LuckyBrambleStyle::File, reward.Item, reward.RewardType));
            }
        }
    }

    void CheckShop() {
        const auto& style = Style<ShopStyle>();
        for (const auto& product : _design.ShopConfig.AllProducts) {
            // Starter packs are checked even when the shop does not show them; other hidden
            // products need no entry in the two files below.
            if (!product.IsShowOnShop && !ShopConfig::GetStarterPackIndex(product.Item)) continue;  // sold in the exclusive garage
            // The two files are checked apart, so a product that is missing from both gives two
            // lines.
            Require(style.ProductStyles, &ShopStyle::ProductStyleItem::Product, product.Item, ShopStyle::File);
            Require(Style<ShopItemImageStyle>().itemSpriteMap, &ShopItemImageStyle::ShopItemSpritePair::ShopItem, product.Item, ShopItemImageStyle::File);
        }
        using enum ProductCategory;
        RequireAll(style.CategoryStyles, &ShopStyle::CategoryStyleItem::Category, {Offers, Gems, Coins, LootBoxes}, ShopStyle::File);
    }

    const GameDesignConfig& _design;
    std::vector<std::string> _mistakes;
};

}  // namespace

void ReadStyle(const std::string& file) {
    // A new style type has to join this list, or its file ends in the DataError below. Some types,
    // such as RankStyle and UpgradeStyle, are checked for repetitions here although FindMistakes
    // looks for no gaps in them.
    const bool isRead = ReadIfIts<BoosterShopStyle, BoosterStyle, CarPartStyle, CharacterStyle, CosmeticStyle, CountryFlagStyle, CurrencyStyle, DailyRewardStyle, DeliverablePackageStyle,
                                  DeliveryCharacterStyle, ExclusiveVehicleStyle, LadderStyle, LootBoxStyle, LuckyBrambleStyle, ModalButtonStyle, RankStyle,
                                  ShopItemImageStyle, ShopStyle, SlotMachineRewardStyle, UnlockablesStyle, UpgradeStyle, VipRewardsStyle>(file);
    if (!isRead) throw Engine::DataError("assets/styles/" + file + ".json", "", "there is no such style");
}

std::vector<std::string> FindStyleMistakes(const GameDesignConfig& design) { return StyleRules(design).FindMistakes(); }

}  // namespace Larkspur::Presentation::UI
