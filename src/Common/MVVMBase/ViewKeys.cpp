/*
 * Turns Escape and Enter into GoBack and GoOn of the top view, as long as that view can be touched
 * and leaves its keys to others.
 */
#include "Common/MVVMBase/ViewKeys.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Basics/Log.h"
#include "Engine/Interface/InputField.h"

namespace Larkspur::Common {

using namespace Engine;

void ViewKeys::OnFrameStart() {
    const auto& input = Input::Current();
    const bool isBack = input.WasPressed(Key::Escape), isOn = input.WasPressed(Key::Enter);
    if (!isBack && !isOn) return;
    auto* top = MvvmRepo::TopView();
    if (!top || !top->CanBeTouched() || top->KeepsKeys()) return;
    if (std::ranges::any_of(top->Object().GetComponentsInChildren<InputField>(), &InputField::IsActive)) return;  // the player types
    try {
        // When both keys are pressed in one frame, Escape wins and Enter is dropped.
        if (isBack) top->GoBack();
        else top->GoOn();
    } catch (const std::exception& error) {
        LogError("[{0}] A key has failed: {1}", top->Object().Name(), error);
    }
}

}  // namespace Larkspur::Common
