/*
 * Looks up the sign and the colours of a route state, with two ways to treat a gap: a missing
 * sprite is a normal answer and stays silent, while a missing colour is logged and replaced.
 */
#include "Presentation/UI/Styles/RewardStyles.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::UI {

Engine::Asset<Engine::Sprite> VipRewardsStyle::GetRouteStateSprite(Core::RouteState state) const {
    const auto* found = FindEntry(routeStateStyles, &StatePair<Engine::Asset<Engine::Sprite>>::Key, state);
    return found ? found->Value : Engine::Asset<Engine::Sprite>();
}

Engine::Colour VipRewardsStyle::ColourOf(const Colours& colours, Core::RouteState state) {
    if (const auto* found = FindEntry(colours, &StatePair<Engine::Colour>::Key, state)) return found->Value;
    Engine::LogWarning("No color found for {0}", state);
    return {1, 1, 1, 1};
}

}  // namespace Larkspur::Presentation::UI
