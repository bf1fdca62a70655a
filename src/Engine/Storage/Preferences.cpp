/*
 * Holds all values in memory, read once from a sealed JSON record when the object is made. The
 * getters look only there, while Set and Delete change the record and pass the whole of it to
 * SafeFile, which writes in the background. The file can therefore lag behind until Flush returns.
 */
#include "Engine/Storage/Preferences.h"

#include <algorithm>
#include <utility>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {
namespace {

template <class T>
const T* FindPreference(const Value::Record& values, std::string_view name) {
    // A value of another type gives null, just as a missing name does.
    const auto found = std::ranges::find(values, name, &Value::Member::name);
    return found == values.end() ? nullptr : found->value.As<T>();
}

}  // namespace

Preferences& Preferences::Get() {
    static Preferences preferences(DataFolder() / "preferences.json");
    return preferences;
}

Preferences::Preferences(std::filesystem::path path) : _file(path) {
    // An exception from the first function sends SafeFile on to the backup. The values are
    // assigned last, so they stay empty when neither text is good.
    _file.Read(
        [&](const std::string& text) {
            auto document = ParseJson(Unseal(text), path.string());
            if (!document.As<Value::Record>()) throw DataError(path.string(), "", "is no record");
            _values = std::move(*document.As<Value::Record>());
        },
        [&](const std::exception& error) { LogError("[Preferences] {0} cannot be read: {1}", path.string(), error); });
}

std::optional<bool> Preferences::GetBool(std::string_view name) const {
    const auto* value = FindPreference<bool>(_values, name);
    return value ? std::optional(*value) : std::nullopt;
}

std::optional<int> Preferences::GetInt(std::string_view name) const {
    const auto* value = FindPreference<std::int64_t>(_values, name);
    // A stored 3000000000 does not fit a 32-bit int and gives nothing instead of a wrapped number.
    return value && std::in_range<int>(*value) ? std::optional(static_cast<int>(*value)) : std::nullopt;
}

std::optional<std::string> Preferences::GetString(std::string_view name) const {
    const auto* value = FindPreference<std::string>(_values, name);
    return value ? std::optional(*value) : std::nullopt;
}

void Preferences::Set(std::string_view name, Value value) {
    const auto found = std::ranges::find(_values, name, &Value::Member::name);
    if (found == _values.end()) _values.push_back({std::string(name), std::move(value)});
    else found->value = std::move(value);
    Store();
}

void Preferences::Delete(std::string_view name) {
    // Deleting an unknown name causes no write.
    if (std::erase_if(_values, [&](const Value::Member& member) { return member.name == name; }) > 0) Store();
}

void Preferences::Store() {
    _file.Write(Seal(WriteJson(_values, JsonLayout::Indented)), [](const std::exception* error) {
        if (error) LogError("[Preferences] A change could not be stored: {0}", *error);
    });
}

}  // namespace Larkspur::Engine
