/*
 * Declares the card that shows a delivery's result together with its slot machine. InitializeData
 * takes the view model and presenter before each show, and its task lasts until the stars are
 * done, so an owner can show the panel in between. A tap on next is reported through onNextClick
 * after the panel has gone, which leaves the choice of the next screen to the subscriber. The
 * claim, grant and show steps for a slot reward are private tasks of their own.
 */
#pragma once
#include "Engine/Interface/Button.h"
#include "InterfaceAdapter/Run/DeliveryPresenter.h"
#include "Presentation/UI/Run/DeliveryResultHandler.h"
#include "Presentation/UI/Run/SlotMachine.h"

namespace Larkspur::Presentation::UI {

/// The card with a delivery's result, and the slot machine beside it.
class DeliveryPanel : public Common::Panel {
public:
    Engine::Event<> onNextClick;  // once the panel has gone

    Engine::Ref<Engine::SceneObject> nextTutorialPointer;
    Engine::Ref<Engine::Text> targetTime, bestTime, numberOfDeliveredText, coinsEarnedText, stuntSummaryText, recipientName;
    Engine::Ref<Engine::Button> nextButton, slotMachineClaimButton;
    Engine::Ref<Engine::Image> pinImage;
    Engine::Ref<DeliveryResultHandler> resultHandler;
    Engine::Ref<UI::SlotMachine> slotMachine;
    float rewardModalShowDelay = 1;  // seconds
    DESCRIBE_DERIVED(DeliveryPanel, View, nextTutorialPointer, targetTime, bestTime, numberOfDeliveredText, coinsEarnedText, stuntSummaryText, recipientName,
                     nextButton, slotMachineClaimButton, pinImage, resultHandler, slotMachine, rewardModalShowDelay)

    bool InitialShown() const override { return false; }
    /// Before each show. Done when the last star stands.
    Engine::Task<> InitializeData(InterfaceAdapter::DeliveryViewModel model, InterfaceAdapter::DeliveryPresenter& deliveryPresenter);
    void DebugClaimSlotMachineReward();
    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    // Cancels through the source that belongs to the current showing, so work tied to it does not
    // run on behind a hidden card.
    void OnHide() override { _showing.Cancel(); }

private:
    void InitializeTexts(const Core::LevelData& level);
    static std::string GetStuntSummaryText(const InterfaceAdapter::DeliveryViewModel& model);
    Engine::Task<> OnNextClick();
    Engine::Task<> ClaimSlotMachineReward();
    Engine::Task<> GrantReward(InterfaceAdapter::SlotItemView reward);
    Engine::Task<> ShowReward(InterfaceAdapter::SlotItemView reward, std::optional<Shared::SkinItems> awardedSkin);
    Engine::Task<int> GetOwnedAmount(Core::SlotMachineRewardType rewardType, std::optional<Shared::SkinItems> awardedSkin);

    InterfaceAdapter::DeliveryViewModel _model;
    // Null on construction, so code that can run before InitializeData must not count on it.
    InterfaceAdapter::DeliveryPresenter* _deliveryPresenter = nullptr;
    // Separate flags, because next and claim are tasks that last over several frames and can be
    // tapped again meanwhile.
    bool _isNextClickInProgress = false, _isClaimInProgress = false;
    Engine::CancellationSource _showing;
};

}  // namespace Larkspur::Presentation::UI
