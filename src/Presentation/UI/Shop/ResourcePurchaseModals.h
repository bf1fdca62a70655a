/*
 * Declares two dialogs around a purchase, each with a config that names the product by its id.
 * Whoever opens a dialog fills the config; UpdateModal then looks up the picture in the shop
 * style.
 */
#pragma once
#include "Application/Rewards/CosmeticGifts.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

struct ResourcePurchaseConfirmationModalConfig : DynamicModalConfig {
    Core::ShopItems ShopItem = Core::ShopItems::Unknown;
};

struct ResourcePurchasedModalConfig : MessageModalConfig {
    Core::ShopItems ShopItem = Core::ShopItems::Unknown;
    std::map<Application::CosmeticItem, int> Shards;  // which things got them
};

/// Asks before something is bought.
class ResourcePurchaseConfirmationModal : public DynamicModal<ResourcePurchaseConfirmationModalConfig> {
public:
    Engine::Ref<Engine::Image> itemImage;
    DESCRIBE_DERIVED(ResourcePurchaseConfirmationModal, DynamicModal, itemImage)

protected:
    void UpdateModal(const ResourcePurchaseConfirmationModalConfig& config) override;
};

/// Shows what has come in.
class ResourcePurchasedModal : public BaseModal<ResourcePurchasedModalConfig> {
public:
    Engine::Ref<Engine::Image> itemImage;
    Engine::Ref<Engine::SceneObject> message;  // the pill with the words
    // Parent of the shard tiles. It is emptied on each update, so other children placed under it
    // are lost.
    Engine::Ref<Engine::SceneObject> shards;
    // Needs an Image on its root, and below it the picture and the count in fixed order.
    Engine::Asset<Engine::Template> shardTemplate;
    DESCRIBE_DERIVED(ResourcePurchasedModal, BaseModal, itemImage, message, shards, shardTemplate)

protected:
    void UpdateModal(const ResourcePurchasedModalConfig& config) override;
};

}  // namespace Larkspur::Presentation::UI
