#pragma once
#include "Engine/Basics/Describe.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Core {

/// One of each kind: what a van wears.
struct CosmeticSet {
    Shared::SkinItems Skin = Shared::SkinItems::DefaultSkin;
    Shared::TopperItems Topper = Shared::TopperItems::DefaultTopper;
    Shared::TrailItems Trail = Shared::TrailItems::DefaultTrail;
    Shared::WheelItems Wheel = Shared::WheelItems::DefaultWheel;
    DESCRIBE(CosmeticSet, Skin, Topper, Trail, Wheel)
};

}  // namespace Larkspur::Core
