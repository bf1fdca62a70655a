/*
 * Drives the loading dialog's animator through one flag and waits for its opening and closing to
 * play out.
 */
#include "Presentation/UI/Modals/LoadingModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> LoadingModal::PlayShowAnimation(bool instant) {
    animator->SetBool("LoadingComplete", false);
    const auto opening = animator->State();
    if (!instant) co_await WaitUntil([this, &opening] { return animator->State() != opening || animator->Progress() >= 1; });
}

Task<> LoadingModal::PlayHideAnimation(bool instant) {
    animator->SetBool("LoadingComplete", true);
    if (instant) co_return;
    // Gives the animator a frame to take up the flag; until then Progress may still be that of the
    // state before.
    co_await NextFrame();
    co_await WaitUntil([this] { return animator->Progress() >= 1; });
}

}  // namespace Larkspur::Presentation::UI
