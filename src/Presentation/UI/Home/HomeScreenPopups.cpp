/*
 * Brings up what awaits the player on the home screen, one dialog after another, and tries the
 * advertisements at the end. ExecuteSequentially runs one showing: CheckShowPopups goes through a
 * fixed list of steps and waits for each before the next. The number in _showing ties this
 * together: a coroutine copies it before it waits and gives up once the two differ. WelcomeBack
 * raises that number to begin a new showing when something has become due. The steps also share
 * _isGifted, by which a gift keeps the review question away.
 */
#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Network/OpenLink.h"

#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Outside/ReviewController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Outside/LoveBrambleModals.h"
#include "Presentation/UI/Outside/UpdateModals.h"
#include "Presentation/UI/Outside/WriteToSupport.h"
#include "Presentation/UI/Rewards/DailyRewardModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;

Task<> HomeScreen::ExecuteSequentially() {
    // Copied before the first wait, so that a change during that frame is noticed too.
    const int showing = _showing;
    co_await NextFrame();  // until the screen can be touched
    co_await CheckShowPopups();
    // A step may itself have ended the showing, as the cosmetic lesson does, and then neither
    // advertisement is tried.
    if (showing != _showing || !CanShowPopups()) co_return;
    auto& advertisements = *GetController<AdvertisementController>();
    co_await advertisements.TryShowBootAppOpenAds();
    co_await advertisements.TryShowBanner(Core::AdvertiseZones::BANNER);
}

/// The player is back at the window, perhaps after a night. If something has become due, it goes on as if home had just come.
Task<> HomeScreen::WelcomeBack() {
    if (_isWelcoming || !CanBeTouched()) co_return;
    // Held across the waits below, so a second return in the meantime stops at the check above.
    const Busy busy(_isWelcoming);
    const int showing = _showing;
    const auto isOver = [this, showing] { return showing != _showing || !CanShowPopups(); };
    // A reference, so the comparison after RefreshData reads the fresh values, while knownGift and
    // hadBox remain copies from before.
    const auto& due = Model.ViewLiveOps;
    // Noted before a dialog is waited for, since many fetch home anew when they close. The gift's own can leave the next day's behind.
    const int knownGift = due.DailyRewardDay;
    const bool hadBox = due.IsFreeBoxButtonEnabled;
    // The end of the showing also ends this wait; otherwise it would go on for dialogs that belong
    // to another screen.
    co_await WaitUntil([&] { return isOver() || !AnyModalShowing(); });
    if (isOver()) co_return;
    co_await RefreshData();
    // If day 3 was noted and day 4 is now available, there is more; day 3 still unclaimed is not
    // news. A free box counts only when its button has gone from off to on.
    const bool hasMore = (due.DailyRewardAvailable && due.DailyRewardDay != knownGift) || (due.IsFreeBoxButtonEnabled && !hadBox);
    if (isOver() || !hasMore) co_return;
    // Raised before the new sequence copies it: an older one still under way holds the smaller
    // number and stops at its next check.
    ++_showing;
    _isGifted = false;
    ExecuteSequentially().Forget();
}

/// None comes over another dialog, over a run that starts, or when the player has been away meanwhile. What is left waits until he is back.
Task<> HomeScreen::CheckShowPopups() {
    const int showing = _showing;
    // The order matters: loot boxes and the daily reward can set _isGifted, which the review
    // question reads, so they must come before it.
    for (const auto show : {&HomeScreen::RecoverProgress, &HomeScreen::SuggestUpdate, &HomeScreen::OpenReadyLootBoxes,
                            &HomeScreen::TryShowCosmeticTutorial, &HomeScreen::ShowDailyRewardPopupIfNeeded,
                            &HomeScreen::ShowLoveBramblePopupIfNeeded, &HomeScreen::ShowTutorialIfNeeded, &HomeScreen::ShowFocusedUpgrade}) {
        // Asked anew before each step, because the one before may have waited long enough for all
        // of this to change.
        if (showing != _showing || !CanShowPopups() || AnyModalShowing()) co_return;
        co_await Attempt((this->*show)());
        // SuggestUpdate does not wait for the forced dialog, so the loop has to look for it here
        // and end.
        if (GetModal<ForceUpdateModal>()->IsShown()) co_return;
    }
}

Task<> HomeScreen::RecoverProgress() { co_await GetController<UserController>()->TryRecoverProgressFromCloud(); }

// A forced update wins if both flags are set. Its dialog cannot be closed and is not waited for,
// whereas the soft one holds up the next step until it is answered.
Task<> HomeScreen::SuggestUpdate() {
    // The link is copied into the callback, so a tap does not depend on what the model holds by
    // then.
    const auto update = [link = Model.ViewUpdate.UpdateLink] { OpenLink(link).Forget(); };
    if (Model.ViewUpdate.IsForceUpdateAvailable) {
        OneButtonWithAppVersionModalConfig config;
        config.IsClosable = false;
        config.AppVersion = ApplicationVersion();
        config.OnConfirm = update;
        ShowModal<ForceUpdateModal>(std::move(config));
    } else if (Model.ViewUpdate.IsSoftUpdateAvailable) {
        GetController<LiveOpsController>()->NotifySoftUpdate();
        TwoButtonWithAppVersionModalConfig config;
        config.AppVersion = ApplicationVersion();
        config.OnConfirm = update;
        co_await Propose<SoftUpdateModal>(std::move(config));
    }
}

Task<> HomeScreen::OpenReadyLootBoxes() {
    if (Model.ViewLiveOps.ReadyLootBoxes.empty()) co_return;
    _isGifted = true;
    co_await Propose<LootBoxModal>(GetLootBoxConfig(Model.ViewLiveOps.ReadyLootBoxes));
}

// The claim starts in the dialog's callback, which cannot be awaited there. Its task is therefore
// kept in _dailyRewardClaim and awaited after the dialog, so that the next step finds the claim
// and its refresh done.
Task<> HomeScreen::ShowDailyRewardPopupIfNeeded() {
    const auto& rewards = Model.ViewLiveOps;
    if (!rewards.DailyRewardAvailable) co_return;
    GetController<TutorialController>()->InformDailyRewardShow();
    DailyRewardModalConfig config;
    config.Rewards = rewards.DailyRewards;
    config.Today = rewards.DailyRewardDay;
    // The time of the offer is fixed when the dialog is built, so the claim names the offer that
    // was shown even if the model has been refreshed since.
    config.OnTodayRewardClaimed = [this, offerTime = rewards.DailyRewardTime] { _dailyRewardClaim = TryClaimDailyReward(offerTime); };
    config.IsTutorialAvailable = Model.ViewTutorial.IsShowPlayTutorial;
    // Without this, a dialog closed unclaimed would leave the claim of an earlier showing to be
    // awaited below.
    _dailyRewardClaim.reset();
    co_await Propose<DailyRewardModal>(std::move(config));
    if (const auto claim = _dailyRewardClaim) co_await *claim;
}

// Only a successful claim counts as a gift and refreshes the data, but the dialog is hidden after
// a failed one as well.
Task<> HomeScreen::TryClaimDailyReward(DateTime offerTime) {
    if (co_await GetController<LiveOpsController>()->TryClaimDailyRewards(offerTime)) {
        _isGifted = true;
        GetController<TutorialController>()->InformDailyRewardClaim();
        co_await RefreshData();  // some parts can be paid now
    }
    HideModal<DailyRewardModal>();
}

/// After a gift the question would look like its price: it waits for another day.
Task<> HomeScreen::ShowLoveBramblePopupIfNeeded() {
    // _isGifted is tested first, so on a day with a gift the prompt is not consumed and remains
    // for later.
    if (_isGifted || !GetController<ReviewController>()->ConsumeLoveBramblePrompt()) co_return;
    // Three outcomes: yes, no, or still empty if the dialog went without an answer, in which case
    // nothing follows. The callbacks share ownership, so the value lives as long as any of them.
    const auto isLoved = std::make_shared<std::optional<bool>>();
    TwoButtonModalConfig question;
    question.OnConfirm = [isLoved] { *isLoved = true; };
    question.OnCancel = [isLoved] { *isLoved = false; };
    co_await Propose<LoveBrambleModal>(std::move(question));
    if (!*isLoved) co_return;

    OneButtonModalConfig request;
    if (**isLoved) {
        request.OnConfirm = [] { GetController<SettingsController>()->ShowRateUs(); };
        co_await Propose<LoveBrambleYesModal>(std::move(request));
    } else {
        request.OnConfirm = [] { WriteToSupport("Mr Bramble Larkspur Feedback").Forget(); };
        co_await Propose<LoveBrambleNoModal>(std::move(request));
    }
}

// ---- lessons

/// It leads away to the wardrobe, so nothing else comes in this showing.
Task<> HomeScreen::TryShowCosmeticTutorial() {
    if (!Model.ViewTutorial.IsShowCosmeticTutorial || !customizeButton->Object().IsActive()) co_return;
    co_await ShowForceTutorialModal(customizeButton, customizePokeyPointer);
    // CheckShowPopups and ExecuteSequentially still hold the old number, so this one step stops
    // both the remaining dialogs and the advertisements.
    ++_showing;
}

// The play lesson goes before the upgrade lesson, and one pass shows at most one of them.
Task<> HomeScreen::ShowTutorialIfNeeded() {
    if (Model.ViewTutorial.IsShowPlayTutorial) co_await ShowForceTutorialModal(playButton, playPokeyPointer);
    else if (Model.ViewTutorial.IsShowUpgradeTutorial) co_await ShowUpgradeTutorial();
}

// Two lessons in a row: first the engine's button, then the card that a tap on it opens. If the
// card is not shown after the first, the second is left out.
Task<> HomeScreen::ShowUpgradeTutorial() {
    const auto* engine = FindCarPartButton(Core::CarFeature::Engine);
    if (!engine) co_return;
    co_await ShowForceTutorialModal(engine->button, upgradePokeyPointer);
    if (nextUpgradeCard->IsShown()) co_await ShowForceTutorialModal(nextUpgradeCard->button, upgradeCardPokeyPointer);
}

Task<> HomeScreen::ShowForceTutorialModal(Ref<Button> targetButton, Ref<SceneObject> pointer) {
    // Checked here as well as in the loop, because the upgrade lesson comes a second time after a
    // wait of its own.
    if (!CanShowPopups() || !targetButton->Object().IsActive()) co_return;
    GetController<CrashlyticsController>()->LogModal("ForceTutorial");
    ForceTutorialModalConfig config;
    config.TargetObject = targetButton->Object();
    config.AdditionalObjects = {pointer};
    co_await Propose<ForceTutorialModal>(std::move(config));
}

/// The part that a lost run has recommended.
Task<> HomeScreen::ShowFocusedUpgrade() {
    const auto focused = Model.ViewUpgrade.FocusedFeature;
    const auto* part = focused && Model.ViewHomeButtons.IsLevelUpButtonEnabled ? FindCarPartButton(*focused) : nullptr;
    // Leaves before the focus is forgotten, so a recommendation that cannot be shown yet is kept
    // for a later showing.
    if (!part) co_return;
    _homePresenter->ForgetFocusedFeature();
    // The click handler toggles: called for the part that is already selected, it would hide the
    // card instead of showing it.
    if (nextUpgradeCard->SelectedFeature() != focused) OnCarPartButtonClicked(*part);
}

}  // namespace Larkspur::Presentation::UI
