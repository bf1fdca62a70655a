#include "Presentation/UI/Startup.h"

#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Screens/HomeScreen.h"

namespace Larkspur::Presentation::UI {

Common::MvvmRepo::Config ListScreensAndModals() {
    Common::MvvmRepo::Config config;
    config.MainLayout = "screens/main-layout";
    config.DefaultScreenType = typeid(HomeScreen);
    config.ScreensDict = {
        {typeid(HomeScreen), "screens/home"},
    };
    config.ModalsDict = {
        {typeid(GenericSmallModal), "dialogs/small"},
        {typeid(GenericLargeModal), "dialogs/large"},
        {typeid(GenericErrorModal), "dialogs/error"},
        {typeid(LoadingModal), "dialogs/loading"},
    };
    config.ModalOverlay = "screens/modal-overlay";
    config.InitialModalSortingOrder = 4;
    return config;
}

}  // namespace Larkspur::Presentation::UI
