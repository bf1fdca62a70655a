#pragma once
#include "Core/Infrastructures/RemoteConfig.h"
#include "Services/RemoteValues.h"

namespace Larkspur::Core {
class IFirebaseCore;
}

namespace Larkspur::Presentation::Infrastructures {

/// Writes values from afar into the design tables: at the start, if they come within 3 s, and whenever they change later. Without any, everything
/// stays as it was designed.
class FirebaseRemoteConfig : public Core::IRemoteConfig {
public:
    explicit FirebaseRemoteConfig(std::function<std::shared_ptr<Services::RemoteValues>()> open) : _open(std::move(open)) {}
    void BindDependency(const Core::GameDesignConfig& gameDesignConfig) override;
    void BindDependency(Core::IFirebaseCore& firebaseCore) { _firebaseCore = &firebaseCore; }

    bool CanBlockStartup() const override { return true; }
    Engine::Task<> Initialize() override;
    const Core::RemoteConfigData& RemoteConfigData() const override { return _remoteConfigData; }

private:
    Engine::Task<> FetchData();
    Engine::Task<> ActivateValues();
    void OnRemoteConfigValuesActivated();
    void TakeDefaults();

    std::function<std::shared_ptr<Services::RemoteValues>()> _open;
    std::shared_ptr<Services::RemoteValues> _service;
    Core::IFirebaseCore* _firebaseCore = nullptr;
    const Core::GameDesignConfig* _gameDesignConfig = nullptr;
    Core::RemoteConfigData _remoteConfigData;
};

}  // namespace Larkspur::Presentation::Infrastructures
