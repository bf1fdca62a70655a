/*
 * Finds the flag and the name of a country by its code, through an index that the first search
 * builds; both getters have a fallback for when Find gives null.
 */
#include "Presentation/UI/Styles/LeaderboardStyles.h"

#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Presentation::UI {
namespace {

std::string InCapitals(std::string code) {
    for (auto& letter : code) {
        if (letter >= 'a' && letter <= 'z') letter = static_cast<char>(letter - 'a' + 'A');
    }
    return code;
}

}  // namespace

const CountryFlagStyle::FlagEntry* CountryFlagStyle::Find(const std::string& isoCode) const {
    // The index points into Database, so that must not change after the first search. Of two
    // entries with the same code the first wins, and the erase keeps entries without a code from
    // being found.
    if (_index.empty()) {
        for (const auto& entry : Database) _index.try_emplace(InCapitals(entry.isoCode), &entry);
        _index.erase("");
    }
    const auto found = _index.find(InCapitals(isoCode));
    return found == _index.end() ? nullptr : found->second;
}

const Engine::Asset<Engine::Sprite>& CountryFlagStyle::GetFlag(const std::string& isoCode) const {
    if (isoCode.empty()) return defaultFlagSprite;
    if (const auto* found = Find(isoCode)) return found->flagSprite;
    Engine::LogWarning("Flag missing for: {0} returning default sprite.", isoCode);
    return defaultFlagSprite;
}

const std::string& CountryFlagStyle::GetCountryName(const std::string& isoCode) const {
    const auto* found = Find(isoCode);
    return found ? found->countryName.Text() : Engine::Texts::Get()("unknown_country");
}

}  // namespace Larkspur::Presentation::UI
