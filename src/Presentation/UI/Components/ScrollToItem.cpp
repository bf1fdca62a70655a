/*
 * Centres an item in a vertical list by turning its distance from the content's top into a
 * normalised position, where 1 is the top, and animating there from the current position.
 */
#include "Presentation/UI/Components/ScrollToItem.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

float FindScrollPosition(const ScrollView& list, const Rectangle& item) {
    const auto& content = *list.content;
    const float window = Rectangle::Of(list.Object()).Size().y, room = content.Size().y - window;
    const auto place = item.AreaIn(content.Object());
    // In a window 400 high over content of 1000, room is 600; an item centred 500 below the top
    // gives fromTop = 300 and position 1 - 300 / 600 = 0.5.
    const float fromTop = content.Area().y + content.Area().height - (place.y + place.height / 2) - window / 2;
    return room > 0 ? 1 - std::clamp(fromTop, 0.0f, room) / room : 1;
}

Animation ScrollToItem(ScrollView& list, const Rectangle& item, Timing timing) {
    const float to = FindScrollPosition(list, item);
    list.StopMovement();
    return Animate(list, std::move(timing),
                   [&list, from = list.NormalizedPosition().y, to](float share) { list.SetNormalizedPosition({0, Lerp(from, to, share)}); });
}

}  // namespace Larkspur::Presentation::UI
