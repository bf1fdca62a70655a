/*
 * Pairs things that can be unlocked with the message and the sprite that announce them. The three
 * kinds of unlock share these two fields through Unlockable and add the key they are found by.
 * UnlockablesStyle keeps a list for each kind, and a lookup gives a pointer into that list, or
 * null.
 */
#pragma once
#include "Core/Enums/LevelEnums.h"
#include "Engine/Assets/Sprite.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Styles/Style.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

/// Something new, as players are told of it.
struct Unlockable {
    Engine::Term UnlockMessage;
    Engine::Asset<Engine::Sprite> UnlockSprite;
    DESCRIBE(Unlockable, UnlockMessage, UnlockSprite)
};

// The key is declared here and not in the base because FindEntry deduces the item type from the
// member pointer. A pointer to an inherited member would name Unlockable and not fit the vector.
struct EnvironmentUnlock : Unlockable {
    Core::LevelEnvironments Environment = Core::LevelEnvironments::City;
    DESCRIBE_DERIVED(EnvironmentUnlock, Unlockable, Environment)
};

struct BoosterUnlock : Unlockable {
    Shared::BoosterType Booster = Shared::BoosterType::TurboBoost;
    DESCRIBE_DERIVED(BoosterUnlock, Unlockable, Booster)
};

struct CosmeticUnlock : Unlockable {
    Shared::CosmeticType Cosmetic = Shared::CosmeticType::None;
    Shared::Rarity Rarity = Shared::Rarity::Common;
    DESCRIBE_DERIVED(CosmeticUnlock, Unlockable, Cosmetic, Rarity)
};

struct UnlockablesStyle {
    static constexpr const char* File = "unlockables";
    std::vector<EnvironmentUnlock> environmentUnlocks;
    std::vector<BoosterUnlock> boosterUnlocks;
    std::vector<CosmeticUnlock> cosmeticUnlocks;
    DESCRIBE(UnlockablesStyle, environmentUnlocks, boosterUnlocks, cosmeticUnlocks)

    // None without an entry.
    const EnvironmentUnlock* GetEnvironmentUnlock(Core::LevelEnvironments environment) const {
        return FindEntry(environmentUnlocks, &EnvironmentUnlock::Environment, environment);
    }
    const BoosterUnlock* GetBoosterUnlock(Shared::BoosterType booster) const { return FindEntry(boosterUnlocks, &BoosterUnlock::Booster, booster); }
    const CosmeticUnlock* GetCosmeticUnlock(Shared::CosmeticType cosmetic, Shared::Rarity rarity) const {
        // FindEntry compares a single member, so a key of two parts needs its own search. Both
        // have to match: an entry for one rarity does not answer for another rarity of the same
        // cosmetic type.
        const auto found = std::ranges::find_if(cosmeticUnlocks, [&](const auto& unlock) { return unlock.Cosmetic == cosmetic && unlock.Rarity == rarity; });
        return found == cosmeticUnlocks.end() ? nullptr : &*found;
    }
};

}  // namespace Larkspur::Presentation::UI
