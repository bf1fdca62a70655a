/*
 * Carries leaderboard rows, endless flags and player statistics between the game and the shared
 * document store. Initialize waits for the Firebase core and opens the store only if that came up;
 * until then, or without a network, the other methods return early with an empty answer. The reads
 * of whole lists go through ReadRows, which turns documents into rows and a failure into an empty
 * list. A failure in GetLeaderboardUserData or UpdateLeaderboardUserData reaches the caller
 * instead.
 */
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"

#include "Core/Entities/UserStatistics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Presentation/Infrastructures/Leaderboard/LeaderboardUtils.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Core;
using namespace Engine;
using Services::Document;

namespace {

constexpr double documentStoreTimeout = 5;

/// The documents as rows. A store that fails gives none, and a line in the log.
template <class Convert, class TRow = std::invoke_result_t<Convert, const Document&>>
Task<std::vector<TRow>> ReadRows(Task<std::vector<Document>> documents, Convert convert, const char* failure) {
    std::vector<TRow> rows;
    try {
        // All or nothing: should the third document fail to convert, the two rows already made are
        // dropped, and the caller gets the fresh empty vector below.
        for (const auto& document : co_await documents) rows.push_back(convert(document));
        co_return rows;
    } catch (const std::exception& error) {
        // `failure` is the log format itself, so it needs a {0} where the error is to appear.
        LogError(failure, error);
    }
    co_return std::vector<TRow>();
}

}  // namespace

// BindDependency must have been called before this. The wait ends on success and on failure alike,
// so the result has to be asked for separately.
Task<> FirestoreDataStorage::Initialize() {
    LogInformation("[FirestoreDataStorage] Initialize : started");
    co_await WaitUntil([this] { return _firebaseCore->IsInitializeFinished(); });
    if (_firebaseCore->IsInitialized()) {
        _firestore = _open();
        LogInformation("[FirestoreDataStorage] Init: FirebaseApp initialized successfully");
    } else {
        LogWarning("[FirestoreDataStorage] Init: Failed to initialize Firebase");
    }
    // Also false when Firebase is up but _open gave null.
    FinishInitialization(_firestore != nullptr);
}

Task<> FirestoreDataStorage::UploadStatistics(UserStatistics stats) {
    // The first reason that applies is the one logged. The null test of _remoteConfig has to stay
    // before the call through it.
    const char* refusal = !IsInitialized()                                       ? "FirestoreDataStorage is not initialized."
                          : !IsAvailable()                                       ? "FirestoreDataStorage is not available."
                          : !_remoteConfig || !_remoteConfig->IsInitialized() ? "Remote config is not initialized."
                                                                                 : nullptr;
    if (refusal) {
        LogWarning("[FirestoreDataStorage] {0} Cannot upload stats.", refusal);
        co_return;
    }
    // Being switched off is a normal state, so unlike the refusals above it leaves no line in the
    // log.
    if (!_remoteConfig->RemoteConfigData().FirestoreRemoteConfig.IsFireStoreEnabled) co_return;
    // The id becomes the name of the player's document, so without one there is nowhere to write.
    if (!stats.UserId || stats.UserId->empty()) {
        LogError("[FirestoreDataStorage] Cannot upload statistics: UserId is null or empty.");
        co_return;
    }
    try {
        auto document = *ToValue(stats).As<Document>();
        // The extra field goes right behind this one. The name must match a member that ToValue
        // writes for UserStatistics, as the insertion below counts on finding it.
        const auto revenue = std::ranges::find(document, "TotalAdRevenue", &Value::Member::name);
        document.insert(revenue + 1, {"TotalPurchasingRevenue", 0.0});  // the game sells nothing for money
        co_await _firestore->Replace("Statistics_" + ApplicationVersion(), *stats.UserId, std::move(document), "LastUpdatedTimestamp");
    } catch (const std::exception& error) {
        LogError("[FirestoreDataStorage] Error uploading: {0}", error);
    }
}

// No time limit here, unlike GetLeaderboardTopPlayers: the caller waits as long as the query
// takes.
Task<std::vector<LeaderboardCountryData>> FirestoreDataStorage::GetLeaderboardTopCountries(std::string collection, std::string field, int limit) {
    if (!IsAvailable()) co_return std::vector<LeaderboardCountryData>();
    co_return co_await ReadRows(_firestore->Query({collection, field, false, limit}), &LeaderboardUtils::FromCountryDictionary, "{0}");
}

Task<std::vector<Shared::EndlessFlagData>> FirestoreDataStorage::GetEndlessFlagData(std::string collection) {
    if (!IsAvailable()) co_return std::vector<Shared::EndlessFlagData>();
    co_return co_await ReadRows(_firestore->Query({collection}), &Shared::EndlessFlagData::FromDictionary, "[FirestoreDataStorage] GetEndlessFlagData error: {0}");
}

// ------------------------------------------------------------- the leaderboard of players

Task<int> FirestoreDataStorage::GetCountOfValuesGreaterThan(std::int64_t amount, std::string collection, std::string field) {
    // 0 has two meanings for the caller: nobody is above `amount`, or the store gave no answer.
    if (!IsAvailable()) co_return 0;
    try {
        co_return static_cast<int>(co_await WithTimeout(_firestore->CountAbove(collection, field, amount), documentStoreTimeout));
    } catch (const std::exception& error) {
        LogWarning("[FirestoreDataStorage] GetCountOfValuesGreaterThan: {0}", error);
    }
    co_return 0;
}

Task<std::vector<LeaderboardUserData>> FirestoreDataStorage::GetLeaderboardTopPlayers(std::string collection, std::string field, int limit) {
    if (!IsAvailable()) co_return std::vector<LeaderboardUserData>();
    // The limit is awaited inside ReadRows, so it bounds the query but not the conversion of the
    // rows that follows.
    co_return co_await ReadRows(WithTimeout(_firestore->Query({collection, field, true, limit}), documentStoreTimeout), &LeaderboardUtils::FromUserDictionary, "{0}");
}

// Nothing means that the player has no document, the store is out of reach or no collection was
// named.
Task<std::optional<LeaderboardUserData>> FirestoreDataStorage::GetLeaderboardUserData(std::string collection, std::string deviceId) {
    if (!IsAvailable()) co_return std::nullopt;
    if (collection.empty()) {
        LogWarning("FirestoreDataStorage: GetLeaderboardUserData Warning: collection is null or empty");
        co_return std::nullopt;
    }
    try {
        const auto document = co_await _firestore->Read(collection, deviceId);
        co_return document ? std::optional(LeaderboardUtils::FromUserDictionary(*document)) : std::nullopt;
    } catch (const std::exception& error) {
        LogError("FirestoreDataStorage: GetLeaderboardUserData Error: {0}", error);
        // Passed on after logging, so that the caller does not take a failed read for a player
        // without a record.
        throw;
    }
}

// Returns quietly when the store is out of reach, so a normal end does not prove that the record
// was written.
Task<> FirestoreDataStorage::UpdateLeaderboardUserData(std::string deviceId, LeaderboardUserData data, std::string collection) {
    if (!IsAvailable()) co_return;
    // The document is named after the device, while the player's own id is only a field in it.
    // GetLeaderboardUserData looks it up by the same device id.
    co_await WithTimeout(_firestore->Replace(collection, deviceId, {{"GoogleplayId", data.UserId}, {"Username", data.PlayerName}, {"Record", data.Record}}, ""),
                         documentStoreTimeout);
}

}  // namespace Larkspur::Presentation::Infrastructures
