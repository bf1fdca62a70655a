/*
 * Keeps what the repositories write and gives it back at the next read, while public switches make
 * a storage full, slow, unreadable or broken. Files and uploads are kept as compact JSON, the
 * cloud's save as a record that is written out at each read, and preferences as typed values.
 * Reading works through a callback: the storage hands over the text, and whatever parsing throws
 * comes back through that call. StandInStorages bundles one of each, so that repositories can
 * share them and a test can keep them across several starts.
 */
#pragma once
// The four storages in memory, each with the troubles that a player may have with it.
#include <gtest/gtest.h>

#include <map>

#include "Core/Entities/UserStatistics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Storage.h"
#include "Core/User/UserData.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Persistence {

class StandInFiles : public Core::ILocalFileStorage {
public:
    std::map<std::string, std::string> texts;
    // Attempts are counted, so a write to a full disk and a read of a missing file are included.
    int reads = 0, writes = 0;
    bool isFull = false;
    std::function<void(const std::string& fileName, const std::string& text)> onWrite;

    // Goes past SaveText: it is not counted, not reported to onWrite, and works on a full disk
    // too.
    template <class T>
    void Put(const std::string& fileName, const T& record) { texts[fileName] = Engine::WriteJson(Engine::ToValue(record), Engine::JsonLayout::Compact); }

    Engine::Task<> Initialize() override { co_return; }
    // The only sign of a full disk, since SaveText returns nothing and drops the text silently.
    bool Flush(const std::string&) override { return !isFull; }

protected:
    void SaveText(const std::string& fileName, std::string text, bool encryptData) override {
        EXPECT_TRUE(encryptData) << fileName;  // as all records here are
        ++writes;
        // Called before the text is stored and even when the disk is full, so a test still finds
        // the earlier text in place.
        if (onWrite) onWrite(fileName, text);
        if (!isFull) texts[fileName] = text;
    }
    void LoadText(const std::string& fileName, bool encryptData, const std::function<void(const std::string&)>& read) override {
        EXPECT_TRUE(encryptData) << fileName;
        ++reads;
        // For a missing file the callback is never called, so the caller is left with what it had.
        if (!texts.contains(fileName)) return;
        try {
            read(texts[fileName]);
        } catch (const std::exception& error) {
            // Damaged text shows as an exception from the callback. It is logged and goes no
            // further, so the caller gets no record and no exception.
            Engine::LogError("SaveLoadManager: Load Error: {0}", error);
        }
    }
};

class StandInCloud : public Core::IRemoteFileStorage {
public:
    std::optional<Core::UserData> save;
    bool isReadable = true;
    bool isSlow = false;
    bool isBroken = false;  // as no cloud should be
    int reads = 0;
    std::vector<std::string> uploads;

    void Put(const Core::UserData& user) { save = user; }
    // Reads the latest upload back. -1 means that there was none, which differs from an upload at
    // level 0.
    int LastLevel() const { return uploads.empty() ? -1 : Engine::ReadStored<Core::UserData>(uploads.back(), "upload").Progress.GameLevel; }

    Engine::Task<> Initialize() override { co_return; }
    void BindDependency(Core::IAuthentication&) override {}

protected:
    Engine::Task<> SaveText(std::string, std::string text, bool) override {
        // Uploads are only listed and do not change save. A later load gives what the test has
        // Put, not what was uploaded.
        uploads.push_back(text);
        co_return;
    }
    Engine::Task<bool> LoadText(std::string, bool, std::function<void(const std::string&)> read) override {
        ++reads;
        // The wait comes first, so a slow cloud can still turn out broken or unreadable
        // afterwards.
        if (isSlow) co_await Engine::Delay(1);
        if (isBroken) throw std::runtime_error("the cloud is broken");
        // An empty cloud returns true without calling read, an unreadable one returns false. This
        // lets callers tell "no save" from "not known".
        if (isReadable && save) read(Engine::WriteJson(Engine::ToValue(*save), Engine::JsonLayout::Compact));
        co_return isReadable;
    }
};

class StandInPreferences : public Core::ILocalPrefsStorage {
public:
    Engine::Value::Record values;

    Engine::Task<> Initialize() override { co_return; }
    bool GetBool(const std::string& key, bool defaultValue) override { return Get(key, defaultValue); }
    void SetBool(const std::string& key, bool value) override { Set(key, value); }
    // Whole numbers are asked for with 64 bits, so the default is widened first and the result
    // narrowed again.
    int GetInt(const std::string& key, int defaultValue) override { return static_cast<int>(Get(key, std::int64_t{defaultValue})); }
    void SetInt(const std::string& key, int value) override { Set(key, value); }
    std::string GetString(const std::string& key, const std::string& defaultValue) override { return Get(key, defaultValue); }
    void SetString(const std::string& key, const std::string& value) override { Set(key, value); }
    // Removes a value of any type, as Set relies on. An unknown key changes nothing.
    void DeleteString(const std::string& key) override {
        std::erase_if(values, [&](const Engine::Value::Member& member) { return member.name == key; });
    }

private:
    template <class T>
    T Get(const std::string& key, T defaultValue) {
        for (const auto& member : values) {
            // A key has to be read as the type it was set with, because the result of As is used
            // directly.
            if (member.name == key) return *member.value.As<T>();
        }
        return defaultValue;
    }
    void Set(const std::string& key, Engine::Value value) {
        // Keeps each key unique. Get returns the first match, so an old value left in place would
        // hide the new one.
        DeleteString(key);
        values.push_back({key, std::move(value)});
    }
};

class StandInDocuments : public Core::IOnlineDataStorage {
public:
    int uploads = 0;

    Engine::Task<> Initialize() override { co_return; }
    Engine::Task<std::vector<Core::LeaderboardCountryData>> GetLeaderboardTopCountries(std::string, std::string, int) override {
        co_return std::vector<Core::LeaderboardCountryData>();
    }
    Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData(std::string) override { co_return std::vector<Shared::EndlessFlagData>(); }
    Engine::Task<> UploadStatistics(Core::UserStatistics) override {
        // The statistics themselves are dropped, and only the number of uploads can be checked.
        ++uploads;
        co_return;
    }
};

struct StandInStorages {
    StandInFiles files;
    StandInCloud cloud;
    StandInPreferences preferences;
    StandInDocuments documents;
};

}  // namespace Larkspur::Persistence
