/*
 * Fills the card shown after a delivery and runs its slot machine. InitializeData has to come
 * before the panel is shown, since OnShow and the claim use the model and presenter it stores. A
 * claim shows an advert, draws the prize, has it granted, and only then spins and shows the
 * result. Two flags keep claiming and leaving apart: while one is under way the other is refused.
 */
#include "Presentation/UI/Run/DeliveryPanel.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::SlotMachineRewardType;

void DeliveryPanel::OnInitialize() {
    nextButton->onClick.Subscribe(*this, [this] { OnNextClick().Forget(); });
    slotMachineClaimButton->onClick.Subscribe(*this, [this] { ClaimSlotMachineReward().Forget(); });
}

// ---- the card

Task<> DeliveryPanel::InitializeData(DeliveryViewModel model, DeliveryPresenter& deliveryPresenter) {
    // Stored first, as the texts below read it. The presenter is kept as a pointer and must live
    // as long as prizes can be shown. LevelIndex must name an existing level, because the result
    // is dereferenced.
    _model = std::move(model);
    _deliveryPresenter = &deliveryPresenter;
    const auto& level = *GameDesignConfig().LevelConfig.GetLevelByIndex(_model.LevelIndex);
    InitializeTexts(level);
    const auto& recipient = GameDesignConfig().CharacterConfig.GetCharacterByName(level.CharacterName);
    pinImage->sprite = recipient.PinSprite;
    recipientName->SetTerm("Character_" + recipient.ID);
    // No coroutine itself: the card is filled when the call returns, and the caller may await the
    // stars.
    return resultHandler->SetResults(_model.CollectedStars);
}

void DeliveryPanel::InitializeTexts(const Core::LevelData& level) {
    const auto& texts = Texts::Get();
    const auto* stack = GameDesignConfig().StackConfig.GetStackByID(level.StackID);
    targetTime->SetText(texts("delivery_seconds", level.TimeLimit));
    bestTime->SetText(texts("delivery_seconds", _model.BestTime));
    // An unknown stack counts as 0 packages, so the text would read 3/0 rather than 3/5.
    numberOfDeliveredText->SetText(Format("{0}/{1}", _model.PackagesDeliveredAmount, stack ? stack->packages.size() : 0));
    coinsEarnedText->SetText(_model.IsLevelReplayed ? texts("delivery_collected") : Format("X{0}", level.CoinReward()));
    stuntSummaryText->SetText(GetStuntSummaryText(_model));
}

// Joins only the parts above zero: 40 stunt coins and one flip give two parts with one dot between
// them, the flip in its singular term. With nothing to tell the result is empty. The dot is added
// after the spaces are replaced, so its own spaces still allow a line break.
std::string DeliveryPanel::GetStuntSummaryText(const DeliveryViewModel& model) {
    const auto& texts = Texts::Get();
    std::string summary;
    const auto add = [&](const char* term, auto value) {
        if (value <= 0) return;
        auto part = texts(term, value);  // a line may end behind it, not within
        for (auto space = part.find(' '); space != std::string::npos; space = part.find(' ', space)) part.replace(space, 1, "\u00A0");
        summary += (summary.empty() ? "" : " · ") + part;
    };
    add("delivery_stunts", model.StuntCoins);
    add(model.StuntFlips == 1 ? "delivery_flip" : "delivery_flips", model.StuntFlips);
    add("delivery_airtime", model.StuntAirtime);
    add(model.StuntPerfectLandings == 1 ? "delivery_landing" : "delivery_landings", model.StuntPerfectLandings);
    add("delivery_clean", model.CleanDeliveryBonus);
    return summary;
}

void DeliveryPanel::OnShow() {
    // Renewed for each showing; GrantReward takes its token from here.
    _showing = {};
    Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::DeliveryCompleteStart);
    _isNextClickInProgress = _isClaimInProgress = false;
    slotMachine->SetConfig(_model.SlotMachineRewardsView);
    slotMachine->ResetToIdle();
    slotMachineClaimButton->Object().SetActive(slotMachine->IsIdle());
}

/// The way on waits for a prize, and looks like that.
void DeliveryPanel::OnUpdate() {
    nextButton->interactable = !_isClaimInProgress;
    nextTutorialPointer->SetActive(_model.ShowTutorial && !_isClaimInProgress);
}

Task<> DeliveryPanel::OnNextClick() {
    if (_isClaimInProgress || _isNextClickInProgress) co_return;
    // Stays set until the next OnShow, so a double tap raises onNextClick once.
    _isNextClickInProgress = true;
    co_await Hide();
    onNextClick.Raise();
}

// ---- the slot machine

Task<> DeliveryPanel::ClaimSlotMachineReward() {
    if (_isClaimInProgress || _isNextClickInProgress || !slotMachine->IsIdle()) co_return;
    // Holds the flag until this coroutine ends, which keeps the next button disabled through
    // advert, spin and result.
    const Busy busy(_isClaimInProgress);
    GetController<AnalyticsController>()->NewDesignEvent(Core::AnalyticsConstants::DeliveryScreen::SlotMachinePressed());
    bool isEarned = false;
    try {
        isEarned = co_await WaitBehind<AdvertLoadingModal>(GetController<AdvertisementController>()->TryShowSlotMachineAds(), MessageModalConfig());
    } catch (const std::exception& error) {
        // A failed advert counts as not earned: the claim button stays and can be pressed again.
        LogError("[DeliveryPanel] The film for the slot machine failed: {0}", error);
    }
    if (isEarned) {
        slotMachineClaimButton->Object().SetActive(false);
        co_await GrantReward(slotMachine->DrawPrize());
    }
}

/// Before the spin: who closes the game meanwhile has it all the same.
Task<> DeliveryPanel::GrantReward(SlotItemView reward) {
    // Taken at the start, so the delay below belongs to the showing in which the claim began.
    const auto showing = _showing.Token();
    bool isGranted = false;
    std::string failure;
    try {
        const auto awardedSkin = co_await GetController<UserController>()->GrantSlotMachineRewardAsync(reward.SlotMachineRewardType, reward.RewardAmount);
        // From here on a failure concerns only the display. It must not bring the claim button
        // back, or the same prize could be had twice.
        isGranted = true;
        // A shard prize needs its skin, as ShowReward dereferences it for the icon. Thrown after
        // the grant, this ends in the message for a prize that was granted but not shown.
        if (Core::ShardRarityOf(reward.SlotMachineRewardType) && !awardedSkin) {
            throw std::logic_error(Format("Shard reward {0} returned no awarded skin.", reward.SlotMachineRewardType));
        }
        const auto event = Core::AnalyticsConstants::SlotMachine::GetShardResourceEvent(reward.SlotMachineRewardType);
        if (!event.empty()) GetController<AnalyticsController>()->NewDesignEvent(static_cast<float>(reward.RewardAmount), event);
        co_await slotMachine->PlaySpin();
        co_await Delay(rewardModalShowDelay, showing);
        co_await ShowReward(reward, awardedSkin);
        co_return;
    } catch (const Cancelled&) {
        throw;  // the panel has gone, the prize is the player's
    } catch (const std::exception& error) {
        LogError("[DeliveryPanel] slot machine reward flow failed (grantSucceeded={0}): {1}", isGranted, error);
    }
    // Stands behind the try block because C++ allows no co_await inside a catch handler. Success
    // and cancellation have left by now, so only failures reach it.
    if (!isGranted) {
        slotMachine->ResetToIdle();
        slotMachineClaimButton->Object().SetActive(true);
    }
    const auto& texts = Texts::Get();
    co_await ShowModal<GenericErrorModal>(DynamicModalConfig{{{}, texts("reward_failed"), texts(isGranted ? "reward_granted_unseen" : "reward_not_granted")},
                                                             {{texts("ok"), {}, ButtonStyle::Ok}}});
}

Task<> DeliveryPanel::ShowReward(SlotItemView reward, std::optional<Shared::SkinItems> awardedSkin) {
    const int owned = co_await GetOwnedAmount(reward.SlotMachineRewardType, awardedSkin);
    const auto rarity = Core::ShardRarityOf(reward.SlotMachineRewardType);
    RewardResultModalConfig config;
    config.GatheredAmount = reward.RewardAmount;
    // The amount is read after the grant and already includes the prize: 120 owned with a prize of
    // 20 gives 100 from before.
    config.OwnedAmount = owned - reward.RewardAmount;
    // Matched by name, so each slot machine prize needs a RewardType of the same name; without
    // one, value() throws and GrantReward reports it.
    config.RewardType = EnumFromName<Core::RewardType>(EnumName(reward.SlotMachineRewardType)).value();
    config.RewardSprite = rarity ? _deliveryPresenter->GetSkinIcon(*rarity, *awardedSkin) : Style<SlotMachineRewardStyle>().Get(reward.SlotMachineRewardType).Icon;
    co_await ShowModal<RewardResultModal>(std::move(config));
}

// A skin goes first, then a booster; whatever is neither counts as coins, so a new kind of prize
// needs its own branch here.
Task<int> DeliveryPanel::GetOwnedAmount(SlotMachineRewardType rewardType, std::optional<Shared::SkinItems> awardedSkin) {
    if (awardedSkin) return _deliveryPresenter->GetUserSkinShardAmountAsync(*awardedSkin);
    if (const auto booster = Core::BoosterOf(rewardType)) return _deliveryPresenter->GetUserBoosterAmountAsync(*booster);
    return _deliveryPresenter->GetUserCoinAmountAsync();
}

void DeliveryPanel::DebugClaimSlotMachineReward() {
    // Resets machine and claim flag, then takes the usual way, advert included. A press of next
    // that is under way still blocks it.
    slotMachine->ResetToIdle();
    _isClaimInProgress = false;
    ClaimSlotMachineReward().Forget();
}

}  // namespace Larkspur::Presentation::UI
