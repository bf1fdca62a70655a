/*
 * Builds a Value tree by recursion. The one-argument ToValue starts the walk, overload resolution
 * picks the conversion for the type at hand, and containers and described records call ToValue
 * again for what they hold until plain values are reached. No state is shared: each call returns
 * its own part of the tree, and the caller puts it in place.
 */
#pragma once
// Turns described records into documents, the way stored ones are: members in declared order, enumerations as numbers, nulls
// written. A type of your own takes part with an overload of ToValue(const YourType&, DataWriter).
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Engine/Data/Value.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {

// Argument-dependent lookup searches this namespace because of this argument, so a call for a
// float or a std::vector, which do not belong here, still reaches overloads that are declared
// further down.
struct DataWriter {};  // lets overloads of ToValue be found wherever they stand

inline Value ToValue(bool value, DataWriter) { return value; }
inline Value ToValue(float value, DataWriter) { return value; }
inline Value ToValue(double value, DataWriter) { return value; }
inline Value ToValue(const std::string& value, DataWriter) { return value; }

inline Value ToValue(Vector2 value, DataWriter) { return Value::List{value.x, value.y}; }
inline Value ToValue(Vector3 value, DataWriter) { return Value::List{value.x, value.y, value.z}; }
inline Value ToValue(Quaternion value, DataWriter) { return Value::List{value.x, value.y, value.z, value.w}; }
inline Value ToValue(Rect value, DataWriter) { return Value::List{value.x, value.y, value.width, value.height}; }
inline Value ToValue(Colour value, DataWriter) { return value.ToText(); }

// The cast settles on one constructor of Value, where an unsigned number would fit several equally
// well. A bool does not come here: the plain function above wins over a template that matches no
// better.
template <std::integral T>
Value ToValue(T value, DataWriter) { return static_cast<std::int64_t>(value); }

template <DescribedEnum T>
Value ToValue(T value, DataWriter) { return static_cast<int>(value); }

template <class T>
Value ToValue(const std::optional<T>& value, DataWriter writer) { return value ? ToValue(*value, writer) : Value(); }

template <class T>
Value ToValue(const std::unique_ptr<T>& value, DataWriter writer) { return value ? ToValue(*value, writer) : Value(); }

template <class T>
Value ToValue(const std::vector<T>& list, DataWriter writer) {
    Value::List values;
    values.reserve(list.size());
    for (const auto& entry : list) values.push_back(ToValue(entry, writer));
    return values;
}

// Members come out sorted by name, as std::map iterates, and no name can occur twice, which
// ParseJson would refuse.
template <class T>
Value ToValue(const std::map<std::string, T>& map, DataWriter writer) {
    Value::Record record;
    for (const auto& [name, entry] : map) record.push_back({name, ToValue(entry, writer)});
    return record;
}

template <Described T>
Value ToValue(const T& value, DataWriter writer) {
    Value::Record record;
    // The generic lambda is instantiated for each field type, so every field finds its own
    // overload, nested records included.
    value.VisitFields([&](std::string_view name, const auto& field) { record.push_back({std::string(name), ToValue(field, writer)}); });
    return record;
}

template <class T>
Value ToValue(const T& value) { return ToValue(value, DataWriter()); }

}  // namespace Larkspur::Engine
