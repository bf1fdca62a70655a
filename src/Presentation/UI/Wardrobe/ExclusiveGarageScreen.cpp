/*
 * Runs the hall where exclusive vans are paged through, bought and equipped. Cards are made in the
 * order of the model's list, so one index serves for card, carousel page and model entry. Arrows
 * and keys go through GoOnBy to the carousel, whose start and end events lead to ShowInFront; that
 * method switches lamps, cards and buttons and keeps _inFront, the last van that stood in front.
 * Buying and equipping both work on that van.
 */
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Input/Input.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Shop/Purchasing.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
namespace HallEvents = Core::AnalyticsConstants::ExclusiveGarageScreen;

void ExclusiveGarageScreen::OnInitialize() {
    buyButton->onClick.Subscribe(*this, [this] {
        if (!_isBuying) BuyExclusiveVehicle().Forget();
    });
    equipButton->onClick.Subscribe(*this, &ExclusiveGarageScreen::EquipExclusiveVehicle);
    previousButton->onClick.Subscribe(*this, [this] { GoOnBy(-1); });
    nextButton->onClick.Subscribe(*this, [this] { GoOnBy(1); });
    carousel->onSelectionChangeStarted.Subscribe(*this, &ExclusiveGarageScreen::OnScrollStarted);
    carousel->onSelectionChangeEnded.Subscribe(*this, &ExclusiveGarageScreen::OnScrollEnded);
    unlockedCarPanel->onNiceButtonClicked.Subscribe(*this, [this] { unlockedCarPanel->Hide().Forget(); });
}

// ---- the screen comes

void ExclusiveGarageScreen::OnShow() {
    GetController<CrashlyticsController>()->LogScreen("ExclusiveGarage");
    GetController<AnalyticsController>()->NewDesignEvent(HallEvents::ShowScreen());
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton,
                             .Title = "title_garage",
                             .HomeButtonAnalytics = HallEvents::HomeButtonPress(),
                             .CoinIndicatorAnalytics = HallEvents::CoinIndicatorPress(),
                             .GemIndicatorAnalytics = HallEvents::GemIndicatorPress()});
    unlockedCarPanel->Hide(true).Forget();
    _isFirstDue = true;
}

/// The vans never change, only who owns them.
void ExclusiveGarageScreen::UpdateView() {
    const auto& vans = Model.AvailableGarageItems;
    // Makes cards only for entries that have none yet, so a later update with the same vans just
    // refreshes the buttons, which is where a change of owner shows.
    while (_items.size() < vans.size()) {
        auto& card = *Instantiate(*cardTemplate, &carousel->content->Object()).GetComponent<GarageItemDisplay>();
        card.UpdateUI(vans[_items.size()]);
        _items.emplace_back(card);
    }
    UpdateButtons();
}

// ---- the carousel

/// The arrow keys turn it, too.
void ExclusiveGarageScreen::OnUpdate() {
    if (std::exchange(_isFirstDue, false)) {
        carousel->Select(0, true);
        ShowInFront(0);
    }
    if (!IsShown() || AnyModalShowing() || unlockedCarPanel->IsShown()) return;
    const auto& input = Input::Current();
    // Both keys at once give 1 - 1 = 0, which GoOnBy ignores like a frame without a key.
    GoOnBy((input.WasPressed(Key::Right) ? 1 : 0) - (input.WasPressed(Key::Left) ? 1 : 0));
}

void ExclusiveGarageScreen::GoOnBy(int way) {
    // With six vans and the last in front, 5 + 1 = 6 is out of range and nothing moves; there is
    // no wrap from one end to the other.
    const int next = _inFront.value_or(0) + way;
    if (way == 0 || next < 0 || next >= std::ssize(_items)) return;
    ShowInFront({});
    carousel->Select(next);
}

void ExclusiveGarageScreen::OnScrollStarted() { ShowInFront({}); }

void ExclusiveGarageScreen::OnScrollEnded(int index) {
    // Has to come before ShowInFront, which overwrites the old index. Without an old index,
    // value_or(index) compares the new one with itself and nothing is logged.
    if (index < _inFront.value_or(index)) GetController<AnalyticsController>()->NewDesignEvent(HallEvents::LeftArrowPress());
    ShowInFront(index);
}

void ExclusiveGarageScreen::ShowInFront(std::optional<int> index) {
    for (int place = 0; place < std::ssize(_items); ++place) _items[static_cast<std::size_t>(place)]->ShowInFront(index == place);
    for (const auto& light : garageLights) light->SetActive(index.has_value());
    // An empty index leaves the old one in place: GoOnBy needs it to count from, OnScrollEnded to
    // tell the direction.
    if (index) _inFront = index;
    // UpdateButtons shows either buy or equip by ownership, so the hiding of both for a moving
    // carousel has to follow it below.
    UpdateButtons();
    previousButton->Object().SetActive(index && *index > 0);
    nextButton->Object().SetActive(index && *index + 1 < std::ssize(_items));
    if (index) return;
    buyButton->Object().SetActive(false);
    equipButton->Object().SetActive(false);
}

void ExclusiveGarageScreen::UpdateButtons() {
    const auto place = static_cast<std::size_t>(_inFront.value_or(0));
    if (place >= Model.AvailableGarageItems.size()) return;
    const auto& van = Model.AvailableGarageItems[place];
    equipButton->Object().SetActive(van.IsPurchased);
    buyButton->Object().SetActive(!van.IsPurchased);
    priceText->SetText(van.GemPrice);
    oldPriceText->SetText(van.UndiscountedGemPrice);
    oldPriceText->Object().SetActive(van.IsDiscountAvailable);
    discountBadge->SetActive(van.IsDiscountAvailable);
    discountText->SetText(van.DiscountPercentage);
}

// ---- buying and wearing

Task<> ExclusiveGarageScreen::BuyExclusiveVehicle() {
    // Lives as long as the coroutine, so the check of _isBuying at the button drops a second tap
    // while a purchase is under way.
    const Busy busy(_isBuying);
    GetController<AnalyticsController>()->NewDesignEvent(HallEvents::BuyButtonPress());
    // A copy, since the model and _inFront can both change while the purchase is awaited.
    const auto van = Model.AvailableGarageItems.at(static_cast<std::size_t>(_inFront.value_or(0)));
    const auto purchase = co_await Buy(van.Product);
    if (purchase.Outcome != Application::PurchaseOutcome::Succeeded || !IsShown()) co_return;
    unlockedCarPanel->UpdateUI(van.VehicleData);
    unlockedCarPanel->Show().Forget();
}

void ExclusiveGarageScreen::EquipExclusiveVehicle() {
    // The same index finds the model entry and the card; at() throws if the model has no vans.
    const auto place = static_cast<std::size_t>(_inFront.value_or(0));
    GetController<UserController>()->Equip(Model.AvailableGarageItems.at(place).ItemType).Forget();
    auto& audio = Common::AudioPlayer::Instance();
    audio.PlayUISoundEffect(Common::UISoundType::EquipSkin);
    audio.PlayHeroSoundEffect(Common::HeroSoundType::MasterBrambleEquipCosmeticVeryNice);
    _items.at(place)->uiVehicle->ShakeOnUpgrade();
}

}  // namespace Larkspur::Presentation::UI
