// Players who do anything at any time: they tap whatever they can reach, twice if it pleases them, drag, press keys, look away, and their
// computers falter. Nothing of it may fail, and no run may go on that nobody sees.
#include "Common/MVVMBase/Router.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Math/Random.h"
#include "Engine/Network/OpenLink.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "tests/Game/WholeGame.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;

class HastyPlayersTest : public WholeGame, public testing::WithParamInterface<int> {
protected:
    void DoSomething() {
        const int deed = chance.Integer(10);
        if (deed < 5) TapSomething();
        else if (deed < 6) Drag({chance.Number(0, 1), chance.Number(0, 1)}, {chance.Number(0, 1), chance.Number(0, 1)});
        else if (deed < 7) PressSomeKey();
        else if (deed < 8) loop.onFocusChanged.Raise(chance.Integer(3) > 0);
        else if (deed < 9) loop.Step(std::array{0.0f, 0.5f, 3600.0f}[static_cast<std::size_t>(chance.Integer(3))]);
        else Drive(chance.Number(0, 8));
        loop.Step(0.02f);
    }
    bool IsRunSeenOrOver() const {
        auto& screen = *Common::MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>();
        return !screen.Presenter().IsGameRunning() || screen.IsStartingLevel() || screen.GetRouter().Current() == &screen;
    }

private:
    void TapSomething() {
        std::vector<Vector2> places;
        for (const auto* scene : loop.scenes.All()) {
            for (const auto& root : scene->Roots()) {
                for (auto* button : root->GetComponentsInChildren<Button>()) {
                    const auto* canvas = button->Object().GetComponentInParent<Canvas>();
                    if (!canvas || !canvas->GetCamera() || !Interface::CanReach(button->Object())) continue;
                    places.push_back(canvas->GetCamera()->WorldToViewportPoint(button->Object().ToWorld(Rectangle::Of(button->Object()).Area().Centre())));
                }
            }
        }
        std::erase_if(places, [](Vector2 place) { return !Rect{0, 0, 1, 1}.Contains(place); });
        if (places.empty()) return;
        const auto place = places[static_cast<std::size_t>(chance.Integer(static_cast<int>(places.size())))];
        for (int taps = chance.Integer(4) == 0 ? 2 : 1; taps > 0; --taps) Drag(place, place);
    }
    void Drag(Vector2 from, Vector2 to) {
        constexpr int finger = 1;
        Input::Current().PressPointer(finger, from);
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
};

TEST_P(HastyPlayersTest, BreakNothing) {
    Randomness() = Random(1);
    Start(R"({"Resources":{"Coins":50000,"Gems":5000},"Progress":{"GameLevel":)" + std::to_string(GetParam()) + "}}");
    for (int deed = 0; deed < 1500; ++deed) {
        DoSomething();
        ASSERT_TRUE(IsRunSeenOrOver()) << "after deed " << deed;
    }
    for (const auto& line : log.Lines()) {
        const bool isMeant = line.text.find("cloud timed out") != std::string::npos;  // its clock is a real one, and time flies here
        EXPECT_TRUE(line.level != LogLevel::Error || isMeant) << line.text;
    }
}

INSTANTIATE_TEST_SUITE_P(GameLevel, HastyPlayersTest, testing::Values(2, 12, 39));

}  // namespace
}  // namespace Larkspur::Game
