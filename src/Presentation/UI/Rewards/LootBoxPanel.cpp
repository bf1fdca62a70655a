#include "Presentation/UI/Rewards/LootBoxPanel.h"

#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> LootBoxPanel::ShowLootBoxAsync(InterfaceAdapter::ViewLootBox box, LootBoxActions actions) {
    ResetPanel();
    const auto& style = Style<LootBoxStyle>().GetStyle(box.LootBoxType);
    boxImage->sprite = style.CloseIcon;
    Show().Forget();
    co_await TapOn(openButton);
    boxImage->sprite = style.OpenIcon;
    ShowRewards(box);
    co_await TapOn(doneButton);
    if (!co_await actions.TryClaimLootBoxFunc(box.ID)) throw std::runtime_error("the box " + box.ID + " cannot be claimed");
}

void LootBoxPanel::ResetPanel() {
    _box.Cancel();
    _box = CancellationSource();
    openButton->Object().SetActive(false);
    doneButton->Object().SetActive(false);
    auto& row = rewards->Object();
    while (!row.Children().empty()) row.Children().front()->DestroyNow();
}

Task<> LootBoxPanel::TapOn(Ref<Button> button) {
    bool isTapped = false;
    const Lifetime listening;
    button->Object().SetActive(true);
    button->onClick.Subscribe(listening, [&] { isTapped = true; });
    co_await WaitUntil([&] { return isTapped; }, _box.Token());
    button->Object().SetActive(false);
}

void LootBoxPanel::ShowRewards(const InterfaceAdapter::ViewLootBox& box) {
    for (const auto& reward : box.CurrencyRewards) AddReward(Style<CurrencyStyle>().GetIcon(reward.Currency), reward.GatheredAmount);
    for (const auto& reward : box.CosmeticRewards) AddReward(reward.CosmeticView.Icon, std::max(1, reward.CosmeticView.GatheredShard));
    for (const auto vehicle : box.VehicleRewards) AddReward(Style<ExclusiveVehicleStyle>().GetIcon(vehicle), 1);
}

void LootBoxPanel::AddReward(const Asset<Sprite>& picture, int amount) {
    auto& tile = Instantiate(*rewardPrefab, &rewards->Object());
    tile.Find("Thing")->GetComponent<Image>()->sprite = picture;
    tile.Find("Count")->SetActive(amount > 1);
    tile.Find("Count/Label")->GetComponent<Text>()->SetText(Format("{0:N0}", amount));
}

}  // namespace Larkspur::Presentation::UI
