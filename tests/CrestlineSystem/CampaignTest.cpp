/*
 * Builds campaign and endless courses from short JSON texts or course files, steps a main loop by
 * hand and checks what a course reports and where bodies end up. The fixture registers the
 * component types and makes the passenger; a helper then instantiates the course template, lets
 * its asynchronous setup finish and hands the result to the updater. After that a test moves a
 * body or the passenger to chosen places and steps the loop, so that the events fire. The endless
 * fixture reuses the setup but builds its own kind of course. The last test needs no scene: it
 * draws sequences of courses and checks their order.
 */
#include <gtest/gtest.h>

#include <set>

#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/Map/CampaignSubsystem.h"
#include "CrestlineSystem/Map/EndlessSubsystem.h"
#include "CrestlineSystem/Map/Obstacles/Bridge.h"
#include "CrestlineSystem/Map/Obstacles/WaterArea.h"
#include "CrestlineSystem/Map/RoadsideScenery.h"
#include "CrestlineSystem/Map/Surroundings.h"
#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Shared/Course/CourseFile.h"
#include "Shared/Updates/Updater.h"

namespace Larkspur::CrestlineSystem {
namespace {

using namespace Engine;

/// Where the van would be.
class Passenger : public Component, public IVehicle {
public:
    // Tests write this field directly, and no physics moves it. The default lies three units
    // before x = 0 and one above the level road.
    Vector3 position{-3, 1};
    Vector3 GetPosition() const override { return position; }
    float GetStackHeight() const override { return 0; }
    Vector2 GetVelocity() const override { return {}; }
    void SetEngineUpgradeLevel(int) override {}
    void SetGripUpgradeLevel(int) override {}
    void SetSuspensionUpgradeLevel(int) override {}
    void SetHandlingUpgradeLevel(int) override {}
    void SetBreakForce(int) override {}
};

// Each test gets a fresh loop with one scene. The course is given the passenger in place of a real
// van, while triggers and collisions are tried with separate bodies that a test creates and tags.
class Campaign : public testing::Test {
protected:
    // The component types are registered here because the tests go on to instantiate templates.
    void SetUp() override {
        Engine::RegisterComponentTypes(ComponentTypes::Get());
        CrestlineSystem::RegisterComponentTypes(ComponentTypes::Get());
        loop.Add<PhysicsWorld>();
        loop.scenes.Create("Run");
        passenger = &SceneObject::Create("Van").AddComponent<Passenger>();
    }

    /// A level road of 150 units; `more` are further members of the course file.
    void Build(const std::string& more) {
        // The text of `more` follows a comma and is closed by the brackets after it. It therefore
        // has to hold at least one member and no braces around the whole; an empty text would
        // leave a dangling comma, which JSON does not allow.
        const auto document = ParseJson(R"({"gravity": -5, "road": [{"spine": [[20, 0], [70, 0], [150, 0]], )" + more + "}]}", "test");
        const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal,
                                                                    Shared::CompileCourse(document, "test", "test"), Shared::MapCharacterSpriteData(), true);
        course = Instantiate(*Asset<Template>("course/campaign")).GetComponent<CampaignSubsystem>();
        const auto ready = course->InitializeAsync(config, *passenger, {});
        // The setup goes on while the loop steps, so its result is read only after a second of run
        // time.
        loop.Run(1);
        Shared::Updater::Generate(ready.GetResult());
    }

    MainLoop loop;
    Passenger* passenger;
    // Belongs to the object made from the template, not to the fixture. It has no value until
    // Build or the test itself assigns it, so a test that does neither must not touch it.
    CampaignSubsystem* course;
};

TEST_F(Campaign, BuildsWhatTheCourseSays) {
    // Captured before the course is built, so that errors and warnings of the setup count as well.
    const LogCapture log;
    Build(R"("gaps": [{"at": [60, 70]}],
             "obstacles": [{"type": "Bridge", "at": [60, 70]}, {"type": "TutorialPoint", "at": 30, "TutorialId": "Hello"}],
             "respawns": [50])");
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), Vector2(0, -5));
    ASSERT_EQ(course->GetRespawnPointsRatios().size(), 1u);
    // The respawn point at 50 on a road of 150 units gives 50 / 150 = 1/3.
    EXPECT_NEAR(course->GetRespawnPointsRatios()[0], 1.0f / 3, 0.01f);

    // The van's own road is there, and the bridge carries a load.
    auto& parcel = SceneObject::Create("Load");
    // This is the middle of the gap from 60 to 70. Without a bridge the load would sink far below
    // the accepted heights of -0.25 to 0.65.
    parcel.SetPosition({65, 1});
    parcel.AddComponent<Rigidbody>().SetMass(100);
    parcel.AddComponent<BoxCollider>();
    loop.Run(2);
    EXPECT_NEAR(parcel.Position().y, 0.2f, 0.45f);

    // Whoever comes by is told of.
    std::string said;
    int failures = 0, finishes = 0;
    course->onTutorialPointReached.Subscribe(*course, [&](const std::string& id) { said += id; });
    course->onEnterFailZone.Subscribe(*course, [&] { ++failures; });
    course->onFinishLineReached.Subscribe(*course, [&] { ++finishes; });
    parcel.tag = "Player";
    // The stops are the tutorial point, the hole under the bridge, a place just past the end at
    // 150, a neutral place in the air and the tutorial point once more. The last stop must add
    // nothing, because a tutorial point speaks once until the course is restarted.
    for (const Vector2 place : {Vector2{30, 1}, Vector2{65, -3}, Vector2{150.5f, 1}, Vector2{100, 3}, Vector2{30, 1}}) {
        parcel.SetPosition(place);
        loop.Run(0.04f);
    }
    EXPECT_EQ(said, "Hello");
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(finishes, 1);
    course->Restart();
    // The parcel was last put into the tutorial point, so it has to leave before its return can
    // count as a new entry.
    parcel.SetPosition({0, 1});
    loop.Run(0.04f);
    parcel.SetPosition({30, 1});
    loop.Run(0.04f);
    EXPECT_EQ(said, "HelloHello");

    int left = 0, done = 0;
    course->onRemainingDistanceCalculated.Subscribe(*course, [&](int distance) { left = distance; });
    course->onTravelledDistanceCalculated.Subscribe(*course, [&](int distance) { done = distance; });
    passenger->position = {52.5f, 1};
    loop.Run(0.1f);
    // At 52.5 of 150 units, 97.5 are left. Both numbers are expected as the next lower multiple of
    // five, 95 and 50, so they do not add up to the whole road.
    EXPECT_EQ(left, 95);
    EXPECT_EQ(done, 50);
    EXPECT_EQ(log.Count(LogLevel::Error) + log.Count(LogLevel::Warning), 0);
}

// The load is still near the deck after 0.4 seconds and more than 1.5 units below the road after
// 1.9. The plain bridge in the test above carries twice this mass for two seconds, so the flag
// makes the difference and not the weight.
TEST_F(Campaign, ABrittleBridgeFallsAndComesBack) {
    Build(R"("gaps": [{"at": [60, 70]}], "obstacles": [{"type": "Bridge", "at": [60, 70], "isDestructionEnabled": true}])");
    auto& load = SceneObject::Create("Load");
    load.SetPosition({65, 0.55f});
    load.AddComponent<Rigidbody>().SetMass(50);
    load.AddComponent<BoxCollider>();
    loop.Run(0.4f);
    EXPECT_GT(load.Position().y, -0.5f);
    loop.Run(1.5f);
    EXPECT_LT(load.Position().y, -1.5f);
    std::set<std::string> looks;  // of the planks that hang and of those that fall
    // The set keeps one entry per sprite name, so a single plank with another look would make the
    // comparison fail, and so would a bridge without planks.
    for (const auto* plank : course->Object().GetComponentsInChildren<BridgeSegment>()) looks.insert(plank->sprite.Name());
    EXPECT_EQ(looks, std::set<std::string>{"obstacles/broken-planks"});

    course->Restart();
    load.SetPosition({65, 0.55f});
    // Setting the position alone would keep whatever speed the load has left from its fall, and it
    // would strike the restored bridge with it.
    load.GetComponent<Rigidbody>()->SetVelocity({});
    loop.Run(0.4f);
    EXPECT_GT(load.Position().y, -0.5f);
}

// A body tagged Player drops out of the hole, while the same body tagged Parcel comes to rest near
// -3.5. Three seconds of free fall at gravity 5 cover 0.5 * 5 * 3 * 3 = 22.5 units, so -12 is
// reached with ease if nothing stops the body.
TEST_F(Campaign, WhoeverFallsIntoAHoleFallsOutOfThePicture) {
    Build(R"("gaps": [{"at": [60, 70]}])");
    auto& load = SceneObject::Create("Load");
    load.AddComponent<Rigidbody>();
    load.AddComponent<BoxCollider>();
    const auto drop = [&] {
        load.SetPosition({65, 0});
        // The same body is dropped twice, so the speed of the first fall has to go before the
        // second.
        load.GetComponent<Rigidbody>()->SetVelocity({});
        loop.Run(3);
        return load.Position().y;
    };
    load.tag = "Player";
    EXPECT_LT(drop(), -12);
    course->Restart();
    load.tag = "Parcel";
    EXPECT_NEAR(drop(), -3.5f, 0.2f);
}

/// Its floor cannot be seen: a flag there would hang before the valley. Many records end in holes.
TEST_F(Campaign, AFlagForAHoleStandsBehindIt) {
    Build(R"("gaps": [{"at": [60, 70]}])");
    auto& flags = *course->kit.mapFlagGenerator;
    // The flag at 55 stands on the road and must keep its place exactly. The one at 64 lies in the
    // gap from 60 to 70 and is expected within 1.5 units of the far edge, above the road.
    flags.GenerateFlagPoints({{55, "", ""}, {64, "", ""}}, 0);
    ASSERT_EQ(flags.Placed().size(), 2u);
    EXPECT_EQ(flags.Placed()[0]->Object().Position().x, 55);
    const auto moved = flags.Placed()[1]->Object().Position();
    EXPECT_NEAR(moved.x, 70, 1.5f);
    EXPECT_GT(moved.y, 0);
}

/// Else one sees that it is no more than a sheet.
TEST_F(Campaign, WaterInAHoleReachesBehindItsWalls) {
    Build(R"("gaps": [{"at": [60, 70]}], "obstacles": [{"type": "Bridge", "at": [60, 70]}, {"type": "WaterArea", "at": [59, 71], "above": -1.5}])");
    const auto sheets = course->Object().GetComponentsInChildren<WaterScroller>();
    // An empty list would let the loop below pass without checking a thing.
    ASSERT_EQ(sheets.size(), 3u);
    for (auto* sheet : sheets) {
        const auto& corners = sheet->meshRenderer->mesh->vertices;
        // The vertices are in the sheet's own space, hence the conversion to world positions
        // below. The walls stand at 60 and 70, and each sheet must reach at least 0.2 units past
        // both.
        const auto [left, right] = std::ranges::minmax(corners, {}, &Vector3::x);
        EXPECT_LT(sheet->Object().ToWorld(left).x, 59.8f);
        EXPECT_GT(sheet->Object().ToWorld(right).x, 70.2f);
    }
}

/// Everything that can be taken is there again, at the same place, also where it lay on obstacles that slept far from the camera.
TEST_F(Campaign, ARestartGivesTheSameCourse) {
    Build(R"("gaps": [{"at": [86, 96]}], "obstacles": [{"type": "Bridge", "at": [86, 96]}, {"type": "BasicPlatform", "at": [38, 41], "above": 2}],
             "respawns": [50, 80])");
    const auto& kit = course->kit;
    // Coins come first and respawn points after them, and the checks below rely on this order. Of
    // the 11 places, 0 to 8 are coins, and 9 and 10 are the two respawn points.
    const auto places = [&] {
        std::vector<Vector3> all;
        for (const auto* coin : kit.coinPointGenerator->Placed()) all.push_back(coin->Object().Position());
        for (const auto* point : kit.respawnPointGenerator->Placed()) all.push_back(point->Object().Position());
        return all;
    };
    const auto before = places();
    ASSERT_EQ(before.size(), 11u);
    // A coin hangs 1.2 above what lies under it: the platform at 2 gives 3.2, the bare road at 0
    // gives 1.2.
    EXPECT_NEAR(before[0].y, 3.2f, 0.02f);  // on the platform
    EXPECT_NEAR(before[2].y, 1.2f, 0.02f);  // beside it
    EXPECT_NEAR(before[3].y, 0.5f, 0.1f);   // closer to the bridge's deck

    int coins = 0, checkpoints = 0;
    course->onCoinCollected.Subscribe(*course, [&] { ++coins; });
    course->onSpawnPointActivated.Subscribe(*course, [&](SceneObject&) { ++checkpoints; });
    auto& van = SceneObject::Create("Van");
    van.tag = "Player";
    van.layer = LayerNumber("Body");
    // Without gravity the van stays exactly where visit puts it and cannot drop onto something
    // else.
    van.AddComponent<Rigidbody>().SetGravityScale(0);
    van.AddComponent<BoxCollider>();
    const auto visit = [&](Vector3 place) {
        van.SetPosition(place);
        loop.Run(0.04f);
    };
    visit(before[0]);
    visit(before[9]);
    // The van goes away and comes back, so this is a second entry into the same respawn point. It
    // must not count again before a restart.
    visit({0, 5});
    visit(before[9]);
    EXPECT_EQ(checkpoints, 1);
    loop.Run(1);
    EXPECT_EQ(coins, 1);
    // A collected coin leaves the list but an activated respawn point stays in it, so 11 places
    // become 10.
    EXPECT_EQ(places().size(), 10u);

    visit(before[1]);  // taken just before the restart: it must not be counted after it
    visit({0, 5});
    course->Restart();
    loop.Run(1);
    EXPECT_EQ(coins, 1);
    const auto after = places();
    ASSERT_EQ(after.size(), before.size());
    // The comparison goes index by index, so a restart has to keep the order of the places too.
    for (std::size_t index = 0; index < before.size(); ++index) EXPECT_LT((after[index] - before[index]).Length(), 0.15f) << index;
    // The restart makes the respawn point fresh, so the same visit counts once more.
    visit(before[9]);
    EXPECT_EQ(checkpoints, 2);
}

// Dunes and oasis share a valley and have equally many things, but differ in disorder and in the
// sprites of the last thing. The frozen lake has another valley.
TEST_F(Campaign, CoursesOfAWorldHaveDifferentSurroundings) {
    const auto around = [](const std::string& name) -> const Surroundings& {
        auto& surroundings = SceneObject::Create(name).AddComponent<Surroundings>();
        surroundings.Choose({"depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal, Shared::LoadCourse(name), {}, true});
        return surroundings;
    };
    const auto &dunes = around("dunes"), &oasis = around("oasis");
    EXPECT_NE(dunes.Disorder(), oasis.Disorder());
    EXPECT_EQ(dunes.Things().size(), oasis.Things().size());
    EXPECT_NE(dunes.Things().back().sprites, oasis.Things().back().sprites);
    EXPECT_EQ(dunes.Valley(), oasis.Valley());
    EXPECT_NE(dunes.Valley(), around("frozen-lake").Valley());
}

TEST_F(Campaign, NothingGrowsInPonds) {
    auto& surroundings = SceneObject::Create("Surroundings").AddComponent<Surroundings>();
    surroundings.Choose({"depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal, Shared::LoadCourse("duck-pond"), {}, true});
    const auto pond = surroundings.Ponds().at(0);
    const auto isPlanted = [&](float height) {
        // Each trial plants on a new object, so scenery from one cannot be found by the other. The
        // ground is level from one shore to the other, half a unit below or above the surface.
        auto& ground = SceneObject::Create("Ground");
        RoadsideScenery::Plant(ground, {{pond.from, height}, {pond.to, height}}, {}, {}, surroundings);
        return ground.Find("BehindRoad") != nullptr;
    };
    EXPECT_FALSE(isPlanted(pond.surface - 0.5f));
    EXPECT_TRUE(isPlanted(pond.surface + 0.5f));
}

// Unloading the scene during the setup has to cancel it, so that whoever asks for the result gets
// Cancelled. The 0.1 seconds let the setup begin but not finish.
TEST_F(Campaign, EndsWithItsSceneWhileItIsBuilt) {
    const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal,
                                                                Shared::LoadCourse("practice"), Shared::MapCharacterSpriteData(), true);
    course = Instantiate(*Asset<Template>("course/campaign")).GetComponent<CampaignSubsystem>();
    const auto ready = course->InitializeAsync(config, *passenger, {});
    loop.Run(0.1f);
    // Begins just before the unloading, so that only what the cancellation logs is counted. Not
    // even a plain message is accepted.
    const LogCapture log;
    loop.scenes.Unload("Run");
    loop.Run(0.5f);
    EXPECT_THROW(ready.GetResult(), Cancelled);
    EXPECT_EQ(log.Lines().size(), 0u);
}

// Adds what an endless run needs: a level with chosen courses, a count of the parts that exist and
// a way to find the ground. The log is captured from the construction of the fixture on.
class EndlessRoad : public Campaign {
protected:
    /// A run over these courses only.
    void Begin(std::vector<std::shared_ptr<Shared::MapData>> courses, std::vector<Shared::EndlessFlagData> flags) {
        const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Endless, nullptr,
                                                                    Shared::MapCharacterSpriteData(), false);
        config->FlagPoints = std::move(flags);
        road = Instantiate(*Asset<Template>("course/endless")).GetComponent<EndlessSubsystem>();
        auto& level = road->endlessLevelDataList.endlessDataList.emplace_back();
        level.mapDataList = std::move(courses);
        // Subscribed before the setup starts, because the first part is announced during it: the
        // count is 1 as soon as Begin returns.
        road->onUpdatablesAdd.Subscribe(*road, [this](const Shared::UpdatableCollection&) { ++parts; });
        road->onUpdatablesRemove.Subscribe(*road, [this](const Shared::UpdatableCollection&) { --parts; });
        road->onTravelledDistanceCalculated.Subscribe(*road, [this](int travelled) { distance = travelled; });
        const auto ready = road->InitializeAsync(config, *passenger, {});
        while (!ready.IsDone()) loop.Step(0.02f);
        Shared::Updater::Generate(ready.GetResult());
    }
    float GroundAt(float x) {
        // The cast starts 50 units above the passenger and not at a fixed height, since the road
        // may climb or sink without limit over a long run.
        const auto ground = PhysicsWorld::Current().CastCircle({x, passenger->position.y + 50}, 0.1f, {0, -1}, 1000, LayerMask({"Road"}));
        // A miss gives a height so low that the limit of two units in the driving loop fails at
        // once.
        return ground ? ground.point.y : -10000;
    }

    const LogCapture log;
    EndlessSubsystem* road = nullptr;
    int parts = 0, distance = 0;
};

TEST_F(EndlessRoad, NeverEndsAndKeepsWhatLiesOnIt) {
    const auto practice = Shared::LoadCourse("practice");
    // A copy, since a change to the loaded course itself would spoil the good one that is used
    // beside it.
    const auto broken = std::make_shared<Shared::MapData>(*practice);
    broken->id = "broken";
    // This template cannot be found. The course has to be refused with a line in the log, and the
    // run has to go on with the other one.
    broken->prefabPoolData = {{Asset<Template>("no such thing"), {{}}}};
    Begin({practice, broken}, {{100, "100 m", ""}, {700, "700 m", ""}, {1500, "1500 m", ""}});
    EXPECT_EQ(parts, 1);
    std::vector<std::string> flags;
    road->onFlagPointActivated.Subscribe(*road, [&](const std::string& label) { flags.push_back(label); });

    constexpr float speed = 40;
    passenger->position = {0, GroundAt(0) + 1};
    while (passenger->position.x < 2000) {
        passenger->position.x += speed * 0.02f;
        const float ground = GroundAt(passenger->position.x);
        // The passenger still has its height from the step before, so this compares the ground at
        // two places 40 * 0.02 = 0.8 units apart. A hole or a ledge of two units fails here, also
        // where two parts meet.
        ASSERT_LT(std::abs(ground + 1 - passenger->position.y), 2) << "at " << passenger->position.x;
        passenger->position.y = ground + 1;
        for (auto* flag : road->kit.mapFlagGenerator->Placed()) {
            // This happens again in each step for a flag that was passed and is still placed, so
            // the final list also shows that repeated activation reports nothing new.
            if (flag->Object().Position().x < passenger->position.x + 1) flag->Activate();  // as the van's nose does
        }
        loop.Step(0.02f);
    }
    // Additions minus removals: after 2000 units two parts are left, so older ones have been given
    // back along the way.
    EXPECT_EQ(parts, 2);
    EXPECT_NEAR(distance, 1998, 2);
    EXPECT_EQ(flags, (std::vector<std::string>{"100 m", "700 m", "1500 m"}));  // each once
    const auto isRefused = [](const LogLine& line) { return line.text.find("without the course \"broken\"") != std::string::npos; };
    EXPECT_TRUE(std::ranges::any_of(log.Lines(), isRefused));

    const auto& points = road->kit.respawnPointGenerator->Placed();
    const auto before = points.size();
    EXPECT_GT(before, practice->respawnPoints.size());
    EXPECT_LE(before, 2 * practice->respawnPoints.size());
    road->Restart();  // a revive may go back to the older part
    EXPECT_EQ(points.size(), before);
}

// The passenger has neither body nor collider, so the fall has to be noticed from the position it
// reports. More than one report is accepted.
TEST_F(EndlessRoad, LosesWhoeverFallsForEver) {
    Begin({Shared::LoadCourse("practice")}, {});
    int falls = 0;
    road->onEnterFailZone.Subscribe(*road, [&] { ++falls; });
    loop.Run(0.2f);
    EXPECT_EQ(falls, 0);
    passenger->position = {50, -80};
    loop.Run(0.2f);
    EXPECT_GT(falls, 0);
}

// Equal weeks must give equal roads and different weeks different ones. The road stays in a world
// for two or three courses and then changes.
TEST(EndlessRoute, IsAJourneyThatTheWeekDecides) {
    const auto level = Shared::EndlessLevelDataList::Load().endlessDataList.front();
    const auto drive = [&](std::uint64_t week) {
        EndlessRoute route(level, week);
        std::vector<EndlessRoute::Course> road;
        for (int course = 0; course < 60; ++course) road.push_back(route.Next());
        return road;
    };
    const auto names = [](const std::vector<EndlessRoute::Course>& road) {
        std::string names;
        for (const auto& course : road) names += course->id + " ";
        return names;
    };
    const auto road = drive(1);
    EXPECT_EQ(names(road), names(drive(1)));
    EXPECT_NE(names(road), names(drive(2)));
    std::size_t stay = 1;  // in this world
    for (std::size_t place = 1; place < road.size(); ++place) {
        EXPECT_NE(road[place], road[place - 1]);
        // For the worlds A A B B B A, stay reaches 2 and is checked at the first B, then reaches 3
        // and is checked at the last A. The stay that is cut off by the end of the list is not
        // held to the minimum of two.
        if (road[place]->environmentType == road[place - 1]->environmentType) {
            EXPECT_LE(++stay, 3u);
            continue;
        }
        EXPECT_GE(stay, 2u) << place;
        stay = 1;
    }
    float distance = 0;
    std::set<std::string> before;  // eight worlds go by before one comes back
    for (const auto& course : road) {
        // The distance is that at which the course begins, since its own length is added
        // afterwards. Insertion fails for an id that was seen before, so no course may repeat
        // until lateFrom is reached.
        if (distance < level.lateFrom) EXPECT_TRUE(before.insert(course->id).second) << course->id;
        distance += course->splineData.controlPoints.back().x;
    }
    EXPECT_NE(names(road).find("late-"), std::string::npos);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
