#pragma once
// Who waits for parcels.
#include <string>
#include <vector>

#include "Engine/Assets/Sprite.h"

namespace Larkspur::Core {

DEFINE_ENUM(CharacterType, BoyHulkett = 0, Hulkett = 1, Terrier = 2, GirlHulkett = 3, Duchess = 4, Olwenna = 5, MrsHulkett = 6, MsThistlecombe = 7,
            Tumbleclaw = 8)

struct CharacterData {
    std::string ID;
    Core::CharacterType CharacterType = CharacterType::BoyHulkett;
    std::string Name;  // levels name them by it, and players read it
    Engine::Asset<Engine::Sprite> Sprite, HouseSprite, PinSprite;
    DESCRIBE(CharacterData, ID, CharacterType, Name, Sprite, HouseSprite, PinSprite)
};

struct CharacterConfig {
    std::vector<CharacterData> Characters;
    DESCRIBE(CharacterConfig, Characters)

    /// Throws std::logic_error for a name that nobody has.
    const CharacterData& GetCharacterByName(const std::string& aName) const {
        const auto found = std::ranges::find(Characters, aName, &CharacterData::Name);
        if (found == Characters.end()) throw std::logic_error("nobody is called \"" + aName + "\"");
        return *found;
    }
};

}  // namespace Larkspur::Core
