#pragma once
// What a currency change is about: which currency, in which part of the game, from or for what. The numbers are stored and sent:
// never renumber, gaps stay gaps.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

/// The wallet keeps gems, coins and stars; the others only name rewards.
DEFINE_ENUM(UserSoftCurrencies, Gem = 0, Coin = 1, Star = 3, LootBox = 4, TokenEngine = 5, TokenHandling = 6, TokenSuspension = 7, TokenGrip = 8)

DEFINE_ENUM(GameDomains, CampaignGame = 0, EndlessGame = 1, Shop = 2, RewardRoute = 3, LootBox = 4, DailyReward = 5, Upgrade = 6, Debugger = 7,
            LuckyBramble = 8, WatchWin = 10)
/// For changes that nobody is told of, or that are reported in another way.
constexpr auto NotReported = GameDomains::Debugger;

DEFINE_ENUM(GameResourceDomain, LevelEnd = 0, LevelEndTip = 1, FreePass = 3, VipPass = 4, PurchaseBooster = 5, LevelUp = 6, DailyReward = 7,
            LootBox = 8, Shop = 9, Debugger = 10, Revive = 11, LuckyBramble = 12, LostBox = 14, WatchWin = 15, SlotMachine = 16, Stunt = 17,
            CleanDelivery = 18, LevelLose = 19)

}  // namespace Larkspur::Core
