/*
 * Brings the save in from disk and cloud, shares it through _cache, and writes it to disk first
 * and then to the cloud. Save writes at once unless a Claim is open; then the outermost claim
 * writes at its end, if a save was noted. Uploads depend on _isCloudVerified, which is set after
 * the cloud was read, by the load, a check or a recovery.
 */
#include "Persistence/Repositories/UserRepository.h"

#include <utility>

#include "Engine/Basics/Busy.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Persistence {

using namespace Core;
using namespace Engine;

namespace {

// Without a main loop this is 0 at both ends of a claim, which then sees no change of frame.
long FrameCount() { return MainLoop::Exists() ? MainLoop::Current().time.FrameCount() : 0; }

template <class TItem>
void OwnAtLeast(std::vector<TItem>& owned, TItem item) {
    if (std::ranges::find(owned, item) == owned.end()) owned.push_back(item);
}

}  // namespace

void UserRepository::Initialize(ILocalFileStorage& localFileStorage, IRemoteFileStorage& remoteFileStorage, ILocalPrefsStorage&,
                                IOnlineDataStorage&) {
    _localFileStorage = &localFileStorage;
    _remoteFileStorage = &remoteFileStorage;
}

Task<std::shared_ptr<UserData>> UserRepository::Load() {
    if (_cache) return Finished(_cache);
    // While a load runs, further callers share its task; a second load would make a second object.
    if (!_isLoading) _loadTask = LoadFromStorage();
    return *_loadTask;
}

Task<std::shared_ptr<UserData>> UserRepository::LoadFromStorage() {
    const Busy loading(_isLoading);
    auto data = std::make_shared<UserData>(_localFileStorage->LoadFile<UserData>(FileName, true));
    auto cloud = co_await LoadFromCloud();
    // A cloud that was read but holds no copy counts as verified too, so a first upload isn't held
    // back.
    _isCloudVerified = cloud.IsReadable;
    if (cloud.Data && cloud.Data->HasMoreProgressThan(*data, _highestGameLevel)) *data = std::move(*cloud.Data);
    EnsureUserDataIntegrity(*data);
    // Set last, so that Load doesn't hand out a save that is still being compared and completed.
    _cache = data;
    co_return data;
}

void UserRepository::EnsureUserDataIntegrity(UserData& data) {
    OwnAtLeast(data.Cosmetics.OwnedSkins, Shared::SkinItems::DefaultSkin);
    OwnAtLeast(data.Cosmetics.OwnedToppers, Shared::TopperItems::DefaultTopper);
    OwnAtLeast(data.Cosmetics.OwnedTrails, Shared::TrailItems::DefaultTrail);
    OwnAtLeast(data.Cosmetics.OwnedWheels, Shared::WheelItems::DefaultWheel);
}

Task<> UserRepository::Save(std::shared_ptr<UserData> data) {
    _cache = std::move(data);
    if (_claims > 0) {
        _isSaveNoted = true;
        co_return;
    }
    Write();
    co_await NextFrame();
}

void UserRepository::Write() {
    // If the last save was at 12:00 and the clock says 11:00, the new time is just past 12:00; at
    // 12:05 it is 12:05.
    const auto last = _cache->LastSaveTime.ToUniversalTime();
    _cache->LastSaveTime = std::max(DateTime::UtcNow(), last + TimeSpan(1));  // also when the clock was set back: a newer save must count as newer
    _localFileStorage->SaveFile(FileName, *_cache, true);
    UploadToCloud().Forget();
}

UserRepository::Claim::Claim(UserRepository& users)
    : _users(users),
      _before(users._cache ? *users._cache : throw std::logic_error("the save must be loaded before a claim begins")),
      _wasSaveNoted(users._isSaveNoted),
      _errors(std::uncaught_exceptions()),
      _frame(FrameCount()) {
    // Counted after the members are set up: if the constructor throws for want of a save, _claims
    // is unchanged.
    ++_users._claims;
}

UserRepository::Claim::~Claim() {
    --_users._claims;
    // Errors are compared with the number at the start, not with 0, so a claim begun while another
    // error unwinds isn't taken for failed. Leaving by a return, even of false, puts nothing back.
    if (FrameCount() != _frame) {  // others have changed the save meanwhile: it cannot be put back
        LogError("[UserRepository] A claim has waited and held back every other save.");
    } else if (std::uncaught_exceptions() > _errors) {
        *_users._cache = std::move(_before);
        // A save noted before this claim began stays noted, although the claim's own is dropped.
        _users._isSaveNoted = _wasSaveNoted;
    }
    // The order matters: an inner claim returns before the exchange and leaves the note to the
    // outer one.
    if (_users._claims > 0 || !std::exchange(_users._isSaveNoted, false)) return;
    // Destructors are noexcept by default, so an error that left this one would end the program.
    try {
        _users.Write();
    } catch (const std::exception& error) {
        LogError("[UserRepository] A claim cannot be written: {0}", error);
    }
}

Task<> UserRepository::UploadToCloud() {
    if (!_isCloudVerified) {
        // An upload asked for during a check is dropped, but the one that began the check sends
        // *_cache as it is afterwards, with later changes.
        if (_isCloudAhead || _isCheckingCloud) co_return;
        co_await VerifyCloud();
        if (!_isCloudVerified) co_return;
    }
    co_await _remoteFileStorage->SaveFile(FileName, *_cache, true);
}

Task<> UserRepository::VerifyCloud() {
    const Busy checking(_isCheckingCloud);
    const auto cloud = co_await LoadFromCloud();
    // Neither flag changes, so the next upload tries the check again.
    if (!cloud.IsReadable) co_return;
    if (cloud.Data && cloud.Data->HasMoreProgressThan(*_cache, _highestGameLevel)) {
        _isCloudAhead = true;
        LogWarning("[UserRepository] Cloud save has more progress than this device. Not uploading; it will be restored on the next launch.");
    } else {
        _isCloudVerified = true;
    }
}

Task<bool> UserRepository::TryRecoverFromCloud() {
    if (!_cache || _isRecoveringFromCloud || (_isCloudVerified && !_isCloudAhead)) co_return false;
    const Busy recovering(_isRecoveringFromCloud);
    try {
        auto cloud = co_await LoadFromCloud();
        if (!cloud.IsReadable) co_return false;
        // Compared after the wait, so progress made meanwhile counts for this device.
        const bool isAhead = cloud.Data && cloud.Data->HasMoreProgressThan(*_cache, _highestGameLevel);
        if (isAhead) {
            *_cache = std::move(*cloud.Data);
            EnsureUserDataIntegrity(*_cache);
            // Goes past Write, so LastSaveTime stays that of the cloud's copy and no upload
            // begins.
            _localFileStorage->SaveFile(FileName, *_cache, true);
            LogInformation("[UserRepository] Restored progress from the cloud save (level index {0}).", _cache->Progress.GameLevel);
        }
        // Reached whether or not the copy was taken: the cloud is no longer ahead, so uploads may
        // go on.
        _isCloudVerified = true;
        _isCloudAhead = false;
        co_return isAhead;
    } catch (const std::exception& error) {
        LogError("[UserRepository] TryRecoverFromCloud: {0}", error);
    }
    co_return false;
}

}  // namespace Larkspur::Persistence
