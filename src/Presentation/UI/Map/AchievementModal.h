#pragma once
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct AchievementModalConfig : Common::ModalConfig {
    InterfaceAdapter::AchievementView AchievementView;
    std::function<void(std::string picture, int chapterIndex)> OnShare;  // the path of a picture that was taken
};

/// A chapter's medal, and a postcard of it.
struct AchievementModal : StandInModal<AchievementModalConfig> {
    DESCRIBE_DERIVED(AchievementModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
