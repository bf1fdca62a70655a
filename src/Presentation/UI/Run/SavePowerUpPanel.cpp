/*
 * Starts the bound action of each button and fills the row of booster icons. Paying leaves the
 * panel open, so the action has to hide it; closing starts its action and hides the panel without
 * waiting for it.
 */
#include "Presentation/UI/Run/SavePowerUpPanel.h"

#include "Engine/Basics/Log.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

void SavePowerUpPanel::OnInitialize() {
    const auto start = [](const std::function<Engine::Task<>()>& action) {
        if (action) action().Forget();
    };
    payGemsButton->onClick.Subscribe(*this, [this, start] { start(_config.OnPayGemClick); });
    watchAdsButton->onClick.Subscribe(*this, [this, start] { start(_config.OnWatchAdsClick); });
    closeButton->onClick.Subscribe(*this, [this, start] {
        start(_config.OnCloseClick);
        Hide().Forget();
    });
}

void SavePowerUpPanel::UpdatePanel(const std::vector<Shared::BoosterType>& boosterTypes) {
    // With three icons, one to three boosters are taken; another count is logged and leaves the
    // icons unchanged.
    if (boosterTypes.empty() || boosterTypes.size() > powerupIcons.size()) {
        Engine::LogError("[SavePowerUpPanel] Unexpected booster count: {0}", boosterTypes.size());
        return;
    }
    for (std::size_t index = 0; index < powerupIcons.size(); ++index) {
        auto& icon = *powerupIcons[index];
        // Two boosters on three icons switch the third one off.
        icon.Object().SetActive(index < boosterTypes.size());
        if (index < boosterTypes.size()) icon.sprite = Style<BoosterShopStyle>().Get(boosterTypes[index]).Icon;
    }
}

}  // namespace Larkspur::Presentation::UI
