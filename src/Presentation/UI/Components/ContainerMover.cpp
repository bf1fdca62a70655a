/*
 * Slides the track from its start position to the place of a level. PositionContainer sets the
 * target and the duration, and OnUpdate moves along the curve until the time is over or something
 * else has moved the track.
 */
#include "Presentation/UI/Components/ContainerMover.h"

#include "Core/GameDesign/RewardConfigs.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

void ContainerMover::PositionContainer(int currentLevel) {
    constexpr int firstLevelThatMoves = 4;
    constexpr float leastSeconds = 0.4f;
    const int level = std::clamp(currentLevel, 0, amountOfItemsInContainer);
    _seconds = leastSeconds + moveToTargetTimeMultiplier * static_cast<float>(level);
    _targetX = startXPosition;
    if (level >= firstLevelThatMoves) {
        // Takes one off first, so a depot right behind this level does not count yet.
        const int depots = (level - 1) / Core::RouteRewardConfig::LevelsPerDepot;
        _targetX = -(startOffsetX + singleItemWidth * static_cast<float>(level - firstLevelThatMoves) + depotWidth * static_cast<float>(depots));
    }
    if (auto* window = container->Object().Parent()) {  // no farther than the track
        const float hidden = container->Size().x - Engine::Rectangle::Of(*window).Size().x;
        // A track of 3000 in a window of 1000 stops at 2000 left of its start; one that fits stays
        // there.
        _targetX = std::max(_targetX, startXPosition - std::max(hidden, 0.0f));
    }
    _passed = 0;
    _x = container->AnchoredPosition().x;
    _isMoving = true;
}

void ContainerMover::ResetContainerPosition() {
    _isMoving = false;
    MoveTo(startXPosition);
}

void ContainerMover::OnUpdate() {
    // MoveTo reads `_x` back from the container, so the exact comparison holds as long as nobody
    // else moves it.
    if (container->AnchoredPosition().x != _x) _isMoving = false;  // the player drags it
    if (!_isMoving) return;
    _passed += Engine::Time().FrameTime();
    const float share = std::min(_passed / _seconds, 1.0f);
    MoveTo(startXPosition + animationCurve.Evaluate(share) * (_targetX - startXPosition));
    _isMoving = share < 1;
}

}  // namespace Larkspur::Presentation::UI
