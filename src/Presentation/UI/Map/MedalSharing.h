#pragma once
#include "Engine/Scenes/Component.h"
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"

namespace Larkspur::Presentation::UI {

/// Shows a chapter's medal, which may be shared: that pays gems once. Ends when the medal is closed, or with its owner.
Engine::Task<> ShowMedal(Engine::Component& owner, InterfaceAdapter::AchievementView medal);

}  // namespace Larkspur::Presentation::UI
