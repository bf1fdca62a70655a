#pragma once
#include <atomic>
#include <map>
#include <set>

#include "Core/Infrastructures/Storage.h"
#include "Engine/Storage/SafeFile.h"

namespace Larkspur::Presentation::Infrastructures {

/// Files in the folder "Data" of the player's data folder. Nothing in a file tells whether it is encrypted.
class SecureFileStorage : public Core::ILocalFileStorage {
public:
    /// Works before anything else has started.
    static bool HasFile(const std::string& fileName);
    static std::filesystem::path Folder();
    /// Whether there was a file that LoadFile could make no sense of. It stays in the folder under another name.
    bool IsUnreadable(const std::string& fileName) const { return _unreadable.contains(fileName); }
    bool Flush(const std::string& fileName) override { return FileOf(fileName).Flush(); }
    /// False while the newest text of some file did not get to the disk.
    bool CanStore() const { return _canStore; }
    void DeleteAllSavedData();

    void SaveText(const std::string& fileName, std::string text, bool encryptData) override;
    void LoadText(const std::string& fileName, bool encryptData, const std::function<void(const std::string& text)>& read) override;

private:
    Engine::SafeFile& FileOf(const std::string& fileName);

    std::atomic<bool> _canStore = true;  // written by the files' thread
    std::map<std::string, Engine::SafeFile> _files;
    std::set<std::string> _unreadable;
};

}  // namespace Larkspur::Presentation::Infrastructures
