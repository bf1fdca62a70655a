#pragma once
#include <map>

#include "Core/Infrastructures/Storage.h"
#include "Services/SavedGames.h"

namespace Larkspur::Presentation::Infrastructures {

/// Copies of the files as saved games of the platform, in clear: the platform looks after them. Waits at most 7 s of game time for it.
/// A copy that makes no sense is kept under another name, and then counts as none.
class GoogleServiceDataStorage : public Core::IRemoteFileStorage {
public:
    /// `activate` starts the platform's service. It may throw, or give none.
    explicit GoogleServiceDataStorage(std::function<std::shared_ptr<Services::SavedGames>()> activate = ActivateOnThisDevice) : _activate(std::move(activate)) {}
    void BindDependency(Core::IAuthentication& authentication) override { _authentication = &authentication; }

    /// Waits for the first sign-in to end, whatever came of it. Should the service not start now, each later use tries again.
    Engine::Task<> Initialize() override;
    /// The platform knows no such thing.
    void DeleteAllSavedData();

protected:
    Engine::Task<> SaveText(std::string fileName, std::string text, bool encryptData) override;
    Engine::Task<bool> LoadText(std::string fileName, bool encryptData, std::function<void(const std::string& text)> read) override;

private:
    static std::shared_ptr<Services::SavedGames> ActivateOnThisDevice();
    /// Null, and an error in the log, when there is no service to talk to.
    Engine::Task<std::shared_ptr<Services::SavedGames>> GetSavedGames();
    /// Whether the text has arrived.
    Engine::Task<bool> Write(std::string fileName, std::string text);

    std::function<std::shared_ptr<Services::SavedGames>()> _activate;
    std::shared_ptr<Services::SavedGames> _savedGames;
    Core::IAuthentication* _authentication = nullptr;
    std::map<std::string, std::string> _pendingUploads;  // the newest text of each file
    bool _isUploading = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
