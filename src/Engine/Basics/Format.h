#pragma once
// Composite texts: Format("{0} of {1:000}", 3, 7) is "3 of 007".
//
// What may follow the colon: 0 (at least so many digits: "00", "000"), D2 (the same), N0 (groups: 1,240), F1 or 0.0 (decimals).
// A type of your own takes part with an overload of PrintValue in its namespace. Texts never depend on the machine's language; what
// players read is filled in by Texts.h, with the signs of the language that they have chosen.
#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>

namespace Larkspur::Engine {

std::string PrintValue(std::string_view text, std::string_view spec);
std::string PrintValue(bool value, std::string_view spec);
std::string PrintValue(std::int64_t value, std::string_view spec);
std::string PrintValue(std::uint64_t value, std::string_view spec);
std::string PrintValue(double value, std::string_view spec);
std::string PrintValue(float value, std::string_view spec);
std::string PrintValue(const std::exception& error, std::string_view spec);
std::string PrintValue(std::type_index type, std::string_view spec);

inline std::string PrintValue(const char* text, std::string_view spec) { return PrintValue(std::string_view(text), spec); }
inline std::string PrintValue(const std::string& text, std::string_view spec) { return PrintValue(std::string_view(text), spec); }
template <std::integral T>
std::string PrintValue(T value, std::string_view spec) {
    if constexpr (std::signed_integral<T>) return PrintValue(static_cast<std::int64_t>(value), spec);
    else return PrintValue(static_cast<std::uint64_t>(value), spec);
}

/// What stands after the colon. As a type of the engine it lets its overloads be found for the types of every library.
struct PrintSpec : std::string_view {
    constexpr PrintSpec(std::string_view text = {}) : std::string_view(text) {}
};

/// One value of any printable type, by address.
struct FormatArgument {
    const void* value;
    std::string (*print)(const void* value, std::string_view spec);
    bool isNumber;
};

/// What stands between groups of three digits, and before the decimals.
struct NumberSigns {
    std::string_view group = ",", point = ".";
};

std::string FormatArguments(std::string_view pattern, std::span<const FormatArgument> arguments, const NumberSigns& signs);

template <class... Values>
std::string FormatWith(const NumberSigns& signs, std::string_view pattern, const Values&... values) {
    if constexpr (sizeof...(values) == 0) {
        return FormatArguments(pattern, {}, signs);
    } else {
        const FormatArgument arguments[] = {{&values, [](const void* value, std::string_view spec) {
                                                 return PrintValue(*static_cast<const Values*>(value), PrintSpec(spec));
                                             }, std::is_arithmetic_v<Values>}...};
        return FormatArguments(pattern, arguments, signs);
    }
}

template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) { return FormatWith({}, pattern, values...); }

/// A class's full name, such as "Larkspur::Common::AudioPlayer".
std::string TypeName(std::type_index type);
/// Without its namespaces: "AudioPlayer".
std::string ShortTypeName(std::type_index type);

}  // namespace Larkspur::Engine
