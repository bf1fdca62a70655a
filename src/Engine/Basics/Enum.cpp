/*
 * Builds an enumeration's table from the text of its declaration, cut at commas, and searches it
 * by number or by name. The names are views into that text, which must therefore outlive the
 * table.
 */
#include "Engine/Basics/Enum.h"

#include <charconv>

namespace Larkspur::Engine {
namespace {

std::string_view Trimmed(std::string_view text) {
    const auto first = text.find_first_not_of(" \n\t");
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(" \n\t") - first + 1);
}

}  // namespace

EnumTable::EnumTable(std::string_view typeName, std::string_view declaration) : _typeName(typeName) {
    int next = 0;
    while (!declaration.empty()) {
        const auto comma = std::min(declaration.find(','), declaration.size());
        const auto member = declaration.substr(0, comma);
        declaration.remove_prefix(std::min(comma + 1, declaration.size()));
        const auto equals = member.find('=');
        if (equals != std::string_view::npos) {
            const auto number = Trimmed(member.substr(equals + 1));
            std::from_chars(number.data(), number.data() + number.size(), next);
        }
        const auto name = Trimmed(member.substr(0, equals));
        // Counting goes on from the last number: "A, B = 4, C" gives 0, 4 and 5. An empty name, as
        // after a trailing comma, is left out.
        if (!name.empty()) _entries.push_back({name, next++});
    }
}

const EnumTable::Entry* EnumTable::Find(int number) const {
    // When two names share a number, the one declared first is found.
    const auto found = std::ranges::find(_entries, number, &Entry::number);
    return found == _entries.end() ? nullptr : &*found;
}

const EnumTable::Entry* EnumTable::Find(std::string_view name) const {
    const auto found = std::ranges::find(_entries, name, &Entry::name);
    return found == _entries.end() ? nullptr : &*found;
}

}  // namespace Larkspur::Engine
