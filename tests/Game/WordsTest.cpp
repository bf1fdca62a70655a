// What players read, in a language that is not the one of the code.
#include <gtest/gtest.h>

#include "Engine/Interface/Text.h"
#include "Engine/Text/WorldText.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Startup.h"
#include "Services/PlatformSignIn.h"
#include "tests/Game/WholeGame.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using Common::MvvmRepo;

// Gathers two sets of words over the life of one test: known holds what a German player may meet,
// seen holds what the components have shown. Their difference is the result, so whatever goes into
// known has to be split by the same Split.
class WordsTest : public WholeGame {
protected:
    WordsTest() {
        for (const auto& [term, text] : Texts::Read("de")) Split(text, known);
    }
    // The language is set in the one object behind Texts::Get(), so without this the tests that
    // follow would read German.
    ~WordsTest() override { Texts::Get().ChangeLanguage("en"); }

    /// Into words of two letters or more.
    static void Split(std::string text, std::set<std::string>& words) {
        // A no-break space is two bytes in UTF-8. Both would pass isLetter below as negative chars
        // and glue two words into one, so it becomes a plain space first.
        for (auto space = text.find("\u00A0"); space != std::string::npos; space = text.find("\u00A0")) text.replace(space, 2, " ");
        // The bytes of an umlaut are negative where char is signed. Counting them as letters keeps
        // a word such as "für" in one piece.
        const auto isLetter = [](char letter) { return std::isalpha(static_cast<unsigned char>(letter)) || letter < 0; };
        for (auto start = std::ranges::find_if(text, isLetter); start != text.end();) {
            const auto end = std::find_if_not(start, text.end(), isLetter);
            if (end - start > 1) words.emplace(start, end);
            start = std::find_if(end, text.end(), isLetter);
        }
    }
    // Adds to what was seen before, so it can be called in the middle of a run as often as needed;
    // the set drops repeats.
    void Read() {
        for (const auto* scene : loop.scenes.All()) {
            for (const auto& root : scene->Roots()) {
                for (auto* text : root->GetComponentsInChildren<Text>()) Split(text->Shown(), seen);
                for (auto* text : root->GetComponentsInChildren<WorldText>()) Split(text->label.Text(), seen);
            }
        }
    }

    std::set<std::string> known, seen;
};

/// Who writes a word into the code writes it in English for everybody.
TEST_F(WordsTest, AllStandInTheFileOfTheLanguage) {
    Start(R"({"Progress":{"GameLevel":12},"Settings":{"Language":"de"}})");
    Split(Services::FirstNameOfUser(), known);  // the player's own
    for (const auto& driver : MvvmRepo::GameDesignConfig().DriverConfig.Drivers) Split(driver.Name, known);
    const auto interface = Presentation::UI::ListScreensAndModals();
    for (const auto& row : interface.ScreensDict) {
        // These two are read during the runs further down.
        if (row.type == typeid(Presentation::UI::GameplayScreen) || row.type == typeid(Presentation::UI::DeliveryScreen)) continue;
        MvvmRepo::GetScreen(row.type).Show().Forget();
        Run(0.5f);
        Read();
        MvvmRepo::GetScreen(row.type).Hide().Forget();
        Run(0.5f);
    }

    MvvmRepo::GetScreen(interface.DefaultScreenType).Show().Forget();
    Run(1);
    auto& run = *MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>();
    const auto& result = *MvvmRepo::GetScreen<Presentation::UI::DeliveryScreen>();
    Tools::HudDriver driver(Tools::DrivingStyle::Flips);
    for (const bool arrives : {true, false}) {
        run.StartLevel(11).Forget();
        Run(1);
        const Common::View& end = arrives ? static_cast<const Common::View&>(result) : *run.retryPanel;
        // At most 10,000 steps of 0.02 s, which is 200 s of game time; the expectation after the
        // loop tells an end that was reached from a run that timed out.
        for (int step = 0; step < 10'000 && !end.CanBeTouched(); ++step) {
            arrives ? driver.Drive() : driver.Rest();
            loop.Step(0.02f);
            // Every 0.4 s of game time, to catch words that stand only for a moment.
            if (step % 20 == 0) Read();
        }
        EXPECT_TRUE(end.CanBeTouched());
        Run(1);
        Read();
    }

    std::string unknown;
    // Joined into one string, so that a failure names all the missing words at once.
    for (const auto& word : seen) unknown += known.contains(word) ? "" : " " + word;
    EXPECT_EQ(unknown, "");
    // With nothing read, the check above would pass as well; this word proves that German text was
    // really seen.
    EXPECT_TRUE(seen.contains("Lieferung"));
}

}  // namespace
}  // namespace Larkspur::Game
