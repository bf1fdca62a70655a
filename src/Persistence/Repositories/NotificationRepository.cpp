/*
 * Stores each notification's metadata under a key made from its id, and beside it one list of the
 * ids, through which the whole set can be found again. Saving writes the record before it lists
 * the id; loading or clearing everything walks the list.
 */
#include "Persistence/Repositories/NotificationRepository.h"

#include <algorithm>
#include <charconv>

#include "Persistence/Repositories/PreferenceRepository.h"

namespace Larkspur::Persistence {

using namespace Core;
using namespace Engine;

namespace {

constexpr const char* notificationIdsKey = "notification_meta_all_keys";

std::string NotificationKey(int notificationId) { return Format("notification_meta_{0}", notificationId); }

// The whole text must be a number that fits an int: "12" gives 12, while "12x" and an empty text
// give nothing.
std::optional<int> ParseNotificationId(const std::string& text) {
    int id = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(id) : std::nullopt;
}

}  // namespace

/// Joined by commas.
std::vector<std::string> NotificationRepository::LoadIds() {
    auto text = _localPrefsStorage->GetString(notificationIdsKey, "");
    std::vector<std::string> ids;
    if (text.empty()) return ids;
    // Each round cuts the front off: "3,7,12" gives 3, then 7, and 12 is left for the line below.
    for (std::size_t comma = 0; (comma = text.find(',')) != std::string::npos; text.erase(0, comma + 1)) ids.push_back(text.substr(0, comma));
    ids.push_back(text);
    return ids;
}

void NotificationRepository::SaveIds(const std::vector<std::string>& ids) {
    std::string text;
    // The first id is known by its address, not its value, so a later equal one still gets its
    // comma.
    for (const auto& id : ids) text.append(&id == &ids.front() ? "" : ",").append(id);
    _localPrefsStorage->SetString(notificationIdsKey, text);
}

void NotificationRepository::SaveMetadata(int notificationId, const NotificationMetadata& metadata) {
    SavePreference(*_localPrefsStorage, NotificationKey(notificationId), metadata);
    auto ids = LoadIds();
    // The record has been rewritten by now; an id already listed isn't added twice.
    if (std::ranges::find(ids, std::to_string(notificationId)) != ids.end()) return;
    ids.push_back(std::to_string(notificationId));
    SaveIds(ids);
}

std::optional<NotificationMetadata> NotificationRepository::LoadMetadata(int notificationId) {
    return LoadPreference<NotificationMetadata>(*_localPrefsStorage, NotificationKey(notificationId));
}

std::map<int, NotificationMetadata> NotificationRepository::LoadAllMetadata() {
    std::map<int, NotificationMetadata> all;
    for (const auto& text : LoadIds()) {
        const auto id = ParseNotificationId(text);
        // Skips damaged entries, and below also ids whose record is missing, without repairing the
        // list.
        if (!id) continue;
        if (auto metadata = LoadMetadata(*id)) all[*id] = std::move(*metadata);
    }
    return all;
}

void NotificationRepository::ClearMetadata(int notificationId) {
    _localPrefsStorage->DeleteString(NotificationKey(notificationId));
    auto ids = LoadIds();
    if (ids.empty()) return;
    if (const auto found = std::ranges::find(ids, std::to_string(notificationId)); found != ids.end()) ids.erase(found);
    // When the last id is gone this stores an empty text, which LoadIds reads as no ids.
    SaveIds(ids);
}

void NotificationRepository::ClearAllMetadata() {
    const auto ids = LoadIds();
    if (ids.empty()) return;
    for (const auto& text : ids) {
        if (const auto id = ParseNotificationId(text)) _localPrefsStorage->DeleteString(NotificationKey(*id));
    }
    // The list goes last: without it, records not yet deleted could no longer be found.
    _localPrefsStorage->DeleteString(notificationIdsKey);
}

DateTime NotificationRepository::GetLastEndlessPlayTime() {
    const auto text = _localPrefsStorage->GetString("notif_last_endless_play_time", "");
    if (text.empty()) return {};
    const auto time = DateTime::Parse(text);
    // A missing time is normal and returns above in silence; only an unreadable one is logged.
    if (!time) LogError("[Preferences] \"{0}\" is no date and time, and counts as never", text);
    return time.value_or(DateTime());
}

}  // namespace Larkspur::Persistence
