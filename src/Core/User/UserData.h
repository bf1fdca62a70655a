#pragma once
// The player's whole save: one object for as long as the game runs, one document on disk. Stored documents of players hold the names and
// the order of its members, at every level. New members may join anywhere: older documents leave them as a new player has them, and older
// versions of the game, which may share the copy in the cloud, write them back as they were. Only in entries of lists they drop them: what
// is new there goes into a list of its own.
#include <limits>
#include <memory>
#include <optional>
#include <string>

#include "Core/User/UserAchievements.h"
#include "Core/User/UserCosmetics.h"
#include "Core/User/UserLiveOps.h"
#include "Core/User/UserProgress.h"
#include "Core/User/UserResources.h"
#include "Core/User/UserUpgrades.h"

namespace Larkspur::Core {

struct UserSettings {
    bool IsSfxMute = false;
    bool IsMusicMute = false;
    std::string Language = "en";
    std::optional<std::string> Country;  // two capital letters; set it through UserData
    DESCRIBE(UserSettings, IsSfxMute, IsMusicMute, Language, Country)
};

/// A new one is the save of a new player.
struct UserData {
    UserProgress Progress;
    UserSettings Settings;
    UserResources Resources;
    UserUpgrades Upgrades;
    UserCosmetics Cosmetics;
    UserBoosters Boosters;
    UserLiveOps LiveOps;
    UserShards Shards;
    bool AreCarLevelsInitialized = false;    // from the campaign progress of saves that are older than car levels
    Engine::DateTime FirstTimeUserOpenGame;  // UTC
    Engine::DateTime LastSaveTime;           // UTC; older documents have a local time
    UserAchievements Achievements;
    DESCRIBE(UserData, Progress, Settings, Resources, Upgrades, Cosmetics, Boosters, LiveOps, Shards, AreCarLevelsInitialized,
             FirstTimeUserOpenGame, LastSaveTime, Achievements)

    std::shared_ptr<const Engine::Value> Document;  // that it was read from, for what this version does not know

    /// Decides between two copies: levels first, then deliveries, then parcels, then the later save. A game level above the highest
    /// counts as the highest.
    bool HasMoreProgressThan(const UserData& other, int highestGameLevel = std::numeric_limits<int>::max()) const;

    struct UpgradeCheck {
        bool canUpgrade;
        CarPartUpgradeFailureType failureType;
    };
    /// Whether the part may rise and the coins suffice. A part at the highest level answers LevelDifference.
    UpgradeCheck CanUpgradeCarPart(CarFeature carFeature, const CarUpgradeData& carNextLevelData) const;
    /// These two pay and raise the part, or change nothing and answer false. Ask CanUpgradeCarPart first.
    bool UpgradeCarPartToNextLevelByCoin(CarFeature carFeature, const CarUpgradeData& carNextLevelData);
    /// The gems stand for the coins that are missing; the others go too.
    bool UpgradeCarPartToNextLevelByGem(CarFeature carFeature, const CarUpgradeData& carNextLevelData, int requiredGems);
    bool TryUpgradeCarPartToNextLevelForFree(CarFeature carFeature) { return Upgrades.TryUpgradeCarPartForFree(carFeature); }

    std::optional<std::string> TryGetUserCountry() const;
    /// Refuses, with a warning, what is no ISO 3166 code of two letters.
    void SetUserCountry(const std::string& countryIsoCode);
};

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, UserData& out);
Engine::Value ToValue(const UserData& user, Engine::DataWriter writer);

}  // namespace Larkspur::Core
