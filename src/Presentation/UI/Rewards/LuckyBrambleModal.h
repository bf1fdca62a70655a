#pragma once
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Rewards/SpinnerHandler.h"

namespace Larkspur::Presentation::UI {

struct LuckyBrambleModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLuckyBrambleReward> Rewards;  // a segment each
    std::function<Engine::Task<std::string>()> OnTimer;  // until the next spin, as it reads
    std::function<Engine::Task<bool>()> IsLuckyBrambleAvailable;

    // ---- what the player owns
    std::function<Engine::Task<int>()> CoinAmount, GemAmount;
    std::function<Engine::Task<int>(Shared::SkinItems)> SkinShardAmount;
    std::function<Engine::Task<int>(Shared::TrailItems)> TrailShardAmount;
    std::function<Engine::Task<int>(Shared::WheelItems)> WheelShardAmount;
    std::function<Engine::Task<int>(Shared::TopperItems)> TopperShardAmount;
};

/// How much a segment of the wheel gives. What it gives is painted on the wheel.
class LuckyBrambleItemDisplay : public Engine::Component {
public:
    Core::LuckyBrambleItems item = Core::LuckyBrambleItems::Item1;
    Engine::Ref<Engine::Text> text;
    DESCRIBE(LuckyBrambleItemDisplay, item, text)

    int Amount = 0;
    void UpdateUI(int rewardAmount) {
        Amount = rewardAmount;
        text->SetText(std::to_string(rewardAmount));
    }
};

/// The prize wheel. A film, a spin, a prize; until the prize has been seen nothing else can be done here. A tap or Escape ends the turn.
class LuckyBrambleModal : public Common::Modal<LuckyBrambleModalConfig> {
public:
    Engine::Ref<Engine::Button> spinButton, closeButton, ladderButton, hurryButton;
    Engine::Ref<Engine::Button> wheelButton;  // the wheel itself: a tap on it spins, too
    Engine::Ref<Engine::SceneObject> timer, ready;  // one of them shows
    Engine::Ref<Engine::Text> timerText;
    std::vector<Engine::Ref<LuckyBrambleItemDisplay>> itemDisplays;  // clockwise, from the top of the wheel
    Engine::Ref<SpinnerHandler> spinner;
    DESCRIBE_DERIVED(LuckyBrambleModal, IModal, spinButton, closeButton, ladderButton, hurryButton, wheelButton, timer, ready, timerText, itemDisplays, spinner)

    bool IsCloseable() const override { return !_isSpinning && Modal::IsCloseable(); }
    void Close() override;
    bool GoBack() override { return hurryButton->Tap() || Modal::GoBack(); }

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    void UpdateModal(const LuckyBrambleModalConfig& modalConfig) override;

private:
    Engine::Task<> HandleLuckyBrambleTimer(Engine::CancellationToken visit);
    Engine::Task<> ShowWhetherItCanSpin();
    Engine::Task<> PressSpin();
    Engine::Task<> Spin();
    Engine::Task<> OnRewardChosen(Core::LuckyBrambleAwardResult result);
    /// What was won, and what the player had before.
    Engine::Task<> ShowPrize(Core::LuckyBrambleAwardResult result);
    Engine::Task<int> GetOwnedAmount(Core::Reward reward);
    Engine::Task<> OpenLadder();

    std::shared_ptr<InterfaceAdapter::HomePresenter> _homePresenter;
    InterfaceAdapter::AnalyticsController* _analyticsController = nullptr;
    std::optional<Core::LuckyBrambleAwardResult> _award;
    Engine::CancellationSource _visit, _turn;
    bool _isSpinning = false, _hasSpun = false;
};

}  // namespace Larkspur::Presentation::UI
