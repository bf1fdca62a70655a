/*
 * Deals out the prizes of an endless strip from shuffled bags. GetItem turns a place into an index
 * counted from the first place asked for and draws until that index exists, so a stored place
 * answers the same on later calls. ForceItem fills the strip up to its place and sets the prize
 * there. Both draw through NextFromBag, which keeps the last prize and its run length.
 * WeightedRandomPicker stands apart and shares no state with the strip.
 */
#include "Presentation/UI/Run/SlotItemStream.h"

#include <algorithm>
#include <numeric>

#include "Engine/Math/Random.h"

namespace Larkspur::Presentation::UI {

using Engine::Randomness;

// Either GetItem or ForceItem may set the origin. If the first call asks for place -3, that is
// entry 0, and place 2 is entry 5.
int SlotItemStream::Entry(int place) {
    if (!_hasOrigin) _origin = place;
    _hasOrigin = true;
    return place - _origin;
}

int SlotItemStream::GetItem(int place) {
    const int entry = Entry(place);
    // Places before the origin are not stored: each such call draws anew and uses up the bag.
    if (entry < 0) return NextFromBag();
    while (std::ssize(_generated) <= entry) _generated.push_back(NextFromBag());
    return _generated[static_cast<std::size_t>(entry)];
}

// With three entries stored and entry 6 wanted, entries 3, 4 and 5 are drawn, the last of them
// avoiding the item, and then the item is appended.
void SlotItemStream::ForceItem(int place, int item) {
    const int entry = std::max(Entry(place), 0);
    while (std::ssize(_generated) < entry) _generated.push_back(NextFromBag(std::ssize(_generated) == entry - 1 ? item : -1));
    // If the entry exists already, nothing is appended and the next line overwrites it.
    if (std::ssize(_generated) == entry) _generated.push_back(item);
    _generated[static_cast<std::size_t>(entry)] = _previous = item;
    _repeats = 1;
}

// Needs at least one item, since an empty bag is refilled from the item count and then read.
int SlotItemStream::NextFromBag(int avoid) {
    if (_bag.empty()) {
        _bag.resize(static_cast<std::size_t>(_itemCount));
        std::iota(_bag.begin(), _bag.end(), 0);
        // Shuffles from the back, swapping each position with one not after it.
        for (int last = _itemCount - 1; last > 0; --last) std::swap(_bag[static_cast<std::size_t>(last)], _bag[static_cast<std::size_t>(Randomness().Integer(last + 1))]);
    }
    const auto mayFollow = [&](int item) { return item != _previous || _repeats < _maxConsecutiveRepeat; };
    // Three attempts, each less strict: neither avoided nor repeated too often, then only not
    // repeated too often, then whatever comes first. With a limit of 1, a previous prize of 2 and
    // the bag 2, 0, 1, the draw takes 0 and leaves 2 and 1 for later.
    auto found = std::ranges::find_if(_bag, [&](int item) { return item != avoid && mayFollow(item); });
    if (found == _bag.end()) found = std::ranges::find_if(_bag, mayFollow);
    if (found == _bag.end()) found = _bag.begin();
    const int item = *found;
    _bag.erase(found);
    _repeats = item == _previous ? _repeats + 1 : 1;
    return _previous = item;
}

int WeightedRandomPicker::Pick(const std::vector<InterfaceAdapter::SlotItemView>& items) {
    const auto weight = [](const InterfaceAdapter::SlotItemView& item) { return std::max(item.Weight, 0.0f); };
    const int count = static_cast<int>(items.size());
    float sum = 0;
    for (const auto& item : items) sum += weight(item);
    if (sum <= 0) return Randomness().Integer(count);
    float roll = Randomness().Number(0, sum);
    // Weights 1, 0 and 3 add up to 4. A roll of 2.5 passes the first, which leaves 1.5, skips the
    // second and falls within the third.
    for (int index = 0; index < count; ++index) {
        const float share = weight(items[static_cast<std::size_t>(index)]);
        // Without the check for a positive share, a roll of exactly 0 could pick an item of no
        // weight.
        if (share > 0 && roll <= share) return index;
        roll -= share;
    }
    // Reached only when rounding leaves a little of the roll over.
    return count - 1;
}

}  // namespace Larkspur::Presentation::UI
