#pragma once
// Where records are kept: files and small values on this device, a copy of the files and a document store in the cloud.
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Core/Infrastructures/IInfrastructure.h"
#include "Core/Infrastructures/Leaderboard.h"
#include "Engine/Storage/StoredRecord.h"
#include "Shared/Course/EndlessLevelData.h"

namespace Larkspur::Core {

class IAuthentication;
struct UserStatistics;

/// Files on this device, one a record, as indented JSON. A file is read with the same `encryptData` as it was written with.
class ILocalFileStorage : public IInfrastructure {
public:
    /// Stores the record as it is now. The disk takes its time, so this does not wait for it; Flush does.
    template <class T>
    void SaveFile(const std::string& fileName, const T& jsonFile, bool encryptData) {
        SaveText(fileName, Engine::WriteSealed(jsonFile), encryptData);
    }
    /// Waits until the record is safely on disk. False when it did not get there: the reason is in the log, the file as it was before.
    virtual bool Flush(const std::string& fileName) = 0;

    /// A new record when there is no file, or none that can be read.
    template <class T>
    T LoadFile(const std::string& fileName, bool encryptData) { return TryLoadFile<T>(fileName, encryptData).value_or(T{}); }
    /// Nothing instead.
    template <class T>
    std::optional<T> TryLoadFile(const std::string& fileName, bool encryptData) {
        std::optional<T> record;
        LoadText(fileName, encryptData, [&](const std::string& text) { record = Engine::ReadSealed<T>(text, fileName); });
        return record;
    }

protected:
    virtual void SaveText(const std::string& fileName, std::string text, bool encryptData) = 0;
    /// Hands the file's text to `read`, which throws when it makes no sense of it; then an older copy has its turn.
    virtual void LoadText(const std::string& fileName, bool encryptData, const std::function<void(const std::string& text)>& read) = 0;
};

/// What came of reading a copy in the cloud. One that is readable but has no data says that there is none yet.
template <class T>
struct RemoteFileLoadResult {
    bool IsReadable = false;
    std::optional<T> Data;

    static RemoteFileLoadResult Readable(std::optional<T> data) { return {true, std::move(data)}; }
    static RemoteFileLoadResult Unreadable() { return {}; }
};

/// Copies of the files in the cloud. Adapters may leave the encryption to the service.
class IRemoteFileStorage : public IInfrastructure {
public:
    virtual void BindDependency(IAuthentication& authentication) = 0;

    /// Stores the record as it is now. Whether it arrives is not reported.
    template <class T>
    Engine::Task<> SaveFile(const std::string& fileName, const T& jsonFile, bool encryptData) {
        return SaveText(fileName, Engine::WriteSealed(jsonFile), encryptData);
    }
    template <class T>
    Engine::Task<RemoteFileLoadResult<T>> LoadFile(std::string fileName, bool encryptData) {
        const auto data = std::make_shared<std::optional<T>>();
        const bool isReadable = co_await LoadText(fileName, encryptData, [data, fileName](const std::string& text) {
            if (text != "null") *data = Engine::ReadSealed<T>(text, fileName);
        });
        co_return isReadable ? RemoteFileLoadResult<T>::Readable(std::move(*data)) : RemoteFileLoadResult<T>::Unreadable();
    }

protected:
    virtual Engine::Task<> SaveText(std::string fileName, std::string text, bool encryptData) = 0;
    /// Hands the copy's text to `read`, which throws when it makes no sense of it; not when there is no copy, or an empty one. Gives
    /// whether the cloud was reached and, if there was a text, it made sense.
    virtual Engine::Task<bool> LoadText(std::string fileName, bool encryptData, std::function<void(const std::string& text)> read) = 0;
};

/// Small values by name. A getter gives its default for a name that is not there. They work before Initialize.
class ILocalPrefsStorage : public IInfrastructure {
public:
    virtual bool GetBool(const std::string& key, bool defaultValue) = 0;
    virtual void SetBool(const std::string& key, bool value) = 0;
    virtual int GetInt(const std::string& key, int defaultValue) = 0;
    virtual void SetInt(const std::string& key, int value) = 0;
    virtual std::string GetString(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetString(const std::string& key, const std::string& value) = 0;
    /// Also deletes a value of another type.
    virtual void DeleteString(const std::string& key) = 0;
};

/// A store of documents that players share.
class IOnlineDataStorage : public IInfrastructure {
public:
    virtual Engine::Task<std::vector<LeaderboardCountryData>> GetLeaderboardTopCountries(std::string collection, std::string field, int limit) = 0;
    virtual Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData(std::string collection) = 0;
    virtual Engine::Task<> UploadStatistics(UserStatistics stats) = 0;
};

}  // namespace Larkspur::Core
