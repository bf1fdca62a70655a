/*
 * Waits for Firebase, opens the service of remote values and writes what is active there into the
 * design. Fetches, cached values and later updates all end in OnRemoteConfigValuesActivated, which
 * finishes the start and raises OnRemoteConfigUpdated. Where no values are to be had, TakeDefaults
 * finishes the start with the design as it is.
 */
#include "Presentation/Infrastructures/RemoteConfig/FirebaseRemoteConfig.h"

#include "Core/Infrastructures/Authentication.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

void FirebaseRemoteConfig::BindDependency(const Core::GameDesignConfig& gameDesignConfig) {
    _gameDesignConfig = &gameDesignConfig;
    _remoteConfigData.TakeDesignValues(gameDesignConfig);
}

Task<> FirebaseRemoteConfig::Initialize() {
    constexpr double firstLaunchFetchBudget = 3;
    co_await WaitUntil([this] { return _firebaseCore->IsInitializeFinished(); });
    if (_firebaseCore->IsInitialized()) {
        _service = _open();
        _service->onUpdated.Subscribe(*this, [this](const std::vector<std::string>& keys, const std::string& error) {
            if (!error.empty()) {
                LogInformation("Error occurred while listening: {0}", error);
                return;
            }
            std::string names;
            for (const auto& key : keys) names += (names.empty() ? "" : ", ") + key;
            LogInformation("Updated keys: {0}", names);
            ActivateValues().Forget();
        });
        if (_service->Active().empty()) {
            // An answer after 1 s ends this wait at 1 s; without one it ends at 3 s, and the
            // defaults below let the start go on.
            co_await WhenAny(FetchData(), DelayTask(firstLaunchFetchBudget));
        } else {  // known from an earlier start
            OnRemoteConfigValuesActivated();
            FetchData().Forget();
        }
    }
    // Each path comes through here; it changes nothing when values were already taken.
    TakeDefaults();
}

Task<> FirebaseRemoteConfig::FetchData() {
    LogInformation("[FirebaseRemoteConfig] FetchData: Start");
    try {
        co_await _service->Fetch();
    } catch (const std::exception& error) {
        LogWarning("[FirebaseRemoteConfig] FetchData: {0}", error);
    }
    // Runs after a failed fetch too, so that an empty service leads to the defaults at once
    // instead of after the full 3 s.
    co_await ActivateValues();
    LogInformation("[FirebaseRemoteConfig] FetchData: End");
}

Task<> FirebaseRemoteConfig::ActivateValues() {
    co_await _service->Activate();
    OnRemoteConfigValuesActivated();
}

void FirebaseRemoteConfig::OnRemoteConfigValuesActivated() {
    if (_service->Active().empty()) {
        TakeDefaults();
        return;
    }
    _remoteConfigData.SetRemoteConfigData(_service->Active());
    // The design must be changed before the two calls below, or those who wait for them would read
    // the old tables.
    _remoteConfigData.ChangeDesign(*_gameDesignConfig);
    FinishInitialization(true);
    OnRemoteConfigUpdated.Raise();
    LogInformation("[FirebaseRemoteConfig] OnRemoteConfigValuesActivated: OnRemoteConfigUpdated Invoked");
}

void FirebaseRemoteConfig::TakeDefaults() {
    if (IsInitialized()) return;
    LogWarning("[FirebaseRemoteConfig] No fetched or cached values, using the defaults from the prefab.");
    FinishInitialization(true);
    OnRemoteConfigUpdated.Raise();
}

}  // namespace Larkspur::Presentation::Infrastructures
