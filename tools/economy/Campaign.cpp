/*
 * Plays campaign levels as a usual player would, without driving: it starts each level in the real
 * game services, raises the events that a drive would raise, and lets the services pay. Play
 * handles one level in a fixed order: lost runs, the delivery, the extras around it, then the
 * purchase of parts, so that what a level earns can be spent before the next. The game state is
 * carried from call to call, and the clock moves on after each level. Coins are sorted by source
 * by measuring what each step brings in.
 */
#include "tools/economy/Campaign.h"

#include "Application/Map/AchievementService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "CrestlineSystem/ComponentList.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Run/SlotItemStream.h"

namespace Larkspur::Tools {

using namespace Application;
using Core::LootBoxType;
using Engine::Randomness;

namespace {

// The usual player. Each number is a guess until play has been watched; docs/economy.md names them.
constexpr int deliveriesADay = 8;
constexpr double cleanShare = 0.5;                         // of the deliveries that lose no parcel
// The chance is drawn again after each loss, so the mean number of losses is p / (1 - p): 0.286 /
// 0.714 = 0.4.
constexpr double lossChance = 0.4 / 1.4, lossProgress = 0.6;  // 0.4 lost runs before each delivery
constexpr double threeStars = 0.4, twoStars = 0.4;         // one otherwise
constexpr int roadCoins = 9;
constexpr int jumps = 3;
constexpr float airtime = 1.3f;
constexpr double flipsInTheEnd = 2;                        // none at first: the van has to be fast for them
constexpr double slotMachineShare = 0.5;                   // of the deliveries after which he watches the film for it
constexpr int wheelSpinsADay = 3;

}  // namespace

LevelEarnings& LevelEarnings::operator+=(const LevelEarnings& other) {
    delivery += other.delivery;
    driving += other.driving;
    lostRuns += other.lostRuns;
    besides += other.besides;
    gems += other.gems;
    boughtParts += other.boughtParts;
    // Added up by rank, not by kind of part, since Play stores the levels with the highest first.
    for (std::size_t part = 0; part < parts.size(); ++part) parts[part] += other.parts[part];
    return *this;
}

Campaign::Campaign(int number) : _luck(static_cast<std::uint64_t>(number)), _number(number) {
    CrestlineSystem::RegisterComponentTypes(Engine::ComponentTypes::Get());
    _game.loop.Add<Engine::PhysicsWorld>();
    _game.loop.scenes.Create("Game");
    auto& chapters = _game.design.levelConfig.Chapters;
    // The design has to be changed before the game starts below. All levels share one road, but
    // keep their other settings.
    const auto shortRoad = chapters.front().Levels.front().MapID;  // since nobody drives
    for (auto& chapter : chapters) {
        for (auto& level : chapter.Levels) level.MapID = shortRoad;
    }
    Randomness() = Engine::Random(static_cast<std::uint64_t>(number));
    _game.Start();
}

LevelEarnings Campaign::Play(int level) {
    LevelEarnings earnings;
    while (Happens(lossChance)) Lose(level, earnings);
    Deliver(level, earnings);
    earnings.besides = CoinsFrom([&] {
        if (Happens(slotMachineShare)) PullSlotMachine();
        FetchRewards();
        // The number shifts the day's start, so campaigns do not all collect their daily rewards
        // at the same levels: number 3 has them at levels 5, 13 and 21.
        const bool isNewDay = (level + _number) % deliveriesADay == 0;
        if (isNewDay && level >= _game.design.coreLoopConfig.DailyRewardMinGameLevel) SpendTheDay();
        OpenBoxes();
    });
    const auto& user = _game.User();
    // The balance after this level's rewards and before the parts are bought, not the gain of this
    // level.
    earnings.gems = user.Resources.Gems;
    earnings.boughtParts = BuyParts();
    // Read after BuyParts, so the levels include what was bought just now.
    const auto& parts = user.Upgrades.CarParts;
    std::array levels{parts.EngineLevel, parts.HandlingLevel, parts.SuspensionLevel, parts.GripLevel};
    std::ranges::sort(levels, std::greater());
    std::ranges::copy(levels, earnings.parts.begin());
    // Three hours a level, so eight levels make a full day on the clock by which the daily rewards
    // go.
    _game.clock.utcNow = _game.clock.utcNow + Engine::TimeSpan::FromHours(24.0 / deliveriesADay);
    return earnings;
}

// ---- the road

void Campaign::Begin(int level) {
    auto& levels = _game.Get<LevelService>();
    // Throws because everything after it raises events on the road's scene and relies on its being
    // there.
    if (!_game.Await(levels.StartCampaignLevel(level)) || !_game.Await(levels.TryRunLevel(level))) throw std::runtime_error(Engine::Format("level {0} does not begin", level));
}

const CrestlineSystem::CrestlineEvents& Campaign::Road() {
    // Looked up at each call, so no reference is kept from one run to the next. Call it only after
    // Begin.
    return _game.loop.scenes.Find("CrestlineScene")->Roots().front()->GetComponentInChildren<CrestlineSystem::CrestlineFacade>()->Events();
}

void Campaign::DriveSome(int level) {
    const auto& events = Road();
    for (int coin = 0; coin < roadCoins; ++coin) events.onCoinCollected().Raise();
    // Grows evenly from 0 at level 0 to 2 at the last one. Halfway it is 1 flip a run, which makes
    // a chance of 1/3 for each of the three jumps.
    const double flips = flipsInTheEnd * level / (_game.Get<LevelService>().LevelsCount() - 1);
    for (int jump = 0; jump < jumps; ++jump) {
        const bool isFlip = Happens(flips / jumps);
        events.onStuntLanded().Raise({.Airtime = airtime, .BackFlips = isFlip ? 1 : 0, .IsStunt = true, .IsPerfect = jump == 0});
        events.onStuntLanded().Raise({.IsStunt = true, .IsCrashed = true});  // pays nothing, and the next jump is no combo
    }
}

void Campaign::Lose(int level, LevelEarnings& earnings) {
    Begin(level);
    DriveSome(level);
    // The position is told before the fall, so that the run already stands at 0.6 of the way when
    // the loss is settled.
    Road().onLevelVehiclePositionRatioCalculated().Raise(static_cast<float>(lossProgress));
    Road().onEnterFailZone().Raise();
    auto& levels = _game.Get<LevelService>();
    const int coins = CoinsFrom([&] { _game.Await(levels.FinishLevel(level, false, false)); });
    earnings.lostRuns += levels.LastLoseReward().DistanceCoins;
    // LastLoseReward is read after FinishLevel, so it belongs to this run. Of 50 coins with 30 for
    // distance, 30 go to lostRuns and 20 to driving. Both are added up, as a level can be lost
    // several times.
    earnings.driving += coins - levels.LastLoseReward().DistanceCoins;
    _game.Await(_game.Get<GameplayService>().StopGame());
}

void Campaign::Deliver(int level, LevelEarnings& earnings) {
    Begin(level);
    DriveSome(level);
    if (!Happens(cleanShare)) Road().onAnyPackageJointBroke().Raise();
    auto& run = _game.Get<GameplayService>();
    const double luck = _luck.Double();
    // A draw below 0.4 lets no star expire, one below 0.8 lets one, and the rest two. This has to
    // be set before the finish is raised and the level paid.
    run.SetExpiredStarCount(luck < threeStars ? 0 : luck < threeStars + twoStars ? 1 : 2);
    Road().onCampaignLevelFinished().Raise();
    const int coins = CoinsFrom([&] { _game.Await(_game.Get<LevelService>().FinishLevel(level, true, false)); });
    // Read before StopGame ends the run. What FinishLevel paid beyond these coins is the delivery
    // itself.
    const int driving = run.StuntSummary().Coins + static_cast<int>(run.CollectedCoins());
    earnings.driving += driving;
    earnings.delivery = coins - driving;
    _game.Await(run.StopGame());
}

// ---- what comes besides

void Campaign::PullSlotMachine() {
    const auto prizes = _game.Fetch<InterfaceAdapter::DeliveryViewModel>().SlotMachineRewardsView.Items;
    const auto& prize = prizes[static_cast<std::size_t>(Presentation::UI::WeightedRandomPicker::Pick(prizes))];
    _game.Await(_game.Controller<InterfaceAdapter::UserController>().GrantSlotMachineRewardAsync(prize.SlotMachineRewardType, prize.RewardAmount));
}

/// Boxes on the map, medals that are shared, steps of the roads, and boxes for stars.
void Campaign::FetchRewards() {
    auto& user = _game.User();
    auto& liveOps = _game.Get<LiveOpsService>();
    // Goes over a copy, since giving a box may change the list of those that are ready. The medals
    // below are copied for the same reason.
    for (const int level : std::vector(user.Progress.ReadyLevelLootBoxes())) {
        const bool isChapterEnd = _game.design.levelConfig.IsLastLevelInChapter(level - 1);
        _game.Await(_game.Get<UserService>().GiveLevelLootBox(isChapterEnd ? LootBoxType::GoldBox : LootBoxType::NewCommonBox, level));
    }
    for (const auto& medal : std::vector(user.Achievements.AchievementDatas)) _game.Await(_game.Get<AchievementService>().MarkAchievementAsSharedAsync(medal.ChapterIndex));
    for (const auto& step : liveOps.FetchFreeRouteRewards(user)) {
        if (step.User.RouteState == Core::RouteState::Unlocked) _game.Await(liveOps.TryClaimFreeRouteReward(step.User.RouteIndex));
    }
    for (const auto& step : liveOps.FetchRouteDepotRewards(user)) {
        if (step.User.RouteState == Core::RouteState::Unlocked) _game.Await(liveOps.TryClaimDepotRouteReward(step.User.RouteIndex));
    }
    // The amount is read again after each claim, and the loop counts on the claim to lower it; it
    // ends with fewer than three stars.
    for (int stars = user.Resources.StarAmount; stars >= 3; stars = user.Resources.StarAmount) _game.Await(liveOps.TryClaimLostBox());
}

void Campaign::SpendTheDay() {
    auto& liveOps = _game.Get<LiveOpsService>();
    _game.Await(liveOps.ClaimDailyReward(_game.clock.utcNow));
    _game.Await(_game.Get<ShopService>().Purchase(Core::ShopItems::FreeBox));
    for (int spin = 0; spin < wheelSpinsADay; ++spin) {
        // Asks before each spin, so fewer than three are made when the game allows no more.
        if (_game.Await(_game.Get<UserService>().CanUseLuckyBramble())) _game.Await(liveOps.AwardLuckyBrambleReward());
    }
    // The ladder is climbed to its end in one day; each award has to move the index on, or the
    // loop would not stop.
    const int steps = static_cast<int>(_game.Await(liveOps.GetLadderRewardItems()).size());
    while (_game.Await(liveOps.GetAvailableLadderIndex()) < steps) _game.Await(liveOps.AwardLadderReward());
}

void Campaign::OpenBoxes() {
    // A reference to the live list: each claim has to take its box off the front, and boxes that
    // come in meanwhile are opened too.
    auto& boxes = _game.User().Resources.ReadyToClaimLootBoxes;
    while (!boxes.empty()) _game.Await(_game.Get<LiveOpsService>().TryClaimLootBox(boxes.front().ID));
}

// ---- the van

/// Takes the free part of each round, and buys the weakest part as soon as the coins are there.
int Campaign::BuyParts() {
    auto& upgrades = _game.Get<UpgradeService>();
    for (int bought = 0;;) {
        const auto voucher = _game.Await(upgrades.GetFreeUpgradeVoucher());
        // After a free part the voucher is fetched anew, as another may follow. Free parts are not
        // counted in `bought`.
        if (!voucher.IsConsumed && _game.Await(upgrades.UpgradeCarPartToNextLevel(voucher.Feature))) continue;
        auto features = Engine::EnumValues<Core::CarFeature>();
        // Lowest level first, equal ones in the order of the enum, so the choice is the same each
        // time.
        std::ranges::sort(features, {}, [&](Core::CarFeature feature) { return std::pair(_game.User().Upgrades.GetCarUpgradeLevel(feature), feature); });
        // Stops at the first part that can be had, so one is bought a round and the order is then
        // worked out again. If the weakest cannot be bought, the next is tried; when none can, the
        // method returns.
        const bool isBought = std::ranges::any_of(features, [&](Core::CarFeature feature) { return _game.Await(upgrades.TryUpgradeCarPartToNextLevel(feature)).canUpgrade; });
        if (!isBought) return bought;
        ++bought;
    }
}

}  // namespace Larkspur::Tools
