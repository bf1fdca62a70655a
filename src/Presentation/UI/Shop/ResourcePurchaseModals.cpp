/*
 * Fills the dialogs before and after a purchase. Both take the product's picture from the shop
 * style, and the second also lists the shards that came in, one tile per cosmetic.
 */
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"

#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

void ResourcePurchaseConfirmationModal::UpdateModal(const ResourcePurchaseConfirmationModalConfig& config) {
    DynamicModal::UpdateModal(config);
    itemImage->sprite = Style<ShopStyle>().GetProductStyle(config.ShopItem).Sprite;
}

void ResourcePurchasedModal::UpdateModal(const ResourcePurchasedModalConfig& config) {
    BaseModal::UpdateModal(config);
    itemImage->sprite = Style<ShopStyle>().GetProductStyle(config.ShopItem).Sprite;
    // The pill is hidden when there are no words. Tiles of an earlier config are destroyed next,
    // or they would pile up.
    message->SetActive(!config.Message.empty());

    while (!shards->Children().empty()) shards->Children().front()->DestroyNow();
    shards->SetActive(!config.Shards.empty());
    const auto& catalogue = GameDesignConfig().CosmeticConfig;
    for (const auto& [cosmetic, count] : config.Shards) {
        auto& tile = Engine::Instantiate(*shardTemplate, &*shards);
        // The item is a variant, so the catalogue needs GetIcon and GetRarity for each kind in it,
        // with matching result types.
        const auto [picture, rarity] = std::visit([&](auto item) { return std::pair(catalogue.GetIcon(item), catalogue.GetRarity(item)); }, cosmetic);
        tile.GetComponent<Engine::Image>()->sprite = Style<CosmeticStyle>().GetRarityBackground(rarity);
        // The template must keep this order: the picture first, then a child whose own first child
        // is the count's text.
        tile.Children()[0]->GetComponent<Engine::Image>()->sprite = picture;
        tile.Children()[1]->Children()[0]->GetComponent<Engine::Text>()->SetText(Engine::Format("x{0}", count));
    }
}

}  // namespace Larkspur::Presentation::UI
