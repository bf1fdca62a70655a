#include <gtest/gtest.h>

#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/Map/CampaignSubsystem.h"
#include "CrestlineSystem/Map/EndlessSubsystem.h"
#include "CrestlineSystem/Map/Obstacles/Bridge.h"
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

class Campaign : public testing::Test {
protected:
    void SetUp() override {
        Engine::RegisterComponentTypes(ComponentTypes::Get());
        CrestlineSystem::RegisterComponentTypes(ComponentTypes::Get());
        loop.Add<PhysicsWorld>();
        loop.scenes.Create("Run");
        passenger = &SceneObject::Create("Van").AddComponent<Passenger>();
    }

    /// A level road of 150 units; `more` are further members of the course file.
    void Build(const std::string& more) {
        const auto document = ParseJson(R"({"gravity": -5, "road": [{"spine": [[20, 0], [70, 0], [150, 0]], )" + more + "}]}", "test");
        const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal,
                                                                    Shared::CompileCourse(document, "test", "test"), Shared::MapCharacterSpriteData(), true);
        course = Instantiate(*Asset<Template>("course/campaign")).GetComponent<CampaignSubsystem>();
        const auto ready = course->InitializeAsync(config, *passenger, {});
        loop.Run(1);
        Shared::Updater::Generate(ready.GetResult());
    }

    MainLoop loop;
    Passenger* passenger;
    CampaignSubsystem* course;
};

TEST_F(Campaign, BuildsWhatTheCourseSays) {
    const LogCapture log;
    Build(R"("gaps": [{"at": [60, 70]}],
             "obstacles": [{"type": "Bridge", "at": [60, 70]}, {"type": "TutorialPoint", "at": 30, "TutorialId": "Hello"}],
             "respawns": [50])");
    EXPECT_EQ(PhysicsWorld::Current().Gravity(), Vector2(0, -5));
    ASSERT_EQ(course->GetRespawnPointsRatios().size(), 1u);
    EXPECT_NEAR(course->GetRespawnPointsRatios()[0], 1.0f / 3, 0.01f);

    // The van's own road is there, and the bridge carries a load.
    auto& parcel = SceneObject::Create("Load");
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
    for (const Vector2 place : {Vector2{30, 1}, Vector2{65, -3}, Vector2{150.5f, 1}, Vector2{100, 3}, Vector2{30, 1}}) {
        parcel.SetPosition(place);
        loop.Run(0.04f);
    }
    EXPECT_EQ(said, "Hello");
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(finishes, 1);
    course->Restart();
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
    EXPECT_EQ(left, 95);
    EXPECT_EQ(done, 50);
    EXPECT_EQ(log.Count(LogLevel::Error) + log.Count(LogLevel::Warning), 0);
}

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

    course->Restart();
    load.SetPosition({65, 0.55f});
    load.GetComponent<Rigidbody>()->SetVelocity({});
    loop.Run(0.4f);
    EXPECT_GT(load.Position().y, -0.5f);
}

/// Everything that can be taken is there again, at the same place, also where it lay on obstacles that slept far from the camera.
TEST_F(Campaign, ARestartGivesTheSameCourse) {
    Build(R"("gaps": [{"at": [86, 96]}], "obstacles": [{"type": "Bridge", "at": [86, 96]}, {"type": "BasicPlatform", "at": [38, 41], "above": 2}],
             "respawns": [50, 80])");
    const auto& kit = course->kit;
    const auto places = [&] {
        std::vector<Vector3> all;
        for (const auto* coin : kit.coinPointGenerator->Placed()) all.push_back(coin->Object().Position());
        for (const auto* point : kit.respawnPointGenerator->Placed()) all.push_back(point->Object().Position());
        return all;
    };
    const auto before = places();
    ASSERT_EQ(before.size(), 11u);
    EXPECT_NEAR(before[0].y, 3.2f, 0.02f);  // on the platform
    EXPECT_NEAR(before[2].y, 1.2f, 0.02f);  // beside it
    EXPECT_NEAR(before[3].y, 0.5f, 0.1f);   // closer to the bridge's deck

    int coins = 0, checkpoints = 0;
    course->onCoinCollected.Subscribe(*course, [&] { ++coins; });
    course->onSpawnPointActivated.Subscribe(*course, [&](SceneObject&) { ++checkpoints; });
    auto& van = SceneObject::Create("Van");
    van.tag = "Player";
    van.layer = LayerNumber("Body");
    van.AddComponent<Rigidbody>().SetGravityScale(0);
    van.AddComponent<BoxCollider>();
    const auto visit = [&](Vector3 place) {
        van.SetPosition(place);
        loop.Run(0.04f);
    };
    visit(before[0]);
    visit(before[9]);
    visit({0, 5});
    visit(before[9]);
    EXPECT_EQ(checkpoints, 1);
    loop.Run(1);
    EXPECT_EQ(coins, 1);
    EXPECT_EQ(places().size(), 10u);

    visit(before[1]);  // taken just before the restart: it must not be counted after it
    visit({0, 5});
    course->Restart();
    loop.Run(1);
    EXPECT_EQ(coins, 1);
    const auto after = places();
    ASSERT_EQ(after.size(), before.size());
    for (std::size_t index = 0; index < before.size(); ++index) EXPECT_LT((after[index] - before[index]).Length(), 0.15f) << index;
    visit(before[9]);
    EXPECT_EQ(checkpoints, 2);
}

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

TEST_F(Campaign, EndsWithItsSceneWhileItIsBuilt) {
    const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Normal,
                                                                Shared::LoadCourse("practice"), Shared::MapCharacterSpriteData(), true);
    course = Instantiate(*Asset<Template>("course/campaign")).GetComponent<CampaignSubsystem>();
    const auto ready = course->InitializeAsync(config, *passenger, {});
    loop.Run(0.1f);
    const LogCapture log;
    loop.scenes.Unload("Run");
    loop.Run(0.5f);
    EXPECT_THROW(ready.GetResult(), Cancelled);
    EXPECT_EQ(log.Lines().size(), 0u);
}

TEST_F(Campaign, AnEndlessRunNeverRunsOutOfRoad) {
    const auto config = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), Shared::RunType::Endless,
                                                                Shared::LoadCourse("practice"), Shared::MapCharacterSpriteData(), false);
    auto& endless = *Instantiate(*Asset<Template>("course/endless")).GetComponent<EndlessSubsystem>();
    int parts = 0, distance = 0, checkpoints = 0;
    endless.onUpdatablesAdd.Subscribe(endless, [&](const Shared::UpdatableCollection&) { ++parts; });
    endless.onUpdatablesRemove.Subscribe(endless, [&](const Shared::UpdatableCollection&) { --parts; });
    endless.onTravelledDistanceCalculated.Subscribe(endless, [&](int travelled) { distance = travelled; });
    endless.onSpawnPointActivated.Subscribe(endless, [&](SceneObject&) { ++checkpoints; });
    const auto ready = endless.InitializeAsync(config, *passenger, {});
    loop.Run(1);
    EXPECT_EQ(parts, 1);
    Shared::Updater::Generate(ready.GetResult());

    constexpr float speed = 60;
    float height = 0;
    while (passenger->position.x < 2000) {
        passenger->position.x += speed * 0.02f;
        const auto ground = PhysicsWorld::Current().CastCircle({passenger->position.x, 100}, 0.1f, {0, -1}, 1000, LayerMask({"Road"}));
        ASSERT_TRUE(ground) << "at " << passenger->position.x;
        if (passenger->position.x > 0) ASSERT_LT(std::abs(ground.point.y - height), 2) << "at " << passenger->position.x;
        height = ground.point.y;
        loop.Step(0.02f);
    }
    EXPECT_EQ(parts, 2);
    EXPECT_NEAR(distance, 1998, 2);
    EXPECT_LE(endless.kit.respawnPointGenerator->Placed().size(), 9u);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
