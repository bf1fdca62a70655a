#pragma once
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

/// Stored: never renumber.
DEFINE_ENUM(LootBoxType, FreeBox = 0, LostBox = 1, Larkspur = 2, MechanicsToolbox = 3, DecoratorsToolbox = 4, PileBoxes = 5, StackBoxes = 6,
            MountainBoxes = 7, TutorialBox = 8, TutorialBox2 = 9, GoldBox = 10, SpecialEventBoxes = 11, NoAdsSkinBox = 12, NewFreeBox = 13,
            NewCommonBox = 14, NewRareBox = 15, NewEpicBox = 16, NewMoppetBox = 17, StarterOffer = 18, MagicOffer = 19, BrambleOffer = 20,
            GuaranteeCommonBox = 21, GuaranteeRareBox = 22, GuaranteeEpicBox = 23, StarterOffer1 = 24, StarterOffer2 = 25, StarterOffer3 = 26)

}  // namespace Larkspur::Core
