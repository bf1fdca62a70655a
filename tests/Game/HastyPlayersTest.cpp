// Players who do anything at any time: they tap whatever they can reach, twice if it pleases them, drag, press keys, look away, and their
// computers falter. Nothing of it may fail, no run may go on that nobody sees, and whoever waits a moment sees what he can tap.
#include "Common/MVVMBase/Router.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Math/Random.h"
#include "Engine/Network/OpenLink.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"
#include "tests/Game/WholeGame.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;

// The test parameter serves twice: it seeds `chance`, from which the player's deeds are drawn, and
// it is the GameLevel of his save. Each instance therefore has its own player as well as its own
// place in the campaign.
class HastyPlayersTest : public WholeGame, public testing::WithParamInterface<int> {
protected:
    void DoSomething() {
        // The draw runs from 0 to 9: 0 to 4 tap, so half of all deeds are taps, 5 drags, 6 presses
        // a key, 7 changes the focus, 8 is a single step of 0, 0.5 or 3600 seconds, and 9 drives
        // for up to eight seconds.
        const int deed = chance.Integer(10);
        if (deed < 5) TapSomething();
        else if (deed < 6) Drag({chance.Number(0, 1), chance.Number(0, 1)}, {chance.Number(0, 1), chance.Number(0, 1)});
        else if (deed < 7) PressSomeKey();
        else if (deed < 8) loop.onFocusChanged.Raise(chance.Integer(3) > 0);
        else if (deed < 9) loop.Step(std::array{0.0f, 0.5f, 3600.0f}[static_cast<std::size_t>(chance.Integer(3))]);
        else Drive(chance.Number(0, 8));
        // A change of focus makes no step of its own, so without this one the checks after the
        // deed would look at a game that has not yet answered.
        loop.Step(0.02f);
    }
    // While a run is going, the router must stand on the gameplay screen. The start of a level is
    // the one exception, since the run may then exist before its screen is current.
    bool IsRunSeenOrOver() const {
        auto& screen = *Common::MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>();
        return !screen.Presenter().IsGameRunning() || screen.IsStartingLevel() || screen.GetRouter().Current() == &screen;
    }
    /// The next of the rooms: by himself he would stay in the shop, which has the most buttons.
    void GoElsewhere() {
        using namespace Presentation::UI;
        static const std::type_index rooms[] = {typeid(HomeScreen), typeid(MapScreen), typeid(AchievementGalleryScreen), typeid(UpgradeScreen), typeid(ExclusiveGarageScreen),
                                                typeid(VipScreen), typeid(ShopScreen), typeid(EndlessLeaderboardScreen)};
        auto& run = *Common::MvvmRepo::GetScreen<GameplayScreen>();
        // It returns before `room` is counted up, so a run costs no room its turn: the one that
        // was due comes at the next call outside a run. After the eighth room the remainder leads
        // back to the first.
        if (run.Presenter().IsGameRunning() || run.IsStartingLevel()) return;
        run.GetRouter().ChangeState(&Common::MvvmRepo::GetScreen(rooms[room++ % std::size(rooms)]));
    }
    /// Once all has come and gone: what is faded or small all the same, or takes taps unseen.
    std::string FindWhatStaysUnseen() {
        std::string unseen = FindUnseen();
        // Fades and growing cards need time, so a finding counts only if something is still unseen
        // after 50 waits of 0.2 seconds, ten seconds of game time. An empty name ends the wait at
        // once; otherwise the last one found is returned.
        for (int wait = 0; wait < 50 && !unseen.empty(); ++wait) {
            Run(0.2f);
            unseen = FindUnseen();
        }
        return unseen;
    }

private:
    // Groups multiply along the whole line of parents: a group of 0.5 inside another of 0.5 gives
    // 0.25, and a single 0 further up hides everything below. Objects without any group count as
    // 1.
    static float OpacityOf(const SceneObject& object) {
        float opacity = 1;
        for (const auto* each = &object; each; each = each->Parent()) {
            const auto* group = each->GetComponent<CanvasGroup>();
            if (group) opacity *= group->alpha;
        }
        return opacity;
    }
    std::string FindUnseen() const {
        const auto& router = Common::MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>()->GetRouter();
        // Both views are used without a check for null, so the game must have started. They may be
        // one and the same, or a screen with a modal above it. The cast gives both entries the one
        // type that the braced list needs.
        for (const auto* view : {static_cast<Common::View*>(router.Current()), Common::MvvmRepo::TopView()}) {
            const auto* card = view->Object().Find("Card");
            // Views are held to full opacity and a card to a scale of exactly 1, so one caught
            // halfway through its opening is reported too.
            if (!view->Object().IsActive() || OpacityOf(view->Object()) < 1 || (card && card->IsActive() && card->LocalScale() != Vector3(1, 1, 1))) return view->Object().Name();
        }
        for (const auto* button : ButtonsInReach()) {
            // Buttons are judged more mildly than views: a half faded one may take taps, a wholly
            // invisible one may not.
            if (OpacityOf(button->Object()) <= 0) return button->Object().Name();
        }
        return {};
    }
    // `onlyOn` is compared with the roots of the scenes alone. An object further down would match
    // none of them and give an empty list.
    std::vector<Button*> ButtonsInReach(const SceneObject* onlyOn = nullptr) const {
        std::vector<Button*> buttons;
        for (const auto* scene : loop.scenes.All()) {
            for (const auto& root : scene->Roots()) {
                if (onlyOn && root.get() != onlyOn) continue;
                std::ranges::copy_if(root->GetComponentsInChildren<Button>(), std::back_inserter(buttons), [](const Button* button) { return Interface::CanReach(button->Object()); });
            }
        }
        return buttons;
    }
    /// Most often on what lies before him, and not on the bar above it, which leads away.
    void TapSomething() {
        // Three times in four only the buttons of the top view are candidates; otherwise it is
        // every button within reach in all scenes.
        const auto* view = chance.Integer(4) > 0 ? Common::MvvmRepo::TopView() : nullptr;
        std::vector<Vector2> places;
        for (const auto* button : ButtonsInReach(view ? &view->Object() : nullptr)) {
            const auto& object = button->Object();
            // The middle of the button goes from its own space to the world and then through the
            // camera of its canvas, which gives the viewport coordinates from 0 to 1 that Drag
            // takes.
            places.push_back(object.GetComponentInParent<Canvas>()->GetCamera()->WorldToViewportPoint(object.ToWorld(Rectangle::Of(button->Object()).Area().Centre())));
        }
        // A button can be in reach and yet lie beyond the edge of the picture. A place such as
        // (1.2, 0.5) is dropped, as no finger gets there.
        std::erase_if(places, [](Vector2 place) { return !Rect{0, 0, 1, 1}.Contains(place); });
        if (places.empty()) return;
        const auto place = places[static_cast<std::size_t>(chance.Integer(static_cast<int>(places.size())))];
        // One time in four he taps twice. The second tap goes to the same place even if the first
        // has put something else there.
        for (int taps = chance.Integer(4) == 0 ? 2 : 1; taps > 0; --taps) Drag(place, place);
    }
    void Drag(Vector2 from, Vector2 to) {
        constexpr int finger = 1;
        Input::Current().PressPointer(finger, from);
        // Pressing and releasing fall into different frames. With `from` equal to `to` this is a
        // tap.
        loop.Step(0.02f);
        Input::Current().MovePointer(finger, to);
        Input::Current().ReleasePointer(finger);
        loop.Step(0.02f);
    }
    void PressSomeKey() {
        constexpr std::array keys{Key::Escape, Key::Enter, Key::P, Key::Digit1, Key::Digit2, Key::Digit3, Key::Digit4, Key::Right, Key::Left};
        const auto key = keys[static_cast<std::size_t>(chance.Integer(static_cast<int>(keys.size())))];
        Input::Current().PressKey(key);
        loop.Step(0.02f);
        // No step follows here: the release is seen in the step that ends DoSomething.
        Input::Current().ReleaseKey(key);
    }
    void Drive(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) {
            driver.Drive();
            loop.Step(0.02f);
        }
        driver.Rest();
    }

    const LinkCapture links;
    Random chance{static_cast<std::uint64_t>(GetParam())};
    Tools::HudDriver driver;
    std::size_t room = 0;
};

TEST_P(HastyPlayersTest, BreakNothing) {
    // The game's own generator is seeded before Start, so that what is drawn while loading repeats
    // as well. It is separate from `chance`.
    Randomness() = Random(1);
    Start(R"({"Resources":{"Coins":50000,"Gems":5000},"Progress":{"GameLevel":)" + std::to_string(GetParam()) + "}}");
    for (int deed = 0; deed < 4000; ++deed) {
        // Deeds 49, 99 and so on begin with a change of room, 80 times in all, unless a run is on.
        if (deed % 50 == 49) GoElsewhere();
        DoSomething();
        ASSERT_TRUE(IsRunSeenOrOver()) << "after deed " << deed;
        if (deed % 10 == 0) ASSERT_EQ(FindWhatStaysUnseen(), "") << "after deed " << deed;
    }
    // An error that was merely logged fails the test too, though the game went on after it.
    for (const auto& line : log.Lines()) {
        const bool isMeant = line.text.find("cloud timed out") != std::string::npos;  // its clock is a real one, and time flies here
        EXPECT_TRUE(line.level != LogLevel::Error || isMeant) << line.text;
    }
}

INSTANTIATE_TEST_SUITE_P(GameLevel, HastyPlayersTest, testing::Values(2, 12, 39));

}  // namespace
}  // namespace Larkspur::Game
