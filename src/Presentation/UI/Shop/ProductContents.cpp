/*
 * Turns a shop product into a flat list of things to show, and draws such a list as child objects.
 * ContentsOf adds up currencies and shards from the direct bundles and the boxes, so each kind
 * makes at most one entry. ProductContentsDisplay matches its children to the list and lets each
 * child draw one entry. AmountInWords tells a currency bundle as text instead.
 */
#include "Presentation/UI/Shop/ProductContents.h"

#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace Core;
using Shared::Rarity;

std::vector<ProductContent> ContentsOf(const ShopProduct& product) {
    std::map<UserSoftCurrencies, std::int64_t> currencies;
    std::map<Rarity, std::int64_t> shards;
    std::vector<Shared::ExclusiveGarageVehicles> vans;
    // A missing kind starts at zero in the map, so repeated entries add up.
    for (const auto& currency : product.CurrencyBundle) currencies[currency.CurrencyType] += currency.Amount;
    for (const auto& bundle : product.ShardItemsBundle) shards[bundle.Rarity] += bundle.Amount;
    for (const auto& box : product.LootBoxBundle) {
        // Contents count once per box: 500 coins in the bundle and 2 boxes of 100 make 500 + 2 *
        // 100 = 700. The 64-bit count makes the products below 64-bit as well.
        const std::int64_t count = box.Amount;
        currencies[UserSoftCurrencies::Coin] += count * box.CoinAmount;
        currencies[UserSoftCurrencies::Gem] += count * box.GemAmount;
        shards[Rarity::Common] += count * box.CommonShardAmount;
        shards[Rarity::Rare] += count * box.RareShardAmount;
        shards[Rarity::Epic] += count * box.EpicShardAmount;
        vans.insert(vans.end(), box.Vehicles.begin(), box.Vehicles.end());
    }

    std::vector<ProductContent> contents;
    const auto add = [&](const Asset<Sprite>& icon, const std::string& name, const char* format, std::int64_t amount) {
        // Kinds that the product lacks stand at zero and get no entry.
        if (amount > 0) contents.push_back({icon, name, FormatForPlayer(format, amount)});
    };
    const auto& texts = Texts::Get();
    for (const auto van : vans) {
        const auto& style = Style<ExclusiveVehicleStyle>();
        contents.push_back({style.GetIcon(van), style.GetName(van).Text(), {}});
    }
    for (const auto currency : {UserSoftCurrencies::Gem, UserSoftCurrencies::Coin}) {
        add(Style<CurrencyStyle>().GetIcon(currency), texts(currency == UserSoftCurrencies::Gem ? "shop_gems" : "shop_coins"), "{0:N0}", currencies[currency]);
    }
    add("icons/shard-common", texts("common_shards"), "x{0}", shards[Rarity::Common]);
    add("icons/shard-rare", texts("rare_shards"), "x{0}", shards[Rarity::Rare]);
    add("icons/shard-epic", texts("epic_shards"), "x{0}", shards[Rarity::Epic]);
    // Boosters are not summed: two bundle entries of one type give two list entries.
    for (const auto& booster : product.BoosterBundle) {
        add(Style<BoosterStyle>().Get(booster.BoosterType).Icon, texts(Format("Booster_{0}", booster.BoosterType)), "x{0}", booster.Amount);
    }
    return contents;
}

std::string AmountInWords(const std::vector<ShopBundleCurrencyItem>& currencies) {
    std::string words;
    for (const auto& [currency, amount] : currencies) {
        const std::string term = currency == UserSoftCurrencies::Gem ? "amount_gem" : "amount_coin";
        // Only an amount of exactly 1 takes the singular term: 1 gem uses amount_gem, 30 coins use
        // amount_coins.
        words += (words.empty() ? "" : " + ") + Texts::Get()(amount == 1 ? term : term + "s", amount);
    }
    return words;
}

void ShopItemValueDisplay::UpdateUI(const ProductContent& content) {
    image->sprite = content.Icon;
    text->SetText(content.Amount);
    if (nameText) nameText->SetText(content.Name);
}

void ProductContentsDisplay::UpdateUI(const std::vector<ProductContent>& contents) {
    // Children are reused by position: with 5 children and 3 contents the last two are destroyed
    // and the first three redrawn. Each child must carry a ShopItemValueDisplay, so nothing else
    // may be placed under this object.
    auto& parent = Object();
    while (parent.Children().size() > contents.size()) parent.Children().back()->DestroyNow();
    while (parent.Children().size() < contents.size()) Instantiate(*valueTemplate, &parent);
    for (std::size_t place = 0; place < contents.size(); ++place) parent.Children()[place]->GetComponent<ShopItemValueDisplay>()->UpdateUI(contents[place]);
}

}  // namespace Larkspur::Presentation::UI
