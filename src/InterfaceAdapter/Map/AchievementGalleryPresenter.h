/*
 * Declares the presenter that fills the medal gallery; its Fetch builds a new model on each call.
 */
#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"

namespace Larkspur::InterfaceAdapter {

class AchievementGalleryPresenter : public AppPresenter<AchievementGalleryViewModel> {
public:
    Engine::Task<AchievementGalleryViewModel> Fetch() override;
};

}  // namespace Larkspur::InterfaceAdapter
