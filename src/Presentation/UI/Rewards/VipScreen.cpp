/*
 * Shows a road of reward columns with the player's van on it, and in front of it a panel that
 * sells the VIP pass. Clicks inside the panels become events, and the screen answers them by
 * switching panels, buying or leaving. A view model enters through UpdateView, which hands it to
 * both panels, whichever is visible. The road redraws at once, while the pass panel only stores
 * its rewards until OnShow deals them as cards. A successful purchase ends with fresh data and the
 * road.
 */
#include "Presentation/UI/Rewards/VipScreen.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "Engine/Input/Input.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Shop/Purchasing.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;

// ---- the road

void VipPanel::OnInitialize() {
    constexpr int rewards = 30;
    vipPassButton->onClick.Subscribe(*this, [this] { onVipPassClicked.Raise(); });
    // Counted from one, so that a depot follows each full group of columns: were LevelsPerDepot 5,
    // depots would stand behind columns 5, 10 and so on up to 30. Both kinds share one parent, so
    // the order of creation is their order on the road.
    for (int reward = 1; reward <= rewards; ++reward) {
        _items.emplace_back(*Instantiate(*columnPrefab, road.Get()).GetComponent<SingleRewardDisplay>());
        if (reward % Core::RouteRewardConfig::LevelsPerDepot == 0) _depots.emplace_back(*Instantiate(*depotPrefab, road.Get()).GetComponent<RewardDisplay>());
    }
}

void VipPanel::UpdatePanel(const VipViewModel& model) {
    const RewardDisplay::Claim claim = [](ViewVipReward reward, ViewVipRewardItem item) {
        return GetController<LiveOpsController>()->ClaimReward(std::move(reward), std::move(item));
    };
    // The shortest list sets the limit, so no index runs past the columns or either reward list.
    // With 30 levels a CurrentLevel of 34 becomes index 29; with an empty list the index is
    // negative, and the van is not moved to a column.
    const auto levels = std::min({_items.size(), model.FreeRewards.size(), model.VipRewards.size()});
    _currentLevel = std::min(model.CurrentLevel, static_cast<int>(levels) - 1);  // who is past the road's end stands there
    for (std::size_t level = 0; level < levels; ++level) {
        _items[level]->UpdateUI(model.FreeRewards[level], model.VipRewards[level], static_cast<int>(level) == _currentLevel, claim);
    }
    for (std::size_t depot = 0; depot < std::min(_depots.size(), model.DepotRewards.size()); ++depot) _depots[depot]->UpdateUI(model.DepotRewards[depot], claim);
    if (_currentLevel >= 0) uiVehicle->Object().SetParent(_items[static_cast<std::size_t>(_currentLevel)]->carHolder.Get(), false);
    uiVehicle->SetAllCosmetics(model.CurrentCarCosmetics, true);
    vipPassButton->Object().SetActive(!model.IsVipPassPurchased);
    vipPassPrice->SetText(model.LocalizedVipPassPrice);
}

void VipPanel::OnUpdate() {
    // The index is tested first, so the due slide is not used up before a model has set the van's
    // column. PositionContainer gets the column counted from one: index 29 goes in as 30.
    if (_currentLevel >= 0 && std::exchange(_isSlideDue, false)) containerMover->PositionContainer(_currentLevel + 1);
    const auto& input = Input::Current();
    const float direction = (input.IsHeld(Key::Right) ? 1.0f : 0.0f) - (input.IsHeld(Key::Left) ? 1.0f : 0.0f);
    if (direction == 0 || !Interface::CanReach(scrollView->Object())) return;
    constexpr float speed = 1800;  // pixels a second
    // Pixels become a share of the hidden width: with a road of 7200 and a view of 1800, 5400 are
    // hidden, and a key held for one second moves the position by 1800 / 5400, a third. Both keys
    // together cancel out and return above.
    const float hidden = Rectangle::Of(*road).Size().x - Rectangle::Of(scrollView->Object()).Size().x;
    scrollView->SetNormalizedPosition(scrollView->NormalizedPosition() + Vector2{direction * speed * Time().UnscaledFrameTime() / hidden, 0});
}

// ---- the pass

void VipPassPanel::OnInitialize() {
    skipButton->Object().SetActive(false);
    skipButton->onClick.Subscribe(*this, [this] { onSkipButtonPressed.Raise(); });
    purchaseButton->onClick.Subscribe(*this, [this] { onPurchaseButtonClicked.Raise(); });
}

void VipPassPanel::UpdatePanel(const std::string& label, std::vector<ViewVipRewardItem> instantRewards, std::vector<ViewVipRewardItem> levelUpRewards) {
    purchaseButtonText->SetText(label);
    // Kept for the next OnShow; cards that are already dealt do not change.
    _instantRewards = std::move(instantRewards);
    _levelUpRewards = std::move(levelUpRewards);
}

void VipPassPanel::OnShow() {
    GetController<AdvertisementController>()->HideBannerAds();
    DealBoth().Forget();
}

Task<> VipPassPanel::DealBoth() {
    const bool isOnlyOne = _instantRewards.empty() || _levelUpRewards.empty();
    for (const auto& pile : {instantPile, levelUpPile}) {
        auto &line = Rectangle::Of(pile.countText->Object()), &place = Rectangle::Of(*pile.place);
        // The offset goes back to zero before the position is read, so that a shift from an
        // earlier showing does not count. If just one pile has rewards, a line at x = -300 is then
        // shifted by 300 to the middle, and its cards by the same amount.
        line.SetOffset({});
        const Vector2 toMiddle{isOnlyOne ? -line.AnchoredPosition().x : 0, 0};
        line.SetOffset(toMiddle);
        place.SetOffset(toMiddle);
    }
    // Both deals are called before either is awaited, so the second pile need not wait for the
    // first. The skip button appears after both.
    const auto instant = Deal(instantPile, _instantRewards, "vip_instant_rewards");
    const auto levelUp = Deal(levelUpPile, _levelUpRewards, "vip_level_up_rewards");
    co_await instant;
    co_await levelUp;
    skipButton->Object().SetActive(true);
}

// Clears what an earlier showing left, then builds hidden cards in reward order and hands them to
// the stack animation. An empty list hides the line above the pile and deals nothing.
Task<> VipPassPanel::Deal(Pile pile, std::vector<ViewVipRewardItem> rewards, std::string line) {
    while (!pile.place->Children().empty()) pile.place->Children().front()->DestroyNow();
    auto& place = SceneObject::Create("Cards", pile.place.Get());  // ends with its cards, also while they are being dealt
    pile.countText->Object().SetActive(!rewards.empty());
    pile.countText->SetText(Texts::Get()(line, rewards.size()));
    std::vector<Ref<IAnimatableUI>> cards;
    for (const auto& reward : rewards) {
        auto& card = Instantiate(*cardPrefab, &place);
        card.GetComponent<RewardStack>()->UpdateUI(reward.Reward);
        card.SetActive(false);
        cards.emplace_back(*card.GetComponent<RewardStack>());
    }
    co_await PlayStackAnimation(Rectangle::Of(place), std::move(cards));
}

// ---- the screen

void VipScreen::OnInitialize() {
    vipPanel->onVipPassClicked.Subscribe(*this, [this] { ShowVipPassPanel(); });
    vipPassPanel->onSkipButtonPressed.Subscribe(*this, [this] { GoToHomeScreen(); });
    vipPassPanel->onPurchaseButtonClicked.Subscribe(*this, [this] { OnPurchaseVIPPass().Forget(); });
}

void VipScreen::OnShow() {
    GetController<CrashlyticsController>()->LogScreen("Vip");
    ShowVipPanel();
}

void VipScreen::UpdateView() {
    vipPanel->UpdatePanel(Model);
    vipPassPanel->UpdatePanel(Model.LocalizedVipPassPrice, Model.GetInstantVipRewards(), Model.GetLevelUpVipRewards());
}

void VipScreen::ShowVipPanel() {
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_vip"});
    vipPassPanel->Hide().Forget();
    vipPanel->Show().Forget();
}

/// The road stays to be seen behind it.
void VipScreen::ShowVipPassPanel() {
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayBackButton, .OnBackButtonClicked = [this] { ShowVipPanel(); }});
    vipPassPanel->Show().Forget();
}

void VipScreen::GoToHomeScreen() {
    ShowVipPanel();
    Router().ChangeState<HomeScreen>();
}

// A failed or cancelled purchase changes nothing here. IsShown is asked again after the later
// waits, since the player may have left the screen meanwhile and the layout would then belong to
// another one.
Task<> VipScreen::OnPurchaseVIPPass() {
    const auto result = co_await Buy(Core::ShopItems::VipPass);
    if (result.Outcome != Application::PurchaseOutcome::Succeeded || !IsShown()) co_return;
    Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::VipSales);
    ResourcePurchasedModalConfig bought;
    bought.Title = Texts::Get()("vip_pass_bought");
    bought.ShopItem = Core::ShopItems::VipPass;
    const auto opening = ShowModal<ResourcePurchasedModal>(std::move(bought));
    // Waits on the unscaled clock until the overlay has had time to cover the pass panel.
    co_await Delay(GetModal<ResourcePurchasedModal>()->OverlayConfig.AnimationDuration, Clock::Unscaled);
    vipPassPanel->Hide().Forget();  // unseen, or it would ask for its price again when the dialog goes
    co_await opening;
    co_await RefreshData();
    if (IsShown()) ShowVipPanel();
}

}  // namespace Larkspur::Presentation::UI
