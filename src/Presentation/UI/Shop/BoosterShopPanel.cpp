/*
 * Runs the booster offer before a run: it fills the cards from the view model, counts its seconds
 * down and handles purchases. OnShow resets the state of a visit, and OnUpdate then works through
 * it frame by frame until the time is up or the player leaves. A press on a price starts
 * InvokePurchase, which asks the bound purchase function and marks the item only on a yes.
 * Meanwhile _isBuying holds back the countdown, the price buttons and a second purchase.
 */
#include "Presentation/UI/Shop/BoosterShopPanel.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Scenes/MainLoop.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Outside/FilmScreen.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::AnalyticsController;
namespace BoosterShopEvents = Core::AnalyticsConstants::BoosterLevelShop;

void BoosterShopPanel::OnInitialize() {
    for (const auto& item : {leftShopItem, rightShopItem}) {
        // The type in the event is not needed, as InvokePurchase reads it from the item.
        item->OnPurchase.Subscribe(*this, [this, item](Shared::BoosterType) {
            // One flag for both items: while one purchase is pending, a press on either is
            // dropped.
            if (!_isBuying) InvokePurchase(item).Forget();
        });
    }
    closeButton->onClick.Subscribe(*this, [this] { Leave(BoosterShopEvents::CloseButtonPressed()); });
    playPedalButton->onClick.Subscribe(*this, [this] { Leave(BoosterShopEvents::PlayButtonPressed()); });
    MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool hasFocus) { _isPlayerAway = !hasFocus; });
}

void BoosterShopPanel::Leave(const std::vector<std::string>& event) {
    GetController<AnalyticsController>()->NewDesignEvent(event);
    Hide().Forget();
}

// ---- what it shows

void BoosterShopPanel::UpdatePanel(const InterfaceAdapter::GameplayViewModel& model) {
    coins->Show(model.Economy.Coins);
    if (Object().IsActiveSelf()) return;
    ShowLevel(model.Info);
    const auto& offers = model.BoosterShopInfo.BoosterShopItems;
    // Offers fill the places from the left. With one offer the right item is hidden, with none
    // both are, and a third would be left out.
    for (std::size_t place = 0; const auto& item : {leftShopItem, rightShopItem}) {
        item->Object().SetActive(place < offers.size());
        if (place < offers.size()) item->UpdateUI(offers[place]);
        ++place;
    }
    constexpr float narrow = 900, wide = 1200;
    card->SetWidth(offers.size() > 1 ? wide : narrow);
}

/// An endless road has neither a number nor a time.
void BoosterShopPanel::ShowLevel(const InterfaceAdapter::GameInfo& info) {
    const auto& level = info.LevelData;
    const bool isCampaign = info.GameMode == Core::GameMode::Campaign;
    for (const auto& text : {levelText, levelTargetTimeText}) text->Object().SetActive(isCampaign);
    // A best time of zero or less counts as none, and its text is hidden.
    levelBestTimeText->Object().SetActive(isCampaign && level.MyBestTime > 0);
    if (!isCampaign) return;
    const auto& texts = Texts::Get();
    // The index counts from zero, so index 0 is shown as level 1.
    levelText->SetText(texts("level", level.LevelIndex + 1));
    levelTargetTimeText->SetText(texts("target_time", GameDesignConfig().LevelConfig.GetLevelByIndex(level.LevelIndex)->TimeLimit));
    levelBestTimeText->SetText(texts("best_time", Format("{0:0.0}", level.MyBestTime)));
}

// ---- its seconds

void BoosterShopPanel::OnShow() {
    _hasPurchased = false;
    closeText->SetTerm("no_thanks");
    // With a CountDownTime of 10 this starts at 11. Cut down to whole numbers, the text goes from
    // 10 to 0, and the 0 stays for the last second before the panel hides.
    _secondsLeft = static_cast<float>(GameDesignConfig().BoosterShopConfig.CountDownTime) + 1;  // the zero is seen as well
    GetController<AnalyticsController>()->NewDesignEvent(BoosterShopEvents::ShowScreen());
}

void BoosterShopPanel::OnUpdate() {
    if (!IsShown()) return;
    for (const auto& item : {leftShopItem, rightShopItem}) item->price->button->interactable = !_isBuying;
    // A gas key taps the pedal button, so it takes the same way out and sends the same event as a
    // press on it.
    if (std::ranges::any_of(gasKeys, [](Key key) { return Input::Current().WasPressed(key); })) playPedalButton->Tap();
    if (!_isBuying && !_isPlayerAway && !AnyModalShowing() && !FilmScreen::IsOpen()) _secondsLeft -= Time().UnscaledFrameTime();
    const auto all = static_cast<float>(GameDesignConfig().BoosterShopConfig.CountDownTime);
    timerText->SetText(std::to_string(std::max(static_cast<int>(_secondsLeft), 0)));
    // The extra second is taken off again: with 10 seconds the ring is full at 11, half full at 6
    // and empty at 1, when the text turns to 0. The lower limit of 1 avoids a division by zero.
    timerRing->fill = std::clamp((_secondsLeft - 1) / std::max(all, 1.0f), 0.0f, 1.0f);
    if (_secondsLeft > 0) return;
    if (!_hasPurchased) GetController<AnalyticsController>()->NewDesignEvent(BoosterShopEvents::TimeoutWithoutPurchase());
    Hide().Forget();
}

// ---- buying

Task<> BoosterShopPanel::InvokePurchase(Ref<BoosterShopItem> item) {
    // Lives as long as the coroutine, so the flag covers the wait below and is released on the
    // early return too.
    const Busy busy(_isBuying);
    GetController<AnalyticsController>()->NewDesignEvent(BoosterShopEvents::BuyPressed(item->BoosterType()));
    // Without a bound function, or on a refusal, nothing is marked and the item can be pressed
    // again.
    if (!_purchase || !co_await _purchase(item->BoosterType())) co_return;
    _hasPurchased = true;
    item->SetBought(true);
    // OnShow puts the refusing words back for the next visit.
    closeText->SetTerm("lets_go");
}

}  // namespace Larkspur::Presentation::UI
