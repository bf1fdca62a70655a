/*
 * Fills in what comes along with the game without advertisements and passes the player's decision
 * on. Confirming reports the press and then answers with OnConfirm, while the close button goes
 * through Close, which reports before the base class closes the dialog.
 */
#include "Presentation/UI/Shop/AdsRemovalModal.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"

namespace Larkspur::Presentation::UI {

using InterfaceAdapter::AnalyticsController;
namespace AdsRemovalEvents = Core::AnalyticsConstants::RemoveAdsScreen;

void AdsRemovalModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    confirmButton->onClick.Subscribe(*this, [this] {
        GetController<AnalyticsController>()->NewDesignEvent(AdsRemovalEvents::BuyButtonPress());
        // The config is looked up at the press, so this one subscription also serves a config that
        // is set later.
        Answer(_modalConfig->OnConfirm);
    });
}

void AdsRemovalModal::UpdateModal(const AdsRemovalModalConfig& config) {
    const auto& texts = Engine::Texts::Get();
    gemText->SetText(texts("ads_removal_gems", config.GemsText));
    coinText->SetText(texts("ads_removal_coins", config.CoinsText));
}

// The report sits here and not in the click handler, so other callers of Close are counted as
// well.
void AdsRemovalModal::Close() {
    GetController<AnalyticsController>()->NewDesignEvent(AdsRemovalEvents::XButtonPress());
    Modal::Close();
}

void AdsRemovalModal::OnShow() { GetController<AnalyticsController>()->NewDesignEvent(AdsRemovalEvents::ShowScreen()); }

}  // namespace Larkspur::Presentation::UI
