/*
 * Shows how many gems cover the missing coins; the single button and its answer come from the base
 * modal, and this one only fills in three texts.
 */
#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

struct GemConversionConfig : OneButtonModalConfig {
    // Ready for display, unlike Coins, which is formatted in UpdateModal.
    std::string RequiredGems, Description;
    int Coins = 0;  // what the gems stand for
};

/// Gems for the coins that are missing.
class GemConversionModal : public OneButtonModal<GemConversionConfig> {
public:
    Engine::Ref<Engine::Text> gemText, coinText, descriptionText;
    DESCRIBE_DERIVED(GemConversionModal, OneButtonModal, gemText, coinText, descriptionText)

protected:
    void UpdateModal(const GemConversionConfig& config) override {
        OneButtonModal::UpdateModal(config);
        gemText->SetText(config.RequiredGems);
        // Whole coins with the thousands grouped, so 12500 reads like 12,500.
        coinText->SetText(Engine::FormatForPlayer("{0:N0}", config.Coins));
        descriptionText->SetText(config.Description);
    }
};

}  // namespace Larkspur::Presentation::UI
