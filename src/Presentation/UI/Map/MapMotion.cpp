/*
 * Scrolls the land until a place is in the middle of the window, and lets the van leap to its next
 * stop.
 */
#include "Presentation/UI/Map/MapMotion.h"

#include "Presentation/UI/Components/ArcAnimation.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> MapContainerMover::PositionContainer(Vector3 targetPosition, bool ignoreAnimation) {
    const auto& window = scrollView->Object();
    const auto land = scrollView->content->AreaIn(window);
    const float width = Rectangle::Of(scrollView->Object()).Size().x, room = land.width - width;
    const float x = window.ToLocal(targetPosition).x - land.x;
    // With land 3000 wide and a window of 1000, room is 2000: a place at x = 1500 gives (1500 -
    // 500) / 2000 = 0.5, one at 200 is clamped to 0. Land no wider than the window stays at 0.
    const float share = room > 0 ? Clamp01((x - width / 2) / room) : 0;
    // Otherwise an earlier flight would go on pulling the land to its own goal.
    _flight.Stop();
    if (ignoreAnimation) {
        scrollView->SetNormalizedPosition({share, 1});
        co_return;
    }
    const float from = scrollView->NormalizedPosition().x;
    _flight = Animate(*this, {.seconds = 0.7f, .ease = Ease::QuadraticInOut}, [this, from, share](float part) {
        if (scrollView->IsMoving()) _flight.Stop();
        else scrollView->SetNormalizedPosition({Lerp(from, share, part), 1});
    });
    const auto flight = _flight.GetTask();  // a newer flight takes the member's place
    co_await flight;
}

void MapPointerHandler::Dress(const Shared::VehicleCosmeticData& cosmetics) {
    // No clothes are stored at first, so the first call passes even with default cosmetics.
    if (_clothes == cosmetics) return;
    _clothes = cosmetics;
    uiVehicle->SetAllCosmetics(cosmetics, true);
}

Task<> MapPointerHandler::TranslatePointer(Vector3 endPosition) {
    const auto end = Object().Parent()->ToLocal(endPosition);  // the land may move meanwhile
    co_await FlyInArc(Object(), Object().LocalPosition(), end);
    uiVehicle->vehicleAnimator->SetTrigger("Shake");
}

}  // namespace Larkspur::Presentation::UI
