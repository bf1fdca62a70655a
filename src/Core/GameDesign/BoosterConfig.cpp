/*
 * Finds a booster's design by its type for the price and unlock level getters; of several rows for
 * one type the first counts.
 */
#include "Core/GameDesign/BoosterConfig.h"

namespace Larkspur::Core {

const BoosterDesign& BoosterConfig::GetDesign(Shared::BoosterType boosterType) const {
    const auto found = std::ranges::find(BoosterDesigns, boosterType, &BoosterDesign::BoosterType);
    if (found == BoosterDesigns.end()) throw std::logic_error(Engine::Format("the booster {0} has no design", boosterType));
    return *found;
}

}  // namespace Larkspur::Core
