#pragma once
#include "Core/Infrastructures/RemoteConfig.h"

namespace Larkspur::Presentation::Infrastructures {

/// assets/outside/install-references.json: who serves players from which source.
struct InstallReferenceConfigs {
    std::vector<Core::InstallReferenceConfig> Configs;
    DESCRIBE(InstallReferenceConfigs, Configs)

    static const InstallReferenceConfigs& Get();
    /// The first one; null when there is none.
    const Core::InstallReferenceConfig* GetConfigByReference(Core::InstallReferenceType referenceType) const;
};

/// Takes every player for one who came by himself.
class DefaultInstallReference : public Core::IInstallReference {
public:
    explicit DefaultInstallReference(const InstallReferenceConfigs& configs = InstallReferenceConfigs::Get()) : _configs(configs) {}
    void BindDependency(Core::IRemoteConfig& remoteConfig) override { _remoteConfig = &remoteConfig; }
    bool CanBlockStartup() const override { return true; }
    /// Ready after the remote values: who waits for this one finds them, too.
    Engine::Task<> Initialize() override;
    Core::InstallReferenceConfig GetConfig() const override { return _cachedConfig; }
    bool IsFreshInstall() const { return true; }

private:
    const InstallReferenceConfigs& _configs;
    Core::IRemoteConfig* _remoteConfig = nullptr;
    Core::InstallReferenceConfig _cachedConfig;
};

}  // namespace Larkspur::Presentation::Infrastructures
