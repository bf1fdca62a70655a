#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Assets/Sound.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Run/ViewLoseRun.h"
#include "Presentation/UI/Run/Hud/HudSpeedometer.h"

namespace Larkspur::Presentation::UI {

/// What its buttons do, and where its numbers come from.
struct RetryPanelConfig {
    std::function<Engine::Task<>()> OnRetryClick, OnQuitClick;
    std::function<Engine::Task<InterfaceAdapter::ViewLoseRun>()> LoadLoseRun;  // books the loss
    std::function<Engine::Task<>(Core::CarFeature)> OnUpgradeHintClick;
    std::function<void()> OnUpgradeHintShown;
};

/// A lost delivery: how far the van came, why no further, and what would help.
class RetryPanel : public Common::Panel {
public:
    struct ReasonPicture {
        Core::LoseReason Reason{};
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(ReasonPicture, Reason, Sprite)
    };

    Engine::Ref<Engine::Button> retryButton, quitButton, upgradeHintButton;
    Engine::Ref<Engine::Image> picture;
    std::vector<ReasonPicture> pictures;
    Engine::Ref<HudRoute> route;
    Engine::Ref<Engine::Rectangle> bestMarker;  // on the route
    Engine::Ref<Engine::Text> distanceText, reasonText, coinsText, upgradeHintText;
    float coinsCountDuration = 0.8f;
    Engine::Asset<Engine::Sound> phrase;  // takes the place of the music
    DESCRIBE_DERIVED(RetryPanel, View, retryButton, quitButton, upgradeHintButton, picture, pictures, route, bestMarker, distanceText, reasonText,
                     coinsText, upgradeHintText, coinsCountDuration, phrase)

    bool InitialShown() const override { return false; }
    void BindDependencies(RetryPanelConfig config) { _config = std::move(config); }
    /// On the very first road there is no way home: home leads back to it. The respawn points of the road lie between 0 and 1.
    void InitializeData(bool isQuitEnabled, const std::vector<float>& respawnPoints);
    static std::string GetReasonText(Core::LoseReason reason);

protected:
    void OnInitialize() override;
    void OnShow() override;

private:
    Engine::Task<> ShowRunSummaryAsync();
    void ClearRunSummary();
    void ShowRoute(const InterfaceAdapter::ViewLoseRun& run, float share = 1);
    Engine::Task<> Leave(Engine::Task<> action);

    RetryPanelConfig _config;
    InterfaceAdapter::ViewLoseRun _loseRun;
    bool _isLeaving = false;
};

}  // namespace Larkspur::Presentation::UI
