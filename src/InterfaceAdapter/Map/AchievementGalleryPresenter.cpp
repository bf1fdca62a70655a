#include "InterfaceAdapter/Map/AchievementGalleryPresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

Engine::Task<AchievementGalleryViewModel> AchievementGalleryPresenter::Fetch() { return Shared::NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
