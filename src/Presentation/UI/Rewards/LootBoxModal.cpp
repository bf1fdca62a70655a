/*
 * Works through a queue of loot boxes, one at a time, in a single panel. UpdateModal adds to the
 * queue, and OpenBoxes runs until it is empty, then reports the closing and hides the dialog.
 */
#include "Presentation/UI/Rewards/LootBoxModal.h"

#include <utility>

#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "InterfaceAdapter/Run/TutorialController.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void LootBoxModal::UpdateModal(const LootBoxModalConfig& config) {
    _onClose = config.OnClose;
    for (const auto& box : config.LootBoxesReadyToClaim) {
        if (std::ranges::find(_boxes, box.ID, &InterfaceAdapter::ViewLootBox::ID) == _boxes.end()) _boxes.push_back(box);
    }
    // A running loop finds the new boxes by itself; a second one would open the same box again.
    if (!_isOpening) OpenBoxes().Forget();
}

Task<> LootBoxModal::OpenBoxes() {
    while (!_boxes.empty()) {
        const Busy busy(_isOpening);
        const auto box = _boxes.front();
        co_await Attempt(OpenBox(box));  // one that fails leads on to the next
        // Removed by ID and not from the front, as OnHide may have emptied the queue during the
        // wait.
        std::erase_if(_boxes, [&](const auto& each) { return each.ID == box.ID; });
    }
    TellThatItIsClosed();
    Hide().Forget();
}

Task<> LootBoxModal::OpenBox(InterfaceAdapter::ViewLootBox box) {
    using InterfaceAdapter::TutorialController;
    if (const auto home = std::dynamic_pointer_cast<InterfaceAdapter::HomePresenter>(Common::FindPresenter(typeid(InterfaceAdapter::HomeViewModel)))) {
        if (const auto now = co_await home->GetLootBox(box.ID)) box = *now;  // the boxes before it have changed what the player has
    }
    const bool isLesson = box.LootBoxType == Core::LootBoxType::TutorialBox2;
    if (isLesson) GetController<TutorialController>()->InformLevelTwoLootBoxOpen();
    co_await Attempt(lootBoxPanel->ShowLootBoxAsync(box, _modalConfig->LootBoxActions));
    if (isLesson) GetController<TutorialController>()->InformLevelTwoLootBoxOk();
    co_await lootBoxPanel->Hide();
}

void LootBoxModal::OnHide() {
    _boxes.clear();
    lootBoxPanel->ResetPanel();
    TellThatItIsClosed();
}

void LootBoxModal::TellThatItIsClosed() {
    // Emptied before the call, so that each opening is told once, whichever of the ways of closing
    // comes first.
    if (const auto onClose = std::exchange(_onClose, nullptr)) onClose();
}

}  // namespace Larkspur::Presentation::UI
