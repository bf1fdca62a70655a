#pragma once
#include <gtest/gtest.h>

#include "Common/MVVMBase/MvvmRepo.h"
#include "Common/MVVMBase/ViewKeys.h"
#include "Engine/Basics/Log.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {

/// The whole game without window and sound, in a data folder of its own; tests play it faster than real time.
class WholeGame : public testing::Test {
protected:
    WholeGame() {
        RegisterComponentTypes();
        loop.Add<Engine::Input>();
        loop.Add<Engine::Interface>();
        loop.Add<Common::ViewKeys>();
        loop.Add<Engine::PhysicsWorld>();
    }
    ~WholeGame() override { Close(); }

    /// Until the player with this save stands in the garage; what greets him there is closed.
    void Start(const std::string& save = returningPlayer) {
        StoreFirstSave(save);
        loop.scenes.Load("Game", Engine::SceneLoading::Single).Forget();
        Run(3);
        if (auto* greeting = dynamic_cast<Common::IModal*>(Common::MvvmRepo::TopView())) {
            greeting->Close();
            Run(0.5f);
        }
    }
    void Run(float seconds) { loop.Run(seconds, 0.02f); }

    /// On a root of the scene, such as the top bar.
    template <class TComponent>
    Engine::Ref<TComponent> Find() {
        for (const auto& root : loop.scenes.Active().Roots()) {
            if (auto* found = root->template GetComponent<TComponent>()) return found;
        }
        throw std::out_of_range("it lies on no root of the scene");
    }

    TemporaryDataFolder folder;
    Engine::LogCapture log;
    Engine::MainLoop loop;
};

}  // namespace Larkspur::Game
