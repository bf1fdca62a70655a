/*
 * Loads and saves the player's document without losing members that this version doesn't know, and
 * holds the operations that span several parts of the save. ReadValue keeps the stored document
 * beside the fields, and ToValue fills in from it what the fields lack. The upgrades take the
 * payment first and raise the part only when it succeeded.
 */
#include "Core/User/UserData.h"

#include <algorithm>
#include <tuple>

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

/// Adds the members that only the stored record has, also to the records in it.
void AddUnknownMembers(Engine::Value& record, const Engine::Value& stored) {
    const auto* members = stored.As<Engine::Value::Record>();
    // Only a pair of records is merged. A list stays as the fields wrote it.
    if (!members || !record.As<Engine::Value::Record>()) return;
    for (const auto& member : *members) {
        // Asked before the next line, which adds the member if it is missing.
        const bool isKnown = record.Find(member.name);
        auto& own = record[member.name];
        if (isKnown) AddUnknownMembers(own, member.value);
        else own = member.value;
    }
}

}  // namespace

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, UserData& out) {
    Engine::ReadValue<UserData>(reader, value, out);
    out.Document = std::make_shared<Engine::Value>(value);
}

Engine::Value ToValue(const UserData& user, Engine::DataWriter writer) {
    auto document = Engine::ToValue<UserData>(user, writer);
    if (user.Document) AddUnknownMembers(document, *user.Document);
    return document;
}

bool UserData::HasMoreProgressThan(const UserData& other, int highestGameLevel) const {
    const auto rank = [&](const UserData& user) {
        const auto& progress = user.Progress;
        // With a highest level of 10, saves at 12 and 11 both count as 10, and the deliveries
        // decide.
        const int level = std::min(progress.GameLevel, highestGameLevel);
        return std::tuple(level, progress.CompletedDeliveriesCount, progress.DeliveredBoxesCount, user.LastSaveTime.ToUniversalTime());
    };
    return rank(*this) > rank(other);
}

UserData::UpgradeCheck UserData::CanUpgradeCarPart(CarFeature carFeature, const CarUpgradeData& carNextLevelData) const {
    using enum CarPartUpgradeFailureType;
    // Comes first, so a part that may not rise answers LevelDifference even when coins are short
    // too.
    if (!Upgrades.CarParts.CanUpgradeCarPart(carFeature)) return {false, LevelDifference};
    const std::int64_t coins = Resources.GetResourceAmount(UserSoftCurrencies::Coin);
    if (coins < carNextLevelData.CoinCost) return {false, NotEnoughCoin};
    return {true, None};
}

bool UserData::UpgradeCarPartToNextLevelByCoin(CarFeature carFeature, const CarUpgradeData& carNextLevelData) {
    if (!Resources.TryDecreaseResource(UserSoftCurrencies::Coin, static_cast<std::uint32_t>(carNextLevelData.CoinCost))) return false;
    // Before the part rises, since the voucher is matched by the lowest level. With parts at 3, 4,
    // 4 and 4, raising the first makes the lowest 4, and the voucher of round 3 would no longer be
    // found.
    Upgrades.ConsumeVoucherIfMatching(carFeature);
    Upgrades.UpgradeCarPartToNextLevel(carFeature);
    return true;
}

bool UserData::UpgradeCarPartToNextLevelByGem(CarFeature carFeature, const CarUpgradeData& carNextLevelData, int requiredGems) {
    if (!Resources.TryDecreaseResource(UserSoftCurrencies::Gem, static_cast<std::uint32_t>(requiredGems))) return false;
    // Capped at the balance, so the payment in coins can't fail once the gems are gone. At a cost
    // of 100 with 60 coins, all 60 go; with none, 0 is paid, which counts as success.
    const auto coins = std::min(Resources.GetResourceAmount(UserSoftCurrencies::Coin), static_cast<std::uint32_t>(carNextLevelData.CoinCost));
    return UpgradeCarPartToNextLevelByCoin(carFeature, {carNextLevelData.Level, static_cast<int>(coins)});
}

std::optional<std::string> UserData::TryGetUserCountry() const {
    return Settings.Country && !Settings.Country->empty() ? Settings.Country : std::nullopt;
}

void UserData::SetUserCountry(const std::string& countryIsoCode) {
    if (countryIsoCode.empty()) {
        Engine::LogWarning("Cannot set user country: Country ISO code is null or empty");
    } else if (countryIsoCode.size() == 2 && std::ranges::all_of(countryIsoCode, [](char letter) { return letter >= 'A' && letter <= 'Z'; })) {
        Settings.Country = countryIsoCode;
        Engine::LogInformation("User country set successfully to: {0}", countryIsoCode);
    } else {
        // Small letters are refused, not converted: "de" leaves the earlier country in place.
        Engine::LogWarning("Cannot set user country: '{0}' is not a valid ISO Alpha-2 country code", countryIsoCode);
    }
}

}  // namespace Larkspur::Core
