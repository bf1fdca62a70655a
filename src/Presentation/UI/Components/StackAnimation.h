#pragma once
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

struct StackAnimationConfig {
    float MinRotation = -8, MaxRotation = 8;  // degrees
    float TotalAnimationDuration = 1.5f, MaxDelayBetweenItems = 0.25f;  // seconds
    Engine::Vector2 TotalStackOffset{100, 15}, MaxItemOffset{30, 5};
};

/// Something that can lie in a stack.
class IAnimatableUI {
public:
    virtual ~IAnimatableUI() = default;
    /// Lets it appear.
    virtual void Show() = 0;
    /// Where it lies in the stack, and how many degrees it leans.
    virtual void SetPosition(Engine::Vector2 position, float rotation) = 0;
};

/// Lays things out as a slightly messy stack and lets them appear one after the other. Ends with the last one, or with its owner.
Engine::Task<> PlayStackAnimation(Engine::Component& owner, std::vector<Engine::Ref<IAnimatableUI>> items, StackAnimationConfig config = {});

}  // namespace Larkspur::Presentation::UI
