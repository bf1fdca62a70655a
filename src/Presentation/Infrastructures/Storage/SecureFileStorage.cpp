/*
 * Keeps texts as files, encrypted or in clear. Saving, loading and flushing a name all go through
 * FileOf and so share one SafeFile. Writes report back through a callback that sets _canStore, and
 * a load that fails on an existing file puts its name in _unreadable.
 */
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"

#include "Common/Utilities/EncryptionUtilities.h"
#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
namespace fs = std::filesystem;

namespace {

// "User" becomes Data/User_Config.kfx.
fs::path SavePath(const std::string& fileName) { return SecureFileStorage::Folder() / (fileName + "_Config.kfx"); }

}  // namespace

fs::path SecureFileStorage::Folder() { return DataFolder() / "Data"; }
bool SecureFileStorage::HasFile(const std::string& fileName) { return SafeFile::Exists(SavePath(fileName)); }

// Made at the first use of a name and found again later. References into a std::map stay valid
// when others are added.
SafeFile& SecureFileStorage::FileOf(const std::string& fileName) { return _files.try_emplace(fileName, SavePath(fileName)).first->second; }

void SecureFileStorage::SaveText(const std::string& fileName, std::string text, bool encryptData) {
    FileOf(fileName).Write(encryptData ? Common::EncryptionUtilities::EncryptData(text) : std::move(text), [this](const std::exception* error) {
        // A null error means that the write succeeded, which also clears an earlier failure.
        _canStore = !error;
        if (error) LogError("SaveLoadManager: Save Error: {0}", *error);
    });
}

void SecureFileStorage::LoadText(const std::string& fileName, bool encryptData, const std::function<void(const std::string&)>& read) {
    // Asked before reading, as an unreadable file ends up under another name. A file that never
    // existed must not count as unreadable.
    const bool isThere = HasFile(fileName);
    const bool isRead = FileOf(fileName).Read([&](const std::string& text) { read(encryptData ? Common::EncryptionUtilities::DecryptData(text) : text); },
                                              [](const std::exception& error) { LogError("SaveLoadManager: Load Error: {0}", error); });
    if (isThere && !isRead) _unreadable.insert(fileName);
}

void SecureFileStorage::DeleteAllSavedData() {
    try {
        // Writes still waiting go out first, or they could bring a file back after the deletion.
        for (const auto& [name, file] : _files) file.Flush();
        if (!fs::exists(Folder())) return;
        for (const auto& entry : fs::directory_iterator(Folder())) {
            if (!entry.is_directory()) fs::remove(entry);
        }
    } catch (const std::exception& error) {
        LogError("[SaveLoadManager] DeleteAllSavedData: Error={0}", error);
    }
}

}  // namespace Larkspur::Presentation::Infrastructures
