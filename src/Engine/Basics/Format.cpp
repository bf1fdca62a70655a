/*
 * Fills patterns with printed values. FormatArguments walks through the pattern, copies plain text
 * and hands what follows a placeholder's colon to the argument's own print function. The overloads
 * for numbers all lead to PrintNumber, which writes a comma between groups and a point before
 * decimals; only afterwards does WithSigns put in the signs that the caller wants.
 */
#include "Engine/Basics/Format.h"

#include <cxxabi.h>

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <exception>
#include <memory>

namespace Larkspur::Engine {
namespace {

template <class T>
std::string Digits(T value) {
    char buffer[64];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr};
}

std::string Decimals(double value, int count) {
    // The buffer has room even for the largest double, which has 309 digits before its point.
    char buffer[400];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed, count).ptr};
}

/// Puts commas between groups of three digits.
std::string Grouped(std::string number) {
    const auto whole = std::min(number.find('.'), number.size());
    const std::size_t first = number[0] == '-' ? 1 : 0;
    // Going leftwards from the point keeps the places still to come unmoved by an insertion:
    // "-1234567.5" becomes "-1234,567.5", then "-1,234,567.5". The bound keeps a comma from
    // standing before the first digit.
    for (std::size_t place = whole; place > first + 3; place -= 3) number.insert(place - 3, ",");
    return number;
}

// Counts only the digits before the point and puts the zeros behind a minus: "-7" with three
// digits is "-007".
std::string Padded(std::string number, std::size_t digits) {
    const std::size_t sign = number[0] == '-' ? 1 : 0;
    const auto whole = std::min(number.find('.'), number.size()) - sign;
    if (whole < digits) number.insert(sign, digits - whole, '0');
    return number;
}

std::string WithSigns(const std::string& number, const NumberSigns& signs) {
    std::string text;
    // Each letter is replaced on its own, so the two signs can change places: with "." for groups
    // and "," for the point, "1,240.5" becomes "1.240,5".
    for (const char letter : number) {
        if (letter == ',') text += signs.group;
        else if (letter == '.') text += signs.point;
        else text += letter;
    }
    return text;
}

int Count(std::string_view digits, int otherwise) {
    int count = otherwise;
    // Without digits from_chars leaves count as it was, so a bare "N" or "F" gets the two decimals
    // its caller passes.
    std::from_chars(digits.data(), digits.data() + digits.size(), count);
    return count;
}

template <class T>
std::string PrintNumber(T value, std::string_view spec) {
    if (spec.empty()) return Digits(value);
    // These forms print whole numbers from their own digits, because a double cannot hold every
    // 64-bit integer exactly.
    if constexpr (std::integral<T>) {
        if (spec[0] == 'D') return Padded(Digits(value), Count(spec.substr(1), 1));
        if (spec[0] == 'N' && Count(spec.substr(1), 2) == 0) return Grouped(Digits(value));
        if (spec.find_first_not_of('0') == std::string_view::npos) return Padded(Digits(value), spec.size());
    }
    const auto number = static_cast<double>(value);
    if (spec[0] == 'N') return Grouped(Decimals(number, Count(spec.substr(1), 2)));
    if (spec[0] == 'F') return Decimals(number, Count(spec.substr(1), 2));
    const auto point = spec.find('.');
    const auto decimals = point == std::string_view::npos ? 0 : spec.size() - point - 1;
    // The zeros on both sides of the point are counted: "00.00" asks for two decimals and at least
    // two digits before them, so 3.14159 becomes "03.14".
    return Padded(Decimals(number, static_cast<int>(decimals)), std::min(point, spec.size()));
}

}  // namespace

std::string PrintValue(std::string_view text, std::string_view) { return std::string(text); }
std::string PrintValue(bool value, std::string_view) { return value ? "True" : "False"; }
std::string PrintValue(std::int64_t value, std::string_view spec) { return PrintNumber(value, spec); }
std::string PrintValue(std::uint64_t value, std::string_view spec) { return PrintNumber(value, spec); }
std::string PrintValue(double value, std::string_view spec) { return PrintNumber(value, spec); }
// Without a spec a float is printed as a float, so 0.1f gives "0.1" and not the longer digits of
// its double.
std::string PrintValue(float value, std::string_view spec) { return PrintNumber(value, spec); }
std::string PrintValue(const std::exception& error, std::string_view) { return error.what(); }
std::string PrintValue(std::type_index type, std::string_view) { return TypeName(type); }

std::string FormatArguments(std::string_view pattern, std::span<const FormatArgument> arguments, const NumberSigns& signs) {
    std::string text;
    while (!pattern.empty()) {
        const char first = pattern[0];
        if (pattern.size() > 1 && (first == '{' || first == '}') && pattern[1] == first) {  // {{ and }} stand for themselves
            text += first;
            pattern.remove_prefix(2);
            continue;
        }
        const auto end = first == '{' ? pattern.find('}') : std::string_view::npos;
        if (end == std::string_view::npos) {
            text += first;
            pattern.remove_prefix(1);
            continue;
        }
        const auto place = pattern.substr(1, end - 1);
        const auto colon = std::min(place.find(':'), place.size());
        // Without a number the index is -1, which as an unsigned value lies beyond the arguments,
        // so a placeholder like "{name}" stays in the text as it is.
        const auto index = static_cast<std::size_t>(Count(place.substr(0, colon), -1));
        if (index < arguments.size()) {
            const auto& argument = arguments[index];
            const auto printed = argument.print(argument.value, place.substr(std::min(colon + 1, place.size())));
            // Only numbers get the signs; commas and points within texts stay as they are.
            text += argument.isNumber ? WithSigns(printed, signs) : printed;
        } else {
            text += pattern.substr(0, end + 1);
        }
        pattern.remove_prefix(end + 1);
    }
    return text;
}

std::string TypeName(std::type_index type) {
    int status = 0;
    // __cxa_demangle allocates its result with malloc, so it has to be released with free.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
    return status == 0 ? name.get() : type.name();
}

std::string ShortTypeName(std::type_index type) {
    const auto name = TypeName(type);
    const auto end = name.rfind("::");
    return end == std::string::npos ? name : name.substr(end + 2);
}

}  // namespace Larkspur::Engine
