/*
 * Passes the game's preferences on to the engine's store and keeps no values of its own. A getter
 * falls back to the caller's default only when the engine has no value to give.
 */
#pragma once
#include "Core/Infrastructures/Storage.h"
#include "Engine/Storage/Preferences.h"

namespace Larkspur::Presentation::Infrastructures {

/// The engine's preferences.
class ObscuredPrefsStorage : public Core::ILocalPrefsStorage {
public:
    // Only a reference is kept, so preferences passed in must outlive this object.
    explicit ObscuredPrefsStorage(Engine::Preferences& preferences = Engine::Preferences::Get()) : _preferences(preferences) {}

    // A stored false wins over a default of true; the default stands in for a missing value only.
    bool GetBool(const std::string& key, bool defaultValue) override { return _preferences.GetBool(key).value_or(defaultValue); }
    void SetBool(const std::string& key, bool value) override { _preferences.Set(key, value); }
    int GetInt(const std::string& key, int defaultValue) override { return _preferences.GetInt(key).value_or(defaultValue); }
    void SetInt(const std::string& key, int value) override { _preferences.Set(key, value); }
    std::string GetString(const std::string& key, const std::string& defaultValue) override { return _preferences.GetString(key).value_or(defaultValue); }
    void SetString(const std::string& key, const std::string& value) override { _preferences.Set(key, value); }
    void DeleteString(const std::string& key) override { _preferences.Delete(key); }

private:
    Engine::Preferences& _preferences;
};

}  // namespace Larkspur::Presentation::Infrastructures
