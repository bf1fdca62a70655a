#include "Presentation/ComponentList.h"

#include "Presentation/Startup.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Screens/HomeScreen.h"
#include "Presentation/UI/Screens/SplashScreen.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    types.Add<GameDesign::Startup, Startup, UI::HomeScreen, UI::IntroComicPanel, UI::MainLayout, UI::SplashErrorPanel, UI::SplashScreen, UI::StoryPlayer>();
}

}  // namespace Larkspur::Presentation
