/*
 * Plays the splash screen's intro comic from its real template and checks that the returned task
 * ends only when both the comic and the loading are over, with the progress container shown while
 * loading alone is left.
 */
#include "Presentation/UI/Screens/SplashScreen.h"

#include <gtest/gtest.h>

#include "Common/Utilities/ComponentList.h"
#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/ComponentList.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

TEST(SplashScreen, WaitsForTheComicAndForTheGame) {
    auto& types = ComponentTypes::Get();
    // The template is built from registered component types, so this comes before Instantiate.
    Engine::RegisterComponentTypes(types);
    Common::RegisterComponentTypes(types);
    Presentation::RegisterComponentTypes(types);
    MainLoop loop;
    auto& splash = *Instantiate(*Asset<Template>("screens/splash")).GetComponent<SplashScreen>();
    splash.Initialize(true);
    loop.time.scale = 0;  // it plays during any pause
    Completion<> loading;
    const auto comic = splash.PlayIntroComic(loading.GetTask());
    loop.Run(5);
    // Five seconds in, the comic still plays, so no progress is shown yet.
    EXPECT_FALSE(splash.progressContainer->IsActive());
    loop.Run(30);  // the comic is over
    EXPECT_TRUE(splash.progressContainer->IsActive());
    EXPECT_FALSE(comic.IsDone());
    loading.SetResult();
    loop.Run(0.1f);
    EXPECT_TRUE(comic.IsDone());
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
