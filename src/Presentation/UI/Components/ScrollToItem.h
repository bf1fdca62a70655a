#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/ScrollView.h"

namespace Larkspur::Presentation::UI {

/// The list's vertical position, from 0 to 1, at which something in it lies in the middle of its window, as far as its ends allow.
float FindScrollPosition(const Engine::ScrollView& list, const Engine::Rectangle& item);
/// Brings something of a vertical list there.
Engine::Animation ScrollToItem(Engine::ScrollView& list, const Engine::Rectangle& item, Engine::Timing timing);

}  // namespace Larkspur::Presentation::UI
