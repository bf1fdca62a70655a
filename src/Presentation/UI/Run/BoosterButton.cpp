/*
 * Keeps one booster's data, its lock and its selection, and draws the button from these. Clicks go
 * through Toggle, outside changes through UpdateUI; both end in UpdateVisuals. The owner keeps the
 * list of chosen boosters and passes it back after each change.
 */
#include "Presentation/UI/Run/BoosterButton.h"

#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Shared::BoosterType;

void BoosterButton::OnCreated() {
    selectButton->onClick.Subscribe(*this, [this] { Toggle(); });
    stackCountButton->onClick.Subscribe(*this, [this] { Toggle(); });
    addStackButton->onClick.Subscribe(*this, [this] { onAddBoosterClick.Raise(_latestData.BoosterType); });
}

void BoosterButton::Toggle() {
    // With none in stock a click asks to buy instead of selecting.
    if (_latestData.Count <= 0) return onAddBoosterClick.Raise(_latestData.BoosterType);
    SetSelectedState(!_isSelected, false);
    UpdateVisuals();
}

void BoosterButton::UpdateUI(const InterfaceAdapter::ViewUserBooster& data, const std::vector<BoosterType>& selectedBoosters, bool ignoreNotify) {
    _latestData = data;
    boosterIcon->sprite = Style<BoosterShopStyle>().Get(data.BoosterType).Icon;
    nameText->SetTerm(Format("Booster_{0}", data.BoosterType));
    UpdateUI(selectedBoosters, ignoreNotify);
}

void BoosterButton::UpdateUI(const std::vector<BoosterType>& selectedBoosters, bool ignoreNotify) {
    const bool isChosen = std::ranges::count(selectedBoosters, _latestData.BoosterType) > 0;
    // Set before SetSelectedState, which reads it. With three others chosen this one locks, but a
    // chosen one stays open so that it can be given up.
    _isLocked = !_latestData.IsUnlocked || (selectedBoosters.size() >= MaximumChoice && !isChosen);
    SetSelectedState(_latestData.IsUnlocked && isChosen, ignoreNotify);
    UpdateVisuals();
}

void BoosterButton::SetSelectedState(bool isSelected, bool ignoreNotify) {
    if (_isLocked || isSelected == _isSelected || _latestData.Count <= 0) return;
    // Stored before the event, so a listener that calls UpdateUI from within it finds the state
    // equal and raises no second event.
    _isSelected = isSelected;
    if (!ignoreNotify) onBoosterSelectChange.Raise(_latestData.BoosterType, isSelected);
}

void BoosterButton::UpdateVisuals() {
    selectionBorder->SetActive(_isSelected);
    selectionIndicator->SetActive(_isSelected);
    lockObject->SetActive(_isLocked);
    selectButton->interactable = !_isLocked;
    stackCountButton->Object().SetActive(_latestData.Count > 0 && !_isSelected && !_isLocked);
    stackCountLabel->SetText(std::to_string(_latestData.Count));
    addStackButton->Object().SetActive(_latestData.Count <= 0 && !_isLocked);
    // A full choice shows the lock without this text.
    lockDescription->Object().SetActive(!_latestData.IsUnlocked);
    if (!_latestData.IsUnlocked) lockDescription->SetText(Texts::Get()("unlocks_at_delivery", _latestData.UnlockLevel));
}

}  // namespace Larkspur::Presentation::UI
