/*
 * Defines the keys that tie a request for a sound to its clip in SoundDatabase. Each group is a
 * type of its own and selects its own overload of GetClip and its own list of mappings, so names
 * and numbers need to be unique only within a group: SlideOff is 280 among the UI sounds and 190
 * among the tutorial ones. The numbers go up in tens, which leaves nine free values between
 * neighbours for additions. A new name also needs a mapping in the sounds file, or asking for it
 * gives a warning and no clip.
 */
#pragma once
// The sounds that code asks for by name. The numbers are stored: never renumber.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Common {

// The only group whose mappings carry a volume too. AudioPlayer keeps the current value so that
// callers can return to it through Music. If a value has no clip, PlayMusic returns early and
// leaves the current piece as it is. Intro is 0 and thus also what a freshly made MusicMapping
// holds before its Type is set.
DEFINE_ENUM(MusicType,
    Intro = 0, GameplayDark = 10, GameplayFast = 20, GameplayNormal = 30)

DEFINE_ENUM(UISoundType,
    BoosterAdSpend = 0, BoosterAwarded = 10, BoosterGemSpend = 20, BoosterTokenSpend = 30, CloseTab = 40, DeliveryCompletePackage = 50,
    DeliveryCompleteStamp = 60, DeliveryCompleteStart = 70, EquipSkin = 80, EquipTopper = 90, EquipTrail = 100, EquipWheel = 110,
    ExpandTab = 120, GenericError = 130, GenericNegativeButton = 140, GenericPositiveButton = 150, GenericPurchase = 160, LevelUp = 170,
    LootBoxLand = 180, LootBoxNext = 190, LootBoxOpen = 200, NewArenaUnlocked = 210, NewRouteUnlocked = 220, OrderBoardLevelReached = 230,
    OrderBoardOrderCompleted = 240, OrderBoardScrapOrder = 250, OrderBoardSlotPurchased = 260, OrderBoardSwapSelection = 270,
    SlideOff = 280, VipCard = 290, VipSales = 300, XmasCollect = 310, LuckyBrambleSpin = 320, StarPop = 330, StarWhoosh = 340,
    CarUpgrade = 350, HandleDownSfx = 360, ReelSpinLoopSfx = 370, ReelStopSfx = 380, WinSfx = 390)

DEFINE_ENUM(GamePlaySoundType,
    BoosterMonsterTruckFinish = 0, BoosterMonsterTruckStart = 10, BoosterParachute = 20, BoosterRocketFinish = 30, BoosterRocketLoop = 40,
    BoosterRocketStart = 50, BoosterSpring = 60, BoosterStackFreezeFinish = 70, BoosterStackFreezeStart = 80, BoxLandGlass = 90,
    BoxLandHorn = 100, BoxLandNormal = 110, BoxLandWood = 120, CarBrake = 130, CarDrive = 140, CardIdle = 150, CarTopSpeed = 160,
    CountDown = 170, CrossLine = 180, LostBoxPickup = 190, TimerFiveSeconds = 200, TimesUpFogHorn = 210, CoinCollect = 220)

DEFINE_ENUM(TutorialSoundType,
    DoorOpen = 0, Aah = 10, Balance = 20, Confused = 30, DoorBellShort = 40, DoorBellLong = 50, DoorSlam = 60, DriveOff = 70, ExcuseMe = 80,
    Fright = 90, Harp = 100, IdeaTing = 110, OlwennaThankYou = 120, LogoLand = 130, OhDisappointed = 140, Scream = 150, VeryPleased = 160,
    What = 170, Wobble = 180, SlideOff = 190, Doh = 200, Gowlj = 210, MasterBramblePlatformAhPleased = 220)

DEFINE_ENUM(HeroSoundType,
    MasterBrambleBoosterBoing = 0, MasterBrambleBoosterExcellent = 10, MasterBrambleRush = 20, MasterBrambleMoreLikeIt = 30,
    MasterBrambleCrossLineIMadeIt = 40, MasterBrambleCrossLineHooray = 50, MasterBrambleCrossLineYes = 60,
    MasterBrambleDeliveryFailedOhNo = 70, MasterBrambleDeliveryFailedOowhDouh = 80, MasterBrambleDeliveryFailedWhatIsGoingOn = 90,
    MasterBrambleDrivingAllRights = 100, MasterBrambleDrivingComingThrough = 110, MasterBrambleDrivingExcuseYou = 120,
    MasterBrambleDrivingLovelyWeather = 130, MasterBrambleDrivingMorning = 140, MasterBrambleDrivingMrBramble = 150,
    MasterBrambleDrivingNeedMoppet = 160, MasterBrambleDropBoxButNo = 170, MasterBrambleDropBoxDoh = 180, MasterBrambleDropBoxGowl = 190,
    MasterBrambleDropBoxWhat = 200, MasterBrambleDropBoxWhatThe = 210, MasterBrambleDropBoxWhoops = 220,
    MasterBrambleEquipCosmeticPerfect = 230, MasterBrambleEquipCosmeticThanks = 240, MasterBrambleEquipCosmeticVeryNice = 250,
    MasterBrambleLootRollAhYes = 260, MasterBrambleLootRollOhLook = 270, MasterBrambleLootRollTadaa = 280,
    MasterBramblePlatformCareful = 290, MasterBramblePlatformDontLookMoppet = 300, MasterBramblePlatformSteadyOnNow = 310,
    MasterBramblePlatformWee = 320)

}  // namespace Larkspur::Common
