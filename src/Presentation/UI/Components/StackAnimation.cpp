/*
 * Places all items first, each a step further along and turned by a random angle, then shows them
 * in list order with a pause between two.
 */
#include "Presentation/UI/Components/StackAnimation.h"

#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> PlayStackAnimation(Component& /*owner*/, std::vector<Ref<IAnimatableUI>> items, StackAnimationConfig config) {
    if (items.empty()) co_return;
    const float count = static_cast<float>(items.size());
    // The total offset is shared out but capped per item: with the defaults, 2 items step by (30,
    // 5), 10 items by (10, 1.5).
    const Vector2 step{std::min(config.TotalStackOffset.x / count, config.MaxItemOffset.x), std::min(config.TotalStackOffset.y / count, config.MaxItemOffset.y)};
    Vector2 place;
    for (const auto& item : items) {
        if (item) item->SetPosition(place, Randomness().Number(config.MinRotation, config.MaxRotation));
        // A missing item still uses up its step, so the others keep their places.
        place += step;
    }
    for (std::size_t index = 0; index < items.size(); ++index) {
        // With the defaults, 3 items wait 0.25 s each time, 10 items 0.15 s.
        if (index > 0) co_await Delay(std::min(config.MaxDelayBetweenItems, config.TotalAnimationDuration / count));
        if (items[index]) items[index]->Show();
        else LogError("[StackAnimation] Thing {0} of the stack is gone", index);
    }
}

}  // namespace Larkspur::Presentation::UI
