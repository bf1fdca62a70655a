#pragma once
// One description of a record's fields serves files, templates, equality and printing.
//
//   struct StackData {
//       std::string id;
//       float damping = 0;
//       DESCRIBE(StackData, id, damping)
//   };
//
// The names are the fields' own; private ones lose their underscore: _mass is "mass".
// DESCRIBE_DERIVED(Type, Base, fields...) takes the fields of a base first. DESCRIBE also declares the record's equality: two are equal when every field is.
#include <algorithm>
#include <array>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Basics/Format.h"

#define DESCRIBE(Type, ...)  \
    static constexpr std::string_view RecordName() { return #Type; }  \
    template <class Visitor> void VisitFields(Visitor&& visit) { ::Larkspur::Engine::VisitNamed(visit, #__VA_ARGS__ __VA_OPT__(,) __VA_ARGS__); }  \
    template <class Visitor> void VisitFields(Visitor&& visit) const { ::Larkspur::Engine::VisitNamed(visit, #__VA_ARGS__ __VA_OPT__(,) __VA_ARGS__); }  \
    template <std::same_as<Type> Other> bool operator==(const Other& other) const { return ::Larkspur::Engine::FieldsEqual(*this, other); }

#define DESCRIBE_DERIVED(Type, Base, ...)  \
    static constexpr std::string_view RecordName() { return #Type; }  \
    template <class Visitor> void VisitFields(Visitor&& visit) { Base::VisitFields(visit); ::Larkspur::Engine::VisitNamed(visit, #__VA_ARGS__ __VA_OPT__(,) __VA_ARGS__); }  \
    template <class Visitor> void VisitFields(Visitor&& visit) const { Base::VisitFields(visit); ::Larkspur::Engine::VisitNamed(visit, #__VA_ARGS__ __VA_OPT__(,) __VA_ARGS__); }  \
    template <std::same_as<Type> Other> bool operator==(const Other& other) const { return ::Larkspur::Engine::FieldsEqual(*this, other); }

namespace Larkspur::Engine {

/// Cuts "first, second" into its names.
template <std::size_t Count>
constexpr std::array<std::string_view, Count> SplitNames(std::string_view list) {
    std::array<std::string_view, Count> names;
    for (auto& name : names) {
        const auto end = std::min(list.find(','), list.size());
        name = list.substr(0, end);
        if (name.starts_with('_')) name.remove_prefix(1);
        list.remove_prefix(std::min(list.find_first_not_of(", \n\t", end), list.size()));
    }
    return names;
}

template <class Visitor, class... Fields>
void VisitNamed(Visitor& visit, [[maybe_unused]] std::string_view list, Fields&... fields) {
    [[maybe_unused]] const auto names = SplitNames<sizeof...(Fields)>(list);
    [[maybe_unused]] std::size_t index = 0;
    (visit(names[index++], fields), ...);
}

template <class T>
concept Described = requires { T::RecordName(); };

template <class T>
bool FieldsEqual(const T& one, const T& other) {
    std::vector<const void*> fields;
    other.VisitFields([&](std::string_view, const auto& field) { fields.push_back(&field); });
    std::size_t index = 0;
    bool equal = true;
    one.VisitFields([&]<class Field>(std::string_view, const Field& field) {
        equal = equal && field == *static_cast<const Field*>(fields[index]);
        ++index;
    });
    return equal;
}

template <class T>
std::string PrintValue(const std::vector<T>& list, std::string_view) { return "[" + std::to_string(list.size()) + "]"; }

template <class T>
std::string PrintValue(const std::optional<T>& value, std::string_view) { return value ? PrintValue(*value, PrintSpec()) : std::string(); }

/// "StackData { id = hills, damping = 0.7 }"
template <Described T>
std::string PrintValue(const T& record, std::string_view) {
    std::string text = std::string(T::RecordName()) + " { ";
    bool first = true;
    record.VisitFields([&](std::string_view name, const auto& field) {
        if (!first) text += ", ";
        first = false;
        text += name;
        text += " = ";
        text += PrintValue(field, PrintSpec());
    });
    return text + " }";
}

}  // namespace Larkspur::Engine
