#pragma once
// Asset<T> names a sprite, a template, a material, a mesh or a sound in a record. It compares and is written by its name; the name is
// checked when an authored file is read, and the thing is opened at first use and kept. null or "" is none.
//
// A type T takes part with a specialisation of AssetKind next to it.
#include <memory>
#include <string>
#include <unordered_map>

#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Engine {

/// static constexpr const char* Name;                           // "sprite", for messages
/// static bool Exists(const std::string& name);
/// static std::unique_ptr<T> Open(const std::string& name);    // called once a name; throws when it is damaged
template <class T>
struct AssetKind;

template <class T>
class Asset {
public:
    Asset() = default;
    Asset(std::string name) : _name(std::move(name)) {}
    Asset(const char* name) : _name(name) {}
    /// A thing made at run time. It lives as long as an asset refers to it, and equals no other.
    explicit Asset(std::shared_ptr<T> made) : _name("made at run time, " + std::to_string(NextNumber())), _thing(made.get()), _made(std::move(made)) {}

    const std::string& Name() const { return _name; }
    explicit operator bool() const { return !_name.empty(); }
    bool Exists() const { return AssetKind<T>::Exists(_name); }

    /// None without a name. All assets of one name share the thing, which stays where it is until the process ends.
    T* Get() const {
        if (!_thing && !_name.empty()) {
            static std::unordered_map<std::string, std::unique_ptr<T>> opened;
            auto& thing = opened[_name];
            if (!thing) thing = AssetKind<T>::Open(_name);
            _thing = thing.get();
        }
        return _thing;
    }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }

    friend bool operator==(const Asset& one, const Asset& other) { return one._name == other._name; }

private:
    static unsigned NextNumber() {
        static unsigned last = 0;
        return ++last;
    }

    std::string _name;
    mutable T* _thing = nullptr;
    std::shared_ptr<T> _made;
};

template <class T>
void ReadValue(DataReader& reader, const Value& value, Asset<T>& out) {
    std::string name;
    if (!value.IsNull()) ReadValue(reader, value, name);
    out = Asset<T>(name);
    if (out && reader.IsStrict() && !out.Exists()) reader.Fail(std::string("there is no ") + AssetKind<T>::Name + " \"" + name + "\"");
}

template <class T>
Value ToValue(const Asset<T>& asset, DataWriter) { return asset ? Value(asset.Name()) : Value(); }

template <class T>
std::string PrintValue(const Asset<T>& asset, std::string_view) { return asset.Name(); }

}  // namespace Larkspur::Engine
