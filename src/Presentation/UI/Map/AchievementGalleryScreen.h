#pragma once
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// The medals of the chapters.
class AchievementGalleryScreen : public Common::ScreenOf<InterfaceAdapter::AchievementGalleryViewModel> {
public:
    DESCRIBE_DERIVED(AchievementGalleryScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_gallery"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
