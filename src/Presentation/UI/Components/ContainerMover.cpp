#include "Presentation/UI/Components/ContainerMover.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

void ContainerMover::PositionContainer(int currentLevel) {
    constexpr int firstLevelThatMoves = 4, rewardsPerDepot = 10;
    constexpr float leastSeconds = 0.4f;
    const int level = std::clamp(currentLevel, 0, amountOfItemsInContainer);
    _seconds = leastSeconds + moveToTargetTimeMultiplier * static_cast<float>(level);
    _targetX = startXPosition;
    if (level >= firstLevelThatMoves) {
        const int depots = (level - 1) / rewardsPerDepot;
        _targetX = -(startOffsetX + singleItemWidth * static_cast<float>(level - firstLevelThatMoves) + depotWidth * static_cast<float>(depots));
    }
    _passed = 0;
    _isMoving = true;
}

void ContainerMover::ResetContainerPosition() {
    _isMoving = false;
    MoveTo(startXPosition);
}

void ContainerMover::OnUpdate() {
    if (!_isMoving) return;
    _passed += Engine::Time().FrameTime();
    const float share = std::min(_passed / _seconds, 1.0f);
    MoveTo(startXPosition + animationCurve.Evaluate(share) * (_targetX - startXPosition));
    _isMoving = share < 1;
}

}  // namespace Larkspur::Presentation::UI
