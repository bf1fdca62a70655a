#pragma once
// Records as documents that notice when a piece of them is missing, doubled or changed.
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"
#include "Engine/Storage/SafeFile.h"

namespace Larkspur::Engine {

template <class T>
std::string WriteSealed(const T& record) { return SealRecord(WriteJson(ToValue(record), JsonLayout::Indented)); }
/// Throws for a damaged one. Documents that never had a checksum are read as they are.
template <class T>
T ReadSealed(const std::string& document, const std::string& source) { return ReadStored<T>(UnsealRecord(document), source); }

/// A record with a file of its own, read when it is made. One that cannot be read is logged, and begins anew.
template <class T>
class StoredRecord {
public:
    explicit StoredRecord(const std::filesystem::path& path) : _path(path.string()), _file(path) {
        _file.Read([this](const std::string& text) { _record = ReadSealed<T>(text, _path); },
                   [this](const std::exception& error) { LogError("[StoredRecord] {0} cannot be read: {1}", _path, error); });
    }

    T& operator*() { return _record; }
    T* operator->() { return &_record; }
    const T* operator->() const { return &_record; }

    void Store() {
        _file.Write(WriteSealed(_record), [path = _path](const std::exception* error) {
            if (error) LogError("[StoredRecord] {0} is not stored: {1}", path, *error);
        });
    }

private:
    std::string _path;
    SafeFile _file;
    T _record;
};

}  // namespace Larkspur::Engine
