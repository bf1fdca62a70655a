/*
 * Offers a run of the challenge for coins or for a film. The config brings the price as text and
 * one callback for each button; the modal itself neither takes payment nor starts the run.
 */
#pragma once
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct ChallengeModeModalConfig : Common::ModalConfig {
    std::function<void()> OnChoosePlayCoin, OnChoosePlayAds;  // the dialog stays open
    std::string CoinAmount;
};

/// A run of the challenge, for coins or for a film.
class ChallengeModeModal : public TipModal<ChallengeModeModalConfig> {
public:
    Engine::Ref<Engine::Button> playWithCoinButton, playWithAdsButton;
    Engine::Ref<Engine::Text> coinAmountText;
    DESCRIBE_DERIVED(ChallengeModeModal, TipModal, playWithCoinButton, playWithAdsButton, coinAmountText)

protected:
    void OnInitialize() override {
        TipModal::OnInitialize();
        // The config is looked up at the click, so this one subscription serves whichever config
        // is current then.
        playWithCoinButton->onClick.Subscribe(*this, [this] { Choose(_modalConfig->OnChoosePlayCoin); });
        playWithAdsButton->onClick.Subscribe(*this, [this] { Choose(_modalConfig->OnChoosePlayAds); });
        enterButton = playWithAdsButton;
    }
    void UpdateModal(const ChallengeModeModalConfig& config) override { coinAmountText->SetText(config.CoinAmount); }

private:
    static void Choose(const std::function<void()>& play) {
        // A callback left empty in the config makes its button do nothing.
        if (play) play();
    }
};

}  // namespace Larkspur::Presentation::UI
