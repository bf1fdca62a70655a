/*
 * Shows the next level of a car part and offers it for coins or for a film. The coin button
 * answers the dialog, while the film button leaves it open with its buttons disabled until
 * UpdateModal or the owner moves on. UpdateModal fills everything in from the config and enables
 * the buttons again.
 */
#include "Presentation/UI/Shop/FreeCarUpgradeModal.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"

namespace Larkspur::Presentation::UI {

namespace FreeUpgradeEvents = Core::AnalyticsConstants::FreeUpgradeModal;

namespace {

void ReportFreeUpgrade(const Core::AnalyticsConstants::EventPath& event) {
    Common::MvvmRepo::GetController<InterfaceAdapter::AnalyticsController>()->NewDesignEvent(event);
}

}  // namespace

void FreeCarUpgradeModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    upgradeWithCoinButton->button->onClick.Subscribe(*this, [this] {
        ReportFreeUpgrade(FreeUpgradeEvents::CoinButtonPress());
        Answer(_modalConfig->OnUpgradeWithCoinClicked);
    });
    upgradeWithAdButton->button->onClick.Subscribe(*this, [this] {
        ReportFreeUpgrade(FreeUpgradeEvents::AdButtonPress());
        // Comes before the callback, so a second press cannot start another film or close the
        // dialog meanwhile.
        SetResting(true);
        // Works on a copy of the callback, which stays whole even if the config is replaced during
        // the call. No callback is allowed.
        if (const auto watch = _modalConfig->OnUpgradeWithAdClicked) watch();
    });
}

void FreeCarUpgradeModal::UpdateModal(const FreeCarUpgradeModalConfig& config) {
    const auto& texts = Engine::Texts::Get();
    nameText->SetText(config.PartName);
    descriptionText->SetText(config.Descriptions);
    levelText->SetText(texts("level", config.Level));
    nextLevelText->SetText(texts("level", config.Level + 1));
    // Level counts the steps already reached. At level 2 the images 0 and 1 are done, image 2 is
    // the new one and the rest lie ahead; at level 0 the first image is the new one.
    for (int step = 0; const auto& image : steps->Children()) {
        image->GetComponent<Engine::Image>()->sprite = step < config.Level ? "kit/step" : step == config.Level ? "kit/step-new" : "kit/step-ahead";
        ++step;
    }
    upgradeWithCoinButton->ShowCoins(config.RequiredCoins);
    upgradeWithCoinButton->label->colour = config.CoinTextColor;
    upgradeWithAdButton->ShowFilm();
    carPartImage->sprite = config.CarPartSprite;
    // A dialog that is used again after a film would otherwise keep its buttons disabled.
    SetResting(false);
}

void FreeCarUpgradeModal::Close() {
    ReportFreeUpgrade(FreeUpgradeEvents::XButtonPress());
    Modal::Close();
}

void FreeCarUpgradeModal::OnShow() { ReportFreeUpgrade(FreeUpgradeEvents::ShowScreen()); }

// Holds back the three buttons only; a call of Close from code still goes through.
void FreeCarUpgradeModal::SetResting(bool isResting) {
    for (const auto& button : {closeButton, upgradeWithCoinButton->button, upgradeWithAdButton->button}) button->interactable = !isResting;
}

}  // namespace Larkspur::Presentation::UI
