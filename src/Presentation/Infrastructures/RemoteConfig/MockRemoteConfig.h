#pragma once
#include "Core/Infrastructures/RemoteConfig.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// No remote values: everything stays as it was designed.
class MockRemoteConfig : public Core::IRemoteConfig {
public:
    void BindDependency(const Core::GameDesignConfig& gameDesignConfig) override { _remoteConfigData.TakeDesignValues(gameDesignConfig); }
    const Core::RemoteConfigData& RemoteConfigData() const override { return _remoteConfigData; }
    Engine::Task<> Initialize() override {
        co_await Engine::NextFrame();
        FinishInitialization(true);
    }

private:
    Core::RemoteConfigData _remoteConfigData;
};

}  // namespace Larkspur::Presentation::Infrastructures
