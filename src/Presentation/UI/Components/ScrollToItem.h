#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/ScrollView.h"

namespace Larkspur::Presentation::UI {

/// Brings something of a vertical list to the middle of its window, as far as the list's ends allow.
Engine::Animation ScrollToItem(Engine::ScrollView& list, const Engine::Rectangle& item, Engine::Timing timing);

}  // namespace Larkspur::Presentation::UI
