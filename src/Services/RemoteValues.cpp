/*
 * Merges two JSON files into a table of fetched texts, which Activate copies into the table that
 * counts. The constructor also starts a watch on the second file; it raises onUpdated with the
 * keys whose texts differ, and these count only after another Activate.
 */
#include "Services/RemoteValues.h"

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/DocumentFields.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Services {

using namespace Engine;

namespace {

std::string ToText(const Value& value) {
    // JSON true and 1 become the same text, so swapping one for the other is no change to Look.
    if (const auto* isOn = value.As<bool>()) return *isOn ? "1" : "0";
    return TextOf(value);
}

}  // namespace

FileRemoteValues::FileRemoteValues(std::filesystem::path shipped, std::filesystem::path changed)
    : _shipped(std::move(shipped)), _changed(std::move(changed)) {
    Watch(_self).Forget();
}

Task<> FileRemoteValues::Fetch() {
    Read(_shipped);
    // Comes second so that its keys overwrite the shipped ones.
    Read(_changed);
    co_return;
}

Task<> FileRemoteValues::Activate() {
    _active = _fetched;
    co_return;
}

Task<> FileRemoteValues::Watch(std::weak_ptr<FileRemoteValues*> self) {
    for (;;) {
        co_await Delay(1, Clock::Real);
        const auto values = self.lock();
        // The watch holds only a weak pointer, so it ends here once the object is gone.
        if (!values) co_return;
        (*values)->Look();
    }
}

void FileRemoteValues::Look() {
    std::error_code none;
    const auto time = std::filesystem::last_write_time(_changed, none);
    if (none || time == _changedAt) return;
    // Copied first, because Read writes straight into _fetched.
    const auto before = _fetched;
    if (!Read(_changed)) {
        onUpdated.Raise({}, "unreadable");
        return;
    }
    std::vector<std::string> keys;
    for (const auto& [key, text] : _fetched) {
        if (const auto old = before.find(key); old == before.end() || old->second != text) keys.push_back(key);
    }
    if (!keys.empty()) onUpdated.Raise(keys, "");
}

bool FileRemoteValues::Read(const std::filesystem::path& path) {
    std::error_code none;
    const auto time = std::filesystem::last_write_time(path, none);
    if (none) return true;  // nobody has changed anything
    // Noted before parsing, so a broken file is reported once and not again until its time
    // changes.
    if (path == _changed) _changedAt = time;
    try {
        const auto document = ParseJson(ReadFile(path), path.string());
        const auto* record = document.As<Value::Record>();
        if (!record) throw DataError(path.string(), "", "expected a record");
        for (const auto& [key, value] : *record) _fetched[key] = ToText(value);
        return true;
    } catch (const std::exception& error) {
        LogWarning("[FileRemoteValues] The last good values stay: {0}", error);
        return false;
    }
}

}  // namespace Larkspur::Services
