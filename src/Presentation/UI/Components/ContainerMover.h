#pragma once
#include "Engine/Interface/Rectangle.h"
#include "Engine/Math/Curve.h"

namespace Larkspur::Presentation::UI {

/// Moves a long track of rewards to the place of a level, until the player drags it. Levels count from 1; depots stand between them.
class ContainerMover : public Engine::Component {
public:
    Engine::Ref<Engine::Rectangle> container;
    float singleItemWidth = 0, depotWidth = 0;
    int amountOfItemsInContainer = 0;
    Engine::Curve animationCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float moveToTargetTimeMultiplier = 0.01f;  // seconds more for each level
    float startOffsetX = 696, startXPosition = -118;
    DESCRIBE(ContainerMover, container, singleItemWidth, depotWidth, amountOfItemsInContainer, animationCurve, moveToTargetTimeMultiplier, startOffsetX,
             startXPosition)

    void PositionContainer(int currentLevel);
    void ResetContainerPosition();

    void OnEnabled() override { ResetContainerPosition(); }
    void OnUpdate() override;

private:
    void MoveTo(float x) {
        container->SetAnchoredPosition({x, container->AnchoredPosition().y});
        _x = container->AnchoredPosition().x;
    }

    float _x = 0, _targetX = 0, _seconds = 0, _passed = 0;
    bool _isMoving = false;
};

}  // namespace Larkspur::Presentation::UI
