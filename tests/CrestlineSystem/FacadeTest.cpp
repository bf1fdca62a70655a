/*
 * Runs whole games through the facade: a course is compiled from JSON, the run is started with a
 * stack of two parcels, and actions, properties and events are then used as a game screen would
 * use them. The tests step the loop between the calls, since driving, reviving and cleaning up
 * take time. Several of them check the end of a run, which has to remove its scene and undo its
 * change of gravity, even if it is stopped from inside one of its own events.
 */
#include <gtest/gtest.h>

#include <set>

#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "CrestlineSystem/Map/Obstacles/WaterArea.h"
#include "Engine/Basics/Log.h"
#include "Shared/Course/CourseFile.h"
#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

class Facade : public testing::Test {
protected:
    void SetUp() override {
        RegisterAllComponents();
        loop.Add<PhysicsWorld>();
        loop.scenes.Create("Game");
    }

    // The members in `part` make up the whole road entry, so they have to include the spine. The
    // run is given a second to get ready before its result is read.
    CrestlineFacade& Start(const std::string& part = R"("spine": [[20, 0], [60, 0]])") {
        const auto document = ParseJson(R"({"gravity": -8, "road": [{)" + part + "}]}", "test");
        const auto map = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal,
                                                                 Shared::CompileCourse(document, "test", "test"), Shared::MapCharacterSpriteData(), true);
        const auto run = CrestlineFacade::Run(map, {.Stack = MakeStack({PackageType::Cube, PackageType::Cube}), .CarEngineLevel = 25});
        loop.Run(1);
        return *run.GetResult();
    }

    MainLoop loop;
};

TEST_F(Facade, DrivesARunFromStartToFinish) {
    auto& facade = Start();
    int finishes = 0;
    float share = 0;
    facade.Events().onCampaignLevelFinished().Subscribe(facade, [&] { ++finishes; });
    facade.Events().onLevelVehiclePositionRatioCalculated().Subscribe(facade, [&](float ratio) { share = ratio; });
    facade.Actions().StartTimer();
    // Starting alone does not let time pass; it counts from the resume on.
    facade.Actions().ResumeTimer();
    facade.Actions().Accelerate();
    loop.Run(3);
    EXPECT_NEAR(share, 0.45, 0.1);
    EXPECT_EQ(finishes, 0);
    loop.Run(3);
    EXPECT_GE(finishes, 1);
    facade.Actions().SetRunComplete();
    facade.Actions().StopTimer();
    loop.Run(4);
    EXPECT_NEAR(facade.vehicleSubsystem->Vehicle().GetVelocity().x, 0, 0.1);
    // Only the two drives of three seconds count. The four seconds after the stop must not, or
    // this would be 10.
    EXPECT_NEAR(facade.Properties().ElapsedTime(), 6, 0.05);
    EXPECT_EQ(facade.Properties().DeliveredPackageCount(), 2);
    EXPECT_TRUE(facade.Properties().IsVehicleOnGround());
}

TEST_F(Facade, LeavesNothingBehind) {
    LogCapture log;
    const Ref<CrestlineFacade> first = Start();
    first->Actions().ActivateBooster(BoosterType::JumpGlide);
    loop.Run(2);
    // The booster has changed the gravity of the course, -8. The next run can only show that this
    // is undone if it differs here.
    EXPECT_NE(PhysicsWorld::Current().Gravity(), Vector2(0, -8));
    EXPECT_EQ(log.Count(LogLevel::Error), 0);

    const Ref<CrestlineFacade> second = Start();  // without a stop: it is made up for
    // The reference does not keep the facade alive, so it turns false once the run is gone.
    EXPECT_FALSE(first);
    EXPECT_TRUE(log.Has(LogLevel::Error, "CrestlineFacade was already running; force-stopping before re-run."));
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), Vector2(0, -8));
    // The scene called Game and that of the second run; the scene of the first must not be left
    // over.
    EXPECT_EQ(loop.scenes.All().size(), 2u);

    CrestlineFacade::Stop();
    CrestlineFacade::Stop();
    EXPECT_TRUE(log.Has(LogLevel::Warning, "CrestlineFacade is already stopped."));
    loop.Run(0.5f);
    EXPECT_FALSE(second);
    EXPECT_EQ(loop.scenes.Active().Name(), "Game");
    EXPECT_TRUE(loop.scenes.Active().Roots().empty());
}

TEST_F(Facade, GoesOnAtARespawnPoint) {
    auto& facade = Start();
    auto& van = facade.vehicleSubsystem->Vehicle();
    facade.Actions().Accelerate();
    loop.Run(4);
    // Knocks the top parcel backwards, so that the two parcels after the revive show that the
    // stack was built anew.
    van.stack->ActiveStackPackages().back()->Body().AddImpulse({-30, 10});
    loop.Run(1);
    struct Viewer : LoopSystem {
        std::function<void()> look;
        void OnDraw() override { look(); }
    };
    // Looks at each drawn picture from here on, so the jump of the revive and that of the restart
    // are both covered. A camera that follows a step late would be caught.
    loop.Add<Viewer>().look = [&] { EXPECT_NEAR(facade.cameraSubsystem->Object().Position().x, van.GetPosition().x, 4) << "a picture between here and there"; };
    const auto revive = facade.Actions().ReviveVehicle({15, 0.5f, 0.97f}, 12.5f);
    loop.Step(0.02f);
    // The revive lets the van drop in from above, so it is still in the air after one step.
    EXPECT_FALSE(facade.Properties().IsVehicleOnGround());
    loop.Run(1.5f);
    EXPECT_TRUE(revive.IsDone());
    EXPECT_TRUE(facade.Properties().IsVehicleOnGround());
    EXPECT_NEAR(van.GetPosition().x, 15, 0.2);
    EXPECT_EQ(facade.Properties().DeliveredPackageCount(), 2);
    // Can be compared exactly, because the timer is never started in this test and keeps the time
    // given to the revive.
    EXPECT_EQ(facade.Properties().ElapsedTime(), 12.5f);

    facade.Actions().ResetVehicle();
    facade.Actions().Restart();
    loop.Run(1);
    EXPECT_NEAR(van.GetPosition().x, -3, 0.1);
    EXPECT_TRUE(facade.Properties().IsVehicleOnGround());
}

/// Wheels, body, rack and parcels all fall in, within a moment.
TEST_F(Facade, SplashesOnce) {
    auto& facade = Start(R"("spine": [[50, 0], [55, -4], [75, -4], [80, 0], [160, 0]], "obstacles": [{ "type": "WaterArea", "at": [50, 80], "above": -2, "height": 4 }])");
    // The van falls from 5 into the valley between 50 and 80, whose water stands at -2.
    facade.Actions().ReviveVehicle({65, 5, 0.97f}, 0).Forget();
    const auto* water = facade.campaignSubsystem->Object().GetComponentInChildren<WaterSplash>(true);
    ASSERT_TRUE(water);
    std::set<AudioSource*> heard;
    for (float time = 0; time < 2; time += 0.02f) {
        loop.Step(0.02f);
        for (auto* splash : water->Object().GetComponentsInChildren<AudioSource>()) {
            // Sounds are sampled after each step, and the set counts a source once however long it
            // plays. Several splashes may appear, but only one of them may be heard.
            if (splash->IsPlaying()) heard.insert(splash);
        }
    }
    EXPECT_GT(water->Object().Children().size(), 3u);
    EXPECT_EQ(heard.size(), 1u);
}

/// One drive in which everything happens that a run tells of. Whoever hears of it may leave at once, as a player does who has lost.
TEST_F(Facade, StopsInTheMiddleOfAnyEvent) {
    // Takes any arguments, so that one handler fits events of every signature.
    const auto leave = [](auto&&...) { CrestlineFacade::Stop(); };
    const auto on = [&](auto event) {
        return std::function([=](CrestlineFacade& facade) { (facade.Events().*event)().Subscribe(facade, leave); });
    };
    const std::pair<const char*, std::function<void(CrestlineFacade&)>> events[] = {
        {"lose", on(&CrestlineEvents::onLoseGame)},
        {"fail zone", on(&CrestlineEvents::onEnterFailZone)},
        {"finish", on(&CrestlineEvents::onCampaignLevelFinished)},
        {"travelled", on(&CrestlineEvents::onTravelledDistanceCalculated)},
        {"remaining", on(&CrestlineEvents::onLevelRemainingDistanceCalculated)},
        {"ratio", on(&CrestlineEvents::onLevelVehiclePositionRatioCalculated)},
        {"tutorial point", on(&CrestlineEvents::onTutorialPointReached)},
        {"checkpoint", on(&CrestlineEvents::onCheckPointReached)},
        {"coin", on(&CrestlineEvents::onCoinCollected)},
        {"rotation", on(&CrestlineEvents::onVehicleRotationChanged)},
        {"engine", on(&CrestlineEvents::onVehicleRpmCalculated)},
        {"airborne", on(&CrestlineEvents::onStuntAirborne)},
        {"high air", on(&CrestlineEvents::onStuntHighAir)},
        {"landed", on(&CrestlineEvents::onStuntLanded)},
        {"parcel lost", on(&CrestlineEvents::onAnyPackageJointBroke)},
        {"booster finished", on(&CrestlineEvents::onBoosterFinished)},
        {"booster time", on(&CrestlineEvents::onActiveBoosterElapsedTime)},
    };
    for (const auto& [name, leaveOn] : events) {
        SCOPED_TRACE(name);
        const LogCapture log;
        const Ref<CrestlineFacade> facade =
            Start(R"("spine": [[20, 0], [100, 0]], "respawns": [30], "gaps": [{"at": [70, 76]}], "obstacles": [{"type": "TutorialPoint", "at": 25, "TutorialId": "Boost"}])");
        auto& van = facade->vehicleSubsystem->Vehicle();
        leaveOn(*facade);
        // The facade may vanish in any step, so it is asked before the action and again before
        // each step. The van is destroyed with the run and must not be used after that either.
        const auto next = [&](auto happens, float seconds) {
            if (facade) happens();
            for (float left = seconds; facade && left > 0; left -= 0.02f) loop.Step(0.02f);
        };
        // The steps knock off a parcel, use a booster, drive, drop the van into the gap from 70 to
        // 76, put it five units before the end at 100 and topple the stack. Once the awaited event
        // has stopped the run, the remaining steps do nothing.
        next([&] { van.stack->ActiveStackPackages().back()->Body().AddImpulse({-30, 10}); }, 1);
        next([&] { facade->Actions().ActivateBooster(BoosterType::JumpGlide); }, 8);
        next([&] { facade->Actions().Accelerate(); }, 6);
        next([&] { van.Object().SetPosition({73, -2}); }, 1);
        next([&] { van.Object().SetPosition({95, 1}); }, 3);
        next([&] { van.stack->GameOverToppleStack(); }, 3);
        // Still being true would mean that the event never came.
        EXPECT_FALSE(facade);
        EXPECT_EQ(log.Count(LogLevel::Error), 0);
        EXPECT_EQ(loop.scenes.All().size(), 1u);
    }
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
