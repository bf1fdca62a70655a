/*
 * Chooses the kind of cosmetic a box marks, and reads stored boxes.
 */
#include "Core/Entities/LootBox.h"

namespace Larkspur::Core {

void LootBox::GenerateRandomAdReward() {
    using enum Shared::CosmeticType;
    if (!WheelRewards.empty()) AdReward = Wheels;
    else if (!TrailRewards.empty()) AdReward = Trails;
    else if (!TopperRewards.empty()) AdReward = Toppers;
    else if (!SkinRewards.empty()) AdReward = Skins;
}

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBox& out) {
    // ID is among the described fields, so reading can overwrite it; the earlier one is put back
    // afterwards.
    const auto id = out.ID;
    Engine::ReadValue<LootBox>(reader, value, out);
    out.ID = id;
}

}  // namespace Larkspur::Core
