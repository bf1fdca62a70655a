#pragma once
// The two ends of a course: the depot from which the van sets out, and the recipient's house with the finish line.
#include "Engine/Basics/Event.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"
#include "Shared/Course/MapConfigData.h"

namespace Larkspur::CrestlineSystem {

/// Tells of every part of the van that enters its trigger.
class FinishLine : public Engine::Component, public Engine::ContactListener {
public:
    DESCRIBE(FinishLine)

    Engine::Event<> onVehicleCollide;
    void OnTriggerEnter(Engine::Collider& other) override {
        if (other.Object().tag == "Player") onVehicleCollide.Raise();
    }
};

/// On the root of the start's and the end's template. Their places count even when an endless run hides what stands there.
class CourseEnd : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> content;  // all that can be seen or touched
    DESCRIBE(CourseEnd, content)

    void Hide() { content->SetActive(false); }
};

}  // namespace Larkspur::CrestlineSystem
