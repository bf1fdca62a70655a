#pragma once
// Small records beside the save, each a text in the preferences.
#include "Core/Entities/EndlessProgressData.h"
#include "Core/Entities/TrialVehicleData.h"
#include "Engine/Basics/Log.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Persistence {

/// The record stored as a preference; nothing when there is none, or one that cannot be read.
template <class TRecord>
std::optional<TRecord> LoadPreference(Core::ILocalPrefsStorage& localPrefsStorage, const std::string& key) {
    const auto text = localPrefsStorage.GetString(key, "");
    if (text.empty()) return {};
    try {
        return Engine::ReadStored<TRecord>(text, key);
    } catch (const std::exception& error) {
        Engine::LogError("[Preferences] A stored record is damaged and counts as missing: {0}", error);
        return {};
    }
}

template <class TRecord>
void SavePreference(Core::ILocalPrefsStorage& localPrefsStorage, const std::string& key, const TRecord& record) {
    localPrefsStorage.SetString(key, Engine::WriteJson(Engine::ToValue(record), Engine::JsonLayout::Compact));
}

/// Each Load gives a record of its own; only Save stores its changes.
template <class TRecord>
class PreferenceRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage&, Core::IRemoteFileStorage&, Core::ILocalPrefsStorage& localPrefsStorage, Core::IOnlineDataStorage&) override {
        _localPrefsStorage = &localPrefsStorage;
    }
    TRecord Load() { return LoadPreference<TRecord>(*_localPrefsStorage, _key).value_or(TRecord{}); }
    void Save(const TRecord& data) { SavePreference(*_localPrefsStorage, _key, data); }

protected:
    explicit PreferenceRepository(const char* key) : _key(key) {}

private:
    const char* _key;
    Core::ILocalPrefsStorage* _localPrefsStorage = nullptr;
};

/// The streak of daily rewards. It is a part of the save, so that a day is marked in the same write that brings its reward. Saves that
/// don't have it yet find it among the preferences.
class DailyRewardRepository : public PreferenceRepository<Core::DailyRewardData> {
public:
    DailyRewardRepository() : PreferenceRepository("UserDailyRewards") {}
    /// Before the first Load. The save must have been loaded by then.
    void KeepIn(UserRepository& users) { _users = &users; }

    Core::DailyRewardData Load() {
        const auto& stored = User()->LiveOps.DailyReward;
        return stored ? *stored : PreferenceRepository::Load();
    }
    void Save(const Core::DailyRewardData& data) {
        User()->LiveOps.DailyReward = data;
        _users->Save(User()).Forget();
    }

private:
    std::shared_ptr<Core::UserData> User() { return _users->Load().GetResult(); }

    UserRepository* _users = nullptr;
};

class EndlessRepository : public PreferenceRepository<Core::EndlessProgressData> {
public:
    EndlessRepository() : PreferenceRepository("WX_Endless_Data") {}
};

class TrialVehicleRepository : public PreferenceRepository<Core::TrialVehicleData> {
public:
    TrialVehicleRepository() : PreferenceRepository("UserTrialVehicleData") {}
};

}  // namespace Larkspur::Persistence
