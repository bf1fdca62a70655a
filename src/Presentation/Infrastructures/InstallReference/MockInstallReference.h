#pragma once
#include "Core/Infrastructures/RemoteConfig.h"

namespace Larkspur::Presentation::Infrastructures {

/// Never knows where a player came from. Whoever needs to know gives up after a while.
class MockInstallReference : public Core::IInstallReference {
public:
    void BindDependency(Core::IRemoteConfig&) override {}
    Engine::Task<> Initialize() override {
        FinishInitialization(false);
        co_return;
    }
    Core::InstallReferenceConfig GetConfig() const override { return {}; }
};

}  // namespace Larkspur::Presentation::Infrastructures
