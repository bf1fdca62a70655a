#include "Presentation/ComponentList.h"

#include "Presentation/Startup.h"
#include "Presentation/UI/Modals/OverlayButton.h"
#include "Presentation/UI/Screens/SplashScreen.h"
#include "Presentation/UI/Startup.h"
#include "Presentation/UI/Story/UIPuppet.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    const auto interface = UI::ListScreensAndModals();
    interface.MainLayout.registerType(types);
    for (const auto& screen : interface.ScreensDict) screen.registerType(types);
    for (const auto& modal : interface.ModalsDict) modal.registerType(types);
    types.Add<GameDesign::Startup>();
    types.Add<Startup>();
    types.Add<UI::IntroComicPanel>();
    types.Add<UI::OverlayButton>();
    types.Add<UI::SplashErrorPanel>();
    types.Add<UI::SplashScreen>();
    types.Add<UI::StoryPlayer>();
    types.Add<UI::UIPuppet>();
    types.Add<UI::UIVehicle>();
}

}  // namespace Larkspur::Presentation
