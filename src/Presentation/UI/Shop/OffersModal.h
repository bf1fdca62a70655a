/*
 * Declares the modal for a single offer and the config that picks the product. The config adds
 * only the product's id; price, discount and contents are looked up in the shop configuration
 * whenever the modal is updated.
 */
#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Presentation/UI/Shop/PriceButton.h"
#include "Presentation/UI/Shop/ProductContents.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

struct OffersModalConfig : Common::ModalConfig {
    Core::ShopItems OfferItem = Core::ShopItems::Unknown;
};

/// A bundle with an exclusive van. It goes when it was bought.
class OffersModal : public Common::Modal<OffersModalConfig> {
public:
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<PriceButton> buyButton;
    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::Text> titleText, discountText, carModel;
    Engine::Ref<Engine::SceneObject> popularTag, discountTag;
    Engine::Ref<Engine::Image> skinImage, topperImage, wheelImage, trailImage;
    Engine::Ref<ProductContentsDisplay> itemValues;  // all but the van
    DESCRIBE_DERIVED(OffersModal, IModal, closeButton, buyButton, uiVehicle, titleText, discountText, carModel, popularTag, discountTag, skinImage, topperImage,
                     wheelImage, trailImage, itemValues)

    void Close() override;

protected:
    void OnInitialize() override;
    // Fills the texts, tags and price first, and ends with ShowVehicle if a box holds a vehicle.
    void UpdateModal(const OffersModalConfig& modalConfig) override;

private:
    void ShowVehicle(Shared::ExclusiveGarageVehicles vehicle);
    // Hides the modal only if the purchase succeeded and the same offer is still set.
    Engine::Task<> BuyOffer();
    /// Starter packs have events of their own.
    void Report(Core::AnalyticsConstants::EventPath (*event)(int packIndex)) const;

    // Held by BuyOffer while it runs; the buy button is ignored meanwhile.
    bool _isBuying = false;
};

}  // namespace Larkspur::Presentation::UI
