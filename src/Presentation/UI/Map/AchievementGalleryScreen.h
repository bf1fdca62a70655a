#pragma once
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Map/GalleryItemButton.h"

namespace Larkspur::Presentation::UI {

/// The medals of the chapters, on a quilt.
class AchievementGalleryScreen : public Common::ScreenOf<InterfaceAdapter::AchievementGalleryViewModel> {
public:
    std::vector<Engine::Ref<GalleryItemButton>> galleryItems;  // one for each chapter, in order
    int animationStartDelayMilliseconds = 10;                  // between two of them
    Engine::Ref<Engine::Text> countText;
    DESCRIBE_DERIVED(AchievementGalleryScreen, View, galleryItems, animationStartDelayMilliseconds, countText)

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override { _showing.Cancel(); }
    void UpdateView() override;

private:
    Engine::Task<> AnimateGalleryItemsAsync(Engine::CancellationToken token);

    Engine::CancellationSource _showing;
};

}  // namespace Larkspur::Presentation::UI
