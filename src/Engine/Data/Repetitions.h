#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Engine/Data/Value.h"

namespace Larkspur::Engine {

/// What an entry of an authored list is for, such as "GrannyDandelion": its plain values. All else is what it looks like.
template <Described TEntry>
std::string KeyOf(const TEntry& entry) {
    std::string key;
    entry.VisitFields([&]<class Field>(std::string_view, const Field& field) {
        if constexpr (DescribedEnum<Field> || std::is_same_v<Field, int> || std::is_same_v<Field, std::string>) key += (key.empty() ? "" : " ") + Format("{0}", field);
    });
    return key;
}

/// Throws DataError when two entries of one of the table's lists are for the same thing: only the first would ever be found. A table may have
/// words of its own for it.
template <Described TTable>
void RefuseRepetitions(const TTable& table, const std::string& file) {
    std::string_view mistake = "{0} stands here twice";
    if constexpr (requires { TTable::RepetitionMistake; }) mistake = TTable::RepetitionMistake;
    table.VisitFields([&]<class Field>(std::string_view name, const Field& field) {
        if constexpr (requires { KeyOf(field.front()); }) {
            std::vector<std::string> keys;
            for (const auto& entry : field) {
                const auto key = KeyOf(entry);
                if (std::ranges::find(keys, key) != keys.end()) throw DataError(file, std::string(name), Format(mistake, key, keys.size()));
                keys.push_back(key);
            }
        }
    });
}

}  // namespace Larkspur::Engine
