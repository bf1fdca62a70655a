#pragma once
#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "Engine/ComponentList.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {

/// The services with real roads below them.
class DrivableGame : public GameServices {
public:
    DrivableGame() {
        Engine::RegisterComponentTypes(Engine::ComponentTypes::Get());
        CrestlineSystem::RegisterComponentTypes(Engine::ComponentTypes::Get());
        loop.Add<Engine::PhysicsWorld>();
        loop.scenes.Create("Game");
    }

    /// Of the run that goes on, or none.
    CrestlineSystem::CrestlineFacade* Road() {
        auto* scene = loop.scenes.Find("CrestlineScene");
        return scene ? scene->Roots().front()->GetComponentInChildren<CrestlineSystem::CrestlineFacade>() : nullptr;
    }
};

}  // namespace Larkspur::Application
