#include "Presentation/UI/Startup.h"

#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Screens/HomeScreen.h"

namespace Larkspur::Presentation::UI {

using Common::Row;

Common::MvvmRepo::Config ListScreensAndModals() {
    Common::MvvmRepo::Config config;
    config.MainLayout = Row<MainLayout>("screens/main-layout");
    config.DefaultScreenType = typeid(HomeScreen);
    config.ScreensDict = {
        Row<HomeScreen>("screens/home"),
    };
    config.ModalsDict = {
        Row<GenericSmallModal>("dialogs/small"),
        Row<GenericLargeModal>("dialogs/large"),
        Row<GenericErrorModal>("dialogs/error"),
        Row<LoadingModal>("dialogs/loading"),
    };
    config.ModalOverlay = Row<Common::ModalOverlay>("screens/modal-overlay");
    config.InitialModalSortingOrder = 4;
    return config;
}

}  // namespace Larkspur::Presentation::UI
