#include "Core/GameDesign/BoosterConfig.h"

namespace Larkspur::Core {

float BoosterDesign::Duration() const {
    switch (BoosterType) {
        case Shared::BoosterType::TurboBoost: return 2.25f;
        case Shared::BoosterType::JumpGlide: return 4.5f;
        case Shared::BoosterType::MonsterMini: return 7;
        case Shared::BoosterType::StackFreeze: return 7;
    }
    throw std::logic_error("Not Valid Booster");
}

const BoosterDesign& BoosterConfig::GetDesign(Shared::BoosterType boosterType) const {
    const auto found = std::ranges::find(BoosterDesigns, boosterType, &BoosterDesign::BoosterType);
    if (found == BoosterDesigns.end()) throw std::logic_error(Engine::Format("the booster {0} has no design", boosterType));
    return *found;
}

}  // namespace Larkspur::Core
