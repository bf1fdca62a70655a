#pragma once
#include <stdexcept>

#include "Core/Infrastructures/Storage.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// A cloud that is always empty, for a game that is to stay on its device.
class MockServiceDataStorage : public Core::IRemoteFileStorage {
public:
    void BindDependency(Core::IAuthentication&) override {}
    void DeleteAllSavedData() { throw std::logic_error("a cloud that keeps nothing cannot delete it"); }

protected:
    Engine::Task<> SaveText(std::string, std::string, bool) override { co_await Engine::NextFrame(); }
    Engine::Task<bool> LoadText(std::string, bool, std::function<void(const std::string&)>) override {
        co_await Engine::NextFrame();
        co_return true;
    }
};

}  // namespace Larkspur::Presentation::Infrastructures
