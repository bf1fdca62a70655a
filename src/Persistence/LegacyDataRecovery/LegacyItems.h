#pragma once
// The items of the previous version of the game (assets/legacy-items.json): its saves name what a player owns by their ids.
#include <string>
#include <vector>

#include "Core/Enums/RewardEnums.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Persistence {

/// Saves hold the names.
DEFINE_ENUM(GameItemCategory, SocialNonConsumable = 0, NonConsumablePurchases = 1, TutorialNonConsumable = 2, CommonSkinNonConsumable = 3,
            EpicSkinNonConsumable = 4, RareSkinNonConsumable = 5, CommonTopperNonConsumable = 6, EpicTopperNonConsumable = 7,
            RareTopperNonConsumable = 8, CommonTrailNonConsumable = 9, EpicTrailNonConsumable = 10, RareTrailNonConsumable = 11,
            CommonWheelNonConsumable = 12, EpicWheelNonConsumable = 13, RareWheelNonConsumable = 14, TempLootBoxNonConsumable = 15,
            OrderBoardSlotNonConsumable = 16, LootBoxSlot = 17, VipRewardNonConsumable = 18, BoosterMachineConsumable = 19,
            BoosterTokenConsumable = 20, GemConsumable = 21, CoinConsumable = 22, BalloonStackConsumable = 23, JumpGlideConsumable = 24,
            MonsterMiniConsumable = 25, StackFreezeConsumable = 26, TurboBoostConsumable = 27, TokenEngineConsumable = 28,
            TokenHandlingConsumable = 29, TokenSuspensionConsumable = 30, TokenGripConsumable = 31, LostPackageConsumable = 32,
            LootBoxConsumable = 33, RewardConsumable = 34, SpecialPackageConsumable = 35, XpConsumable = 36, Iap = 37, RemoveAds = 38,
            RestoredPurchaseItem = 39, Area = 40, UpgradeBonusGoldNonConsumable = 41, UpgradeEngineNonConsumable = 42,
            UpgradeExtraTimeNonConsumable = 43, UpgradeGripNonConsumable = 44, UpgradeHandlingNonConsumable = 45,
            UpgradeStackFreezeNonConsumable = 46, UpgradeSuspensionNonConsumable = 47)

struct GameItem {
    std::string ID;
    int ItemType = 0;  // which item of its category; a cosmetic's is the same number as today
    std::string Name;  // of that number
    std::string NameInAnalytics;
    int Value = 0;  // how many coins, gems, tokens or boosters it stands for
    Shared::Rarity Rarity = Shared::Rarity::None;
    int Level = 0;  // the step of a reward track
    Core::VipRewardType VipRewardType = Core::VipRewardType::Free;
    bool IncludeInGame = true;
    bool CanValueBeIncreasedAsReward = false;
    DESCRIBE(GameItem, ID, ItemType, Name, NameInAnalytics, Value, Rarity, Level, VipRewardType, IncludeInGame, CanValueBeIncreasedAsReward)
};

namespace LegacyItemConstants {

/// All items of a category. The first call reads the file. Throws std::out_of_range for a value that is no category.
const std::vector<GameItem>& FindCollection(GameItemCategory gameItemCategoryType);
/// The item of this category with exactly this id, or null.
const GameItem* FindGameItem(GameItemCategory gameItemCategoryType, const std::string& gameItemId);

}  // namespace LegacyItemConstants

}  // namespace Larkspur::Persistence
