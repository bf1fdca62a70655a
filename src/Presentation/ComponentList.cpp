#include "Presentation/ComponentList.h"

#include "Presentation/Startup.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Screens/HomeScreen.h"
#include "Presentation/UI/Screens/SplashScreen.h"
#include "Presentation/UI/Story/UIPuppet.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    types.Add<GameDesign::Startup, Startup, UI::GenericErrorModal, UI::GenericLargeModal, UI::GenericSmallModal, UI::HomeScreen, UI::IntroComicPanel, UI::LoadingModal, UI::MainLayout,
              UI::OverlayButton, UI::SplashErrorPanel, UI::SplashScreen, UI::StoryPlayer, UI::UIPuppet>();
}

}  // namespace Larkspur::Presentation
