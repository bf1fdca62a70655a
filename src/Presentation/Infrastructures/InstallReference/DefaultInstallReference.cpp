/*
 * Takes the Default entry from the authored list once the remote values are finished, and keeps a
 * copy for GetConfig.
 */
#include "Presentation/Infrastructures/InstallReference/DefaultInstallReference.h"

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

const InstallReferenceConfigs& InstallReferenceConfigs::Get() {
    constexpr auto file = "outside/install-references.json";
    // Read at the first call only; the reference stays valid until the program ends. If reading
    // throws, the next call tries again.
    static const auto configs = Engine::ReadAuthored<InstallReferenceConfigs>(Engine::ReadAuthoredFile(file), std::string("assets/") + file);
    return configs;
}

const Core::InstallReferenceConfig* InstallReferenceConfigs::GetConfigByReference(Core::InstallReferenceType referenceType) const {
    const auto found = std::ranges::find(Configs, referenceType, &Core::InstallReferenceConfig::InstallReferenceType);
    return found == Configs.end() ? nullptr : &*found;
}

Engine::Task<> DefaultInstallReference::Initialize() {
    co_await Engine::WaitUntil([this] { return _remoteConfig->IsInitializeFinished(); });
    // Without such an entry the cached config keeps its initial values, and initialization still
    // counts as successful.
    if (const auto* config = _configs.GetConfigByReference(Core::InstallReferenceType::Default)) _cachedConfig = *config;
    co_await Engine::NextFrame();
    FinishInitialization(true);
}

}  // namespace Larkspur::Presentation::Infrastructures
