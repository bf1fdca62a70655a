/*
 * Numbers the cosmetic items, with one enum for each kind, and lets KindOf turn an item's enum
 * into its kind at compile time. A number means something only together with its enum: 12 is
 * Christmas as a skin, BoomBox as a topper, YellowSmoke as a trail and Bling as a wheel. Names are
 * no safer to carry across: Christmas is 12, 14, 32 and 18 in that order, and among wheels Turkey
 * is 34 while 60 is TurkeyCountry. Whoever stores an item as a bare number must therefore keep its
 * kind too.
 */
#pragma once
// What a van can wear. The numbers are identities that saves and tables hold: never renumber, gaps stay gaps.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Shared {

// Zero is None here, but not in the enums below. A zeroed Rarity is Common, and its None is 3,
// which lies above Epic, so rarities cannot be ranked by number. A zeroed topper is UnicornBalloon
// and a zeroed wheel Hubcap, while the defaults are 1 and 7.
DEFINE_ENUM(CosmeticType, None = 0, Wheels = 1, Skins = 2, Toppers = 3, Trails = 4)

DEFINE_ENUM(Rarity, None = 3, Common = 0, Rare = 1, Epic = 2, Exclusive = 4)

DEFINE_ENUM(SkinItems,
    DefaultSkin = 0, PolkaDots = 1, SportyStripe = 2, HalfColour = 3, DiamondPaint = 4, DiagonalStripes = 5,
    DualDiagonalStripes = 6, Flames = 7, GreenDiamondWallpaper = 8, HorizontalStripes = 9, RacingStripes = 10,
    BumbleBeeStripe = 11, Christmas = 12, Fire = 14, FlyingMoppetWallpaper = 15, Fragile = 16, GoldRoyal = 17, Halloween = 18,
    TinyHatchback = 19, LeopardPrint = 20, MrBrambleGreenWallpaper = 21, PirateShip = 22, PoliceCar = 23, RedWhiteWallpaper = 24,
    Rusty = 25, Splash = 26, TieDye = 27, UnitedKingdom = 28, ZigZag = 29, WantedPoster = 30, SmallDiamondWallpaper = 31,
    WavyStripes = 32, BlueFloralWallpaper = 33, BlueRegalWallpaper = 34, Target = 35, MoppetMobile = 36,
    YellowFloralWallpaper = 37, MrBrambleRedWallpaper = 38, MoppetYellowWallpaper = 39, Gridwork = 40, TigerPrint = 41,
    LogoYellowWallpaper = 42, YellowWavyWallpaper = 43, RedJapaneseWallpaper = 44, MultipleStripes = 45, PinkWallpaper = 46,
    Egypt = 50, Turkey = 60, UnitedStates = 80, Taxi = 90, SuperHeroBramble = 100, LondonPolice = 110)

DEFINE_ENUM(TopperItems,
    UnicornBalloon = 0, DefaultTopper = 1, FoamFinger = 2, Bubblegum = 3, IceCream = 4, Doughnut = 5, RubberDuckBalloon = 6,
    AlarmClock = 7, BunnyBalloon = 8, Bone = 9, BeachBall = 10, Beehive = 11, BoomBox = 12, BumbleBee = 13, Christmas = 14,
    Dummy = 15, Fireball02 = 16, FlyingMoppet = 17, Halloween = 18, JadeDragon = 19, Jester = 20, JollyRoger = 21, PiggyBank = 22,
    Robot = 23, Rocket = 24, Shuriken = 25, SmileyFace = 26, SoftDrinkCan = 27, Moppet = 28, TrafficCone = 29, UnitedKingdom = 30,
    Sponge = 31, Tablet = 32, MilkCarton = 33, FootballHelmet = 34, Fireball = 35, Cupcake = 36, TRexHead = 37, RubberDuck = 38,
    Teacup = 39, TBoneSteak = 40, InflatableDolphin = 41, Tomato = 42, Pizza = 44, HardHat = 45, Poop = 46, Bat = 47,
    Goldfish = 48, TopHat = 49, Present = 50, Dinosaur = 51, Egypt = 60, Turkey = 70, UnitedStates = 80, Taxi = 90,
    SuperHeroBramble = 100, LondonPolice = 110)

DEFINE_ENUM(TrailItems,
    DefaultTrail = 0, PinkVapour = 1, BlackVapour = 2, OrangeVapour = 3, RedVapour = 4, YellowVapour = 5, PurpleSmoke = 6,
    GreenVapour = 7, OrangeSmoke = 8, RedSmoke = 9, BlueSmoke = 10, BlackSmoke = 11, YellowSmoke = 12, GreenSmoke = 13,
    BlueVapour = 14, PinkSmoke = 15, PurpleVapour = 16, ChickenNuggets = 17, Grass = 18, Spaghetti = 19, RosePetals = 20,
    Bubbles = 21, Snowflakes = 22, HotDogs = 23, Hearts = 24, Slime = 25, Flames = 26, Bones = 27, Sparkles = 28, Confetti = 29,
    Peanuts = 30, Candy = 31, Christmas = 32, Diamonds = 33, Dummy = 34, Eggs = 35, Flowers = 36, Halloween = 37, Insects = 39,
    Junk = 40, Lightning = 41, Money = 42, NutsAndBolts = 43, Rainbow = 44, Poison = 45, Egypt = 50, Turkey = 60,
    UnitedKingdom = 70, UnitedStates = 80, Taxi = 90, SuperHeroBramble = 100, LondonPolice = 110)

DEFINE_ENUM(WheelItems,
    Hubcap = 0, Football = 1, OrangeAlloy = 2, GearTyre = 3, VinylDisc = 4, InflatableTyre = 5, DefaultWheel = 7, TrashCanLid = 8,
    Tank = 9, RollerBlade = 10, BlueAlloy = 11, Bling = 12, BottleCap = 13, Bush = 14, Button = 15, BuzzSaw = 16, Cabbage = 17,
    Christmas = 18, Cookie = 19, DiamondWheels = 20, Dummy = 21, Fan = 22, FidgetSpinner = 23, Flower = 24, Halloween = 25,
    HeavyMetal = 26, LifeRing = 27, OstrichEgg = 28, Ouroboros = 29, Captain = 30, ShipWheel = 31, StoneWheel = 32,
    StringBall = 33, Turkey = 34, Globe = 35, WaterMelon = 36, TractorYellow = 37, HypnoWheel = 38, Spokes = 39, HairBall = 40,
    _8Ball = 41, SteeringWheel = 42, TractorRed = 43, SportsTyre = 44, Wood = 45, WhiteWallTyre = 46, NeonCircuit = 47,
    ToyCarWheel = 48, Egypt = 50, TurkeyCountry = 60, UnitedKingdom = 70, UnitedStates = 80, Taxi = 90, SuperHeroBramble = 100,
    LondonPolice = 110)

constexpr CosmeticType KindOf(SkinItems) { return CosmeticType::Skins; }
// The overload is chosen by the argument's type alone. A bare int does not convert to an enum, so
// it needs a cast, and that cast decides the kind: 5 as TopperItems gives Toppers, 5 as WheelItems
// gives Wheels.
constexpr CosmeticType KindOf(TopperItems) { return CosmeticType::Toppers; }
// The value is not looked at, so a number from a gap, such as 38 here, still gives Trails. A kind
// is no proof that the item exists.
constexpr CosmeticType KindOf(TrailItems) { return CosmeticType::Trails; }
// Wheels come last here but are 1 in CosmeticType, so the order of these enums says nothing about
// the kind's number.
constexpr CosmeticType KindOf(WheelItems) { return CosmeticType::Wheels; }

// These share names with the items above but not numbers: Taxi is 70 here and 90 there, and a
// wheel numbered 70 is UnitedKingdom. Match them by name, not by a cast. No entry is 0, so a
// zeroed value names no vehicle.
DEFINE_ENUM(ExclusiveGarageVehicles,
    Halloween = 10, Christmas = 20, Egypt = 30, Turkey = 40, UnitedKingdom = 50, UnitedStates = 60, Taxi = 70,
    SuperHeroBramble = 80, LondonPolice = 90)

}  // namespace Larkspur::Shared
