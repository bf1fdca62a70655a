#pragma once
// Places and countries.
#include <map>

#include "Engine/Assets/Sprite.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Styles/Style.h"

namespace Larkspur::Presentation::UI {

/// Whether a code is written in capitals does not matter.
struct CountryFlagStyle {
    struct FlagEntry {
        std::string isoCode;
        Engine::Term countryName;
        Engine::Asset<Engine::Sprite> flagSprite;
        DESCRIBE(FlagEntry, isoCode, countryName, flagSprite)
    };
    static constexpr const char* File = "country-flag";
    std::vector<FlagEntry> Database;
    Engine::Asset<Engine::Sprite> defaultFlagSprite;
    DESCRIBE(CountryFlagStyle, Database, defaultFlagSprite)

    /// The default flag for an empty code, and with a warning for one that has no entry.
    const Engine::Asset<Engine::Sprite>& GetFlag(const std::string& isoCode) const;
    /// "Unknown" without an entry.
    const std::string& GetCountryName(const std::string& isoCode) const;

private:
    const FlagEntry* Find(const std::string& isoCode) const;
    mutable std::map<std::string, const FlagEntry*> _index;  // by code in capitals
};

struct RankStyle {
    struct RankIconMapping {
        int Position = 0;
        Engine::Asset<Engine::Sprite> Icon;
        Engine::Colour Background;
        DESCRIBE(RankIconMapping, Position, Icon, Background)
    };
    static constexpr const char* File = "rank";
    std::vector<RankIconMapping> Mappings;
    Engine::Colour defaultBackgroundColor, currentUserBackgroundColor;
    DESCRIBE(RankStyle, Mappings, defaultBackgroundColor, currentUserBackgroundColor)

    /// None for a place without a medal.
    Engine::Asset<Engine::Sprite> GetIconForPosition(int position) const {
        const auto* found = FindEntry(Mappings, &RankIconMapping::Position, position);
        return found ? found->Icon : Engine::Asset<Engine::Sprite>();
    }
    Engine::Colour GetBackgroundForPosition(int position, bool isCurrentUser) const {
        if (isCurrentUser) return currentUserBackgroundColor;
        const auto* found = FindEntry(Mappings, &RankIconMapping::Position, position);
        return found ? found->Background : defaultBackgroundColor;
    }
};

}  // namespace Larkspur::Presentation::UI
