#pragma once
#include "Core/Infrastructures/RemoteConfig.h"

namespace Larkspur::Presentation::Infrastructures {

/// No remote values: everything stays as it was designed.
class MockRemoteConfig : public Core::IRemoteConfig {
public:
    void BindDependency(const Core::GameDesignConfig& gameDesignConfig) override { _remoteConfigData.TakeDesignValues(gameDesignConfig); }
    const Core::RemoteConfigData& RemoteConfigData() const override { return _remoteConfigData; }

private:
    Core::RemoteConfigData _remoteConfigData;
};

}  // namespace Larkspur::Presentation::Infrastructures
