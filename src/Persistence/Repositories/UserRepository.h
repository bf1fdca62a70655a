#pragma once
#include <memory>
#include <optional>

#include "Core/User/UserData.h"
#include "Persistence/Abstraction/IRepository.h"

namespace Larkspur::Persistence {

/// The player's save: one object for as long as the game runs, an encrypted file on this device and a copy in the cloud. Take it with
/// Load, change it, and Save it. A restored copy is written into the same object, so it may be kept; entries of its lists may not, across
/// a wait.
///
/// The copy with more progress wins. Nothing is uploaded before the cloud was read and found not to be ahead of this device.
class UserRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage& localFileStorage, Core::IRemoteFileStorage& remoteFileStorage, Core::ILocalPrefsStorage&,
                    Core::IOnlineDataStorage&) override;

    /// Game levels above it count as this one when copies are compared: the start of the game lowers them to it. To be set before Load.
    void SetHighestGameLevel(int highestGameLevel) { _highestGameLevel = highestGameLevel; }

    /// The same object for everybody. The first call reads both copies and waits a few seconds for the cloud.
    Engine::Task<std::shared_ptr<Core::UserData>> Load();
    /// Done a frame later, within a Claim at once. Disk and cloud take their time; the game need not wait for them.
    Engine::Task<> Save(std::shared_ptr<Core::UserData> data);
    /// Waits until the last save is on disk; false when it did not get there.
    bool Flush() { return _localFileStorage->Flush(FileName); }
    /// Asks the cloud again, if it could not be read or was ahead. True when its copy has replaced the save.
    Engine::Task<bool> TryRecoverFromCloud();

    /// One write for whatever takes a price and gives goods, so that the player never has one without the other:
    ///
    ///     const auto user = co_await _users->Load();
    ///     const UserRepository::Claim claim(*_users);
    ///     if (!co_await wallet.TryDecreaseResource(...)) co_return false;
    ///     co_await boxes.GiveLootBox(...);
    ///     co_return true;
    ///
    /// For as long as it lives, saves are only noted and end at once; its end writes. When it ends by an error, the save is put back as it
    /// was, into the same object (entries of its lists are then others). Claims may lie within claims: only the outermost writes. Everything
    /// in one runs through within a frame, so that no second tap comes between: no film, dialog or answer from outside is awaited.
    class Claim {
    public:
        explicit Claim(UserRepository& users);
        ~Claim();
        Claim(const Claim&) = delete;

    private:
        UserRepository& _users;
        Core::UserData _before;
        const bool _wasSaveNoted;
        const int _errors;  // that were under way when it began
        const long _frame;
    };

    /// Gives a save what every player owns.
    static void EnsureUserDataIntegrity(Core::UserData& data);

    static constexpr const char* FileName = "WXUserData";

private:
    Engine::Task<std::shared_ptr<Core::UserData>> LoadFromStorage();
    void Write();
    Engine::Task<> UploadToCloud();
    Engine::Task<> VerifyCloud();
    Engine::Task<Core::RemoteFileLoadResult<Core::UserData>> LoadFromCloud() { return _remoteFileStorage->LoadFile<Core::UserData>(FileName, true); }

    Core::ILocalFileStorage* _localFileStorage = nullptr;
    Core::IRemoteFileStorage* _remoteFileStorage = nullptr;
    int _highestGameLevel = std::numeric_limits<int>::max();
    std::shared_ptr<Core::UserData> _cache;
    std::optional<Engine::Task<std::shared_ptr<Core::UserData>>> _loadTask;
    int _claims = 0;             // under way, one within the other
    bool _isSaveNoted = false;   // by one of them
    bool _isLoading = false;
    bool _isCloudVerified = false;  // it was read and is not ahead: uploads go on
    bool _isCloudAhead = false;     // uploads wait for a recovery or the next start
    bool _isCheckingCloud = false;
    bool _isRecoveringFromCloud = false;
};

}  // namespace Larkspur::Persistence
