/*
 * Pins down the life of objects and components: the order of their calls, what happens when one
 * fails or destroys something, how poses survive a change of parent, and which scene owns what.
 * The tests drive a MainLoop by hand, and Teller components append a mark to a shared text at each
 * call, so a whole course of events is compared as one string. Immediate and delayed destruction
 * are told apart by checking before and after a step.
 */
#include "Engine/Scenes/Scene.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

// Writes its name and a letter for each call, so "1c1e" means that 1 was created and then enabled.
// It keeps a reference to the story, so each test declares the string before the loop, which makes
// it outlive the components.
struct Teller : Component {
    Teller(std::string& story, char name) : story(story), name(name) {}
    std::string& story;
    char name;
    void Tell(const char* what) { (story += name) += what; }

    void OnCreated() override { Tell("c"); }
    void OnEnabled() override { Tell("e"); }
    void OnStart() override { Tell("s"); }
    void OnUpdate() override { Tell("u"); }
    void OnLateUpdate() override { Tell("l"); }
    void OnFixedUpdate() override { Tell("f"); }
    void OnDisabled() override { Tell("d"); }
    void OnDestroyed() override { Tell("x"); }
};

TEST(Component, IsCalledInOrder) {
    std::string story;
    MainLoop loop;
    auto& parent = SceneObject::Create("Parent");
    auto& child = SceneObject::Create("Child", &parent);
    parent.SetActive(false);
    child.AddComponent<Teller>(story, '1');
    // Under an inactive parent, even the creation call waits until the object becomes active for
    // the first time.
    EXPECT_EQ(story, "");
    parent.SetActive(true);
    parent.SetActive(true);
    EXPECT_EQ(story, "1c1e");
    loop.Step(0.02f);
    EXPECT_EQ(story, "1c1e1s1f1u1l");
    story.clear();
    // Half a fixed step, so there is an update without "f". The second half passes while the child
    // is off. Coming back gives "e" but no second "s".
    loop.Step(0.01f);
    child.SetActive(false);
    loop.Step(0.01f);
    child.SetActive(true);
    loop.Step(0.02f);
    EXPECT_EQ(story, "1u1l1d1e1f1u1l");
    story.clear();
    parent.Destroy();
    EXPECT_EQ(story, "");
    // Destroy waits: the object still gets its update in this step and ends after it.
    loop.Step(0);
    EXPECT_EQ(story, "1u1l1d1x");
}

struct Destroyer : Component {
    void OnUpdate() override {
        Object().DestroyNow();
        hasRunOn = true;  // its memory is still there
    }
    bool hasRunOn = false;
};

struct Faulty : Component {
    void OnUpdate() override { throw std::runtime_error("oops"); }
};

// Its target is never set, so both calls throw. That makes the two errors expected below, and the
// Teller on the same object must still get all its calls.
struct Forgotten : Component {
    Ref<SceneObject> target;
    void OnUpdate() override { target->SetActive(false); }
    void OnDestroyed() override { target->SetActive(false); }
};

TEST(Component, StartsBeforeItIsSeen) {
    std::string story;
    MainLoop loop;
    PostToMainLoop([&] { SceneObject::Create("New").AddComponent<Teller>(story, '1'); });  // as late as updates and tasks make one
    loop.Step(0.01f);
    // Made too late for this frame's update, it has no "u", but it is started before the late
    // update comes to it.
    EXPECT_EQ(story, "1c1e1s1l");
}

TEST(Component, SurvivesAReferenceThatIsEmpty) {
    std::string story;
    MainLoop loop;
    auto& parent = SceneObject::Create("Parent");
    parent.AddComponent<Forgotten>();
    parent.AddComponent<Teller>(story, '1');
    LogCapture log;
    loop.Step(0.01f);
    parent.DestroyNow();
    EXPECT_EQ(log.Count(LogLevel::Error), 2);
    EXPECT_TRUE(log.Has(LogLevel::Error, "Forgotten of \"Parent\" has failed: an empty reference to SceneObject was used"));
    EXPECT_EQ(story, "1c1e1s1u1l1d1x");
}

TEST(Component, MayDestroyItselfAndFailsAlone) {
    std::string story;
    MainLoop loop;
    const Ref<SceneObject> gone = SceneObject::Create("Gone");
    gone->AddComponent<Destroyer>();
    SceneObject::Create("Faulty").AddComponent<Faulty>();
    SceneObject::Create("Other").AddComponent<Teller>(story, '1');
    LogCapture log;
    loop.Step(0.01f);
    EXPECT_FALSE(gone);
    EXPECT_TRUE(log.Has(LogLevel::Error, "Faulty\" has failed: oops"));
    EXPECT_EQ(story, "1c1e1s1u1l");
}

TEST(SceneObject, KeepsItsWorldPoseInAnotherFamily) {
    MainLoop loop;
    auto& parent = SceneObject::Create("Parent");
    parent.SetLocalPosition({10, 0, 1});
    parent.SetLocalAngle(90);
    parent.SetLocalScale({2, 2, 2});
    auto& child = SceneObject::Create("Child", &parent);
    child.SetLocalPosition({1, 0, 0});
    const auto near = [](Vector3 a, Vector3 b) { return (a - b).Length() < 1e-4f; };
    // The child's (1, 0, 0) is scaled to (2, 0, 0), turned by 90 degrees to (0, 2, 0) and moved by
    // (10, 0, 1).
    EXPECT_TRUE(near(child.Position(), {10, 2, 1}));
    EXPECT_TRUE(near(child.ToLocal(child.ToWorld({3, 4, 5})), {3, 4, 5}));
    child.SetParent(nullptr);
    EXPECT_TRUE(near(child.LocalPosition(), {10, 2, 1}));
    EXPECT_NEAR(child.LocalAngle(), 90, 1e-3);
    EXPECT_TRUE(near(child.LocalScale(), {2, 2, 2}));
    child.SetParent(&parent);
    EXPECT_TRUE(near(child.LocalPosition(), {1, 0, 0}));
    child.SetPosition({0, 0, 0});
    child.SetAngle(0);
    EXPECT_TRUE(near(child.Position(), {0, 0, 0}));
    EXPECT_NEAR(child.Angle(), 0, 1e-3);
}

TEST(Scenes, OwnWhatIsMadeWhileTheyAreActive) {
    MainLoop loop;
    auto& main = loop.scenes.Create("Game");
    const Ref<SceneObject> stays = SceneObject::Create("Stays");
    auto& run = loop.scenes.Create("Run");
    loop.scenes.SetActive(run);
    const Ref<SceneObject> goes = SceneObject::Create("Goes");
    goes->tag = "Player";
    const Ref<SceneObject> survives = SceneObject::Create("Survives");
    // Leaves the scene that was active when it was made, so unloading that scene does not take it
    // along.
    survives->MoveToScene(loop.scenes.Permanent());
    EXPECT_EQ(loop.scenes.FindByTag("Player"), goes.Get());
    EXPECT_EQ(loop.scenes.All().back(), &run);
    EXPECT_TRUE(loop.scenes.Unload("Run"));
    EXPECT_FALSE(loop.scenes.Unload("Run"));
    EXPECT_EQ(&loop.scenes.Active(), &main);
    EXPECT_EQ(loop.scenes.FindByTag("Player"), nullptr);
    // Unloading switches the objects off at once but destroys them in the next step.
    EXPECT_TRUE(goes && !goes->IsActive());  // it may be what called
    loop.Step(0.02f);
    EXPECT_TRUE(stays && survives && !goes);
}

}  // namespace
}  // namespace Larkspur::Engine
