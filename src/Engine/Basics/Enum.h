#pragma once
// Enumerations that know the names of their values.
//
//   DEFINE_ENUM(BoosterType, TurboBoost = 0, JumpGlide = 1, MonsterMini = 2, StackFreeze = 4)
//
// defines the enumeration and, with it, EnumName(value), EnumFromName<BoosterType>(name) and EnumValues<BoosterType>().
// Values are whole numbers that may have gaps: never use them as indexes.
#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Basics/Format.h"

#define DEFINE_ENUM(Type, ...)  \
    enum class Type : int { __VA_ARGS__ };  \
    inline const ::Larkspur::Engine::EnumTable& DescribeEnum(Type) {  \
        static const ::Larkspur::Engine::EnumTable table(#Type, #__VA_ARGS__);  \
        return table;  \
    }

namespace Larkspur::Engine {

/// The names and numbers of one enumeration, in the order of its declaration.
class EnumTable {
public:
    struct Entry {
        std::string_view name;
        int number;
    };
    /// `declaration` is the text between the braces of the enumeration.
    EnumTable(std::string_view typeName, std::string_view declaration);

    std::string_view TypeName() const { return _typeName; }
    const std::vector<Entry>& Entries() const { return _entries; }
    const Entry* Find(int number) const;
    const Entry* Find(std::string_view name) const;

private:
    std::string_view _typeName;
    std::vector<Entry> _entries;
};

template <class T>
concept DescribedEnum = std::is_enum_v<T> && requires(T value) { DescribeEnum(value); };

/// The value's name; a number without a name prints as digits.
template <DescribedEnum T>
std::string EnumName(T value) {
    const auto* entry = DescribeEnum(value).Find(static_cast<int>(value));
    return entry ? std::string(entry->name) : std::to_string(static_cast<int>(value));
}

template <DescribedEnum T>
std::string_view EnumTypeName() { return DescribeEnum(T{}).TypeName(); }

template <DescribedEnum T>
bool IsDefined(T value) { return DescribeEnum(value).Find(static_cast<int>(value)) != nullptr; }

template <DescribedEnum T>
std::optional<T> EnumFromName(std::string_view name) {
    const auto* entry = DescribeEnum(T{}).Find(name);
    return entry ? std::optional(static_cast<T>(entry->number)) : std::nullopt;
}

/// Every declared value, in ascending order of its number.
template <DescribedEnum T>
const std::vector<T>& EnumValues() {
    static const std::vector<T> values = [] {
        std::vector<T> all;
        for (const auto& entry : DescribeEnum(T{}).Entries()) all.push_back(static_cast<T>(entry.number));
        std::ranges::sort(all);
        return all;
    }();
    return values;
}

template <DescribedEnum T>
std::string PrintValue(T value, std::string_view) { return EnumName(value); }

}  // namespace Larkspur::Engine
