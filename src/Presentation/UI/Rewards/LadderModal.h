#pragma once
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"

namespace Larkspur::Presentation::UI {

struct LadderModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLadderReward> Rewards;
    int CurrentRewardIndex = 0;
    std::function<Engine::Task<Engine::TimeSpan>()> OnTimer;  // until the next ladder
    std::function<void()> OnWheel;  // back to the prize wheel; without it there is no way there
};

/// The ladder as it stands now.
Engine::Task<LadderModalConfig> MakeLadderConfig(std::shared_ptr<InterfaceAdapter::HomePresenter> homePresenter);

/// A step of the ladder.
class LadderItemDisplay : public Engine::Component {
public:
    Engine::Event<const InterfaceAdapter::ViewLadderReward&> onReadyClicked;

    Engine::Ref<Engine::Image> board, icon;
    Engine::Ref<Engine::Text> title, amount;
    Engine::Ref<Engine::Button> readyButton;
    Engine::Ref<Engine::SceneObject> notReady, claimed;
    DESCRIBE(LadderItemDisplay, board, icon, title, amount, readyButton, notReady, claimed)

    void UpdateUI(InterfaceAdapter::ViewLadderReward viewReward, int userIndex, const Engine::Asset<Engine::Sprite>& sprite);

    void OnCreated() override;

private:
    InterfaceAdapter::ViewLadderReward _reward;
};

/// A reward for each film, step by step.
class LadderModal : public Common::Modal<LadderModalConfig> {
public:
    Engine::Ref<Engine::Button> closeButton, wheelButton;
    Engine::Ref<Engine::Text> timerText;
    std::vector<Engine::Ref<LadderItemDisplay>> itemDisplays;  // from the ground up
    DESCRIBE_DERIVED(LadderModal, IModal, closeButton, wheelButton, timerText, itemDisplays)

    bool IsCloseable() const override { return !_isClaiming && Modal::IsCloseable(); }
    void Close() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override { _visit.Cancel(); }
    void UpdateModal(const LadderModalConfig& modalConfig) override;

private:
    Engine::Task<> HandleTimer(Engine::CancellationToken visit);
    /// After a claim, and when a new ladder has begun.
    Engine::Task<> Renew();
    Engine::Task<> OnReadyClicked(InterfaceAdapter::ViewLadderReward reward);
    Engine::Task<> Claim(InterfaceAdapter::ViewLadderReward reward);

    std::shared_ptr<InterfaceAdapter::HomePresenter> _homePresenter;
    InterfaceAdapter::AnalyticsController* _analyticsController = nullptr;
    Engine::CancellationSource _visit;
    bool _isClaiming = false, _hasClaimedReward = false;
};

}  // namespace Larkspur::Presentation::UI
