#pragma once
// The strip of prizes that runs through the slot machine's window: endless, mixed, and fixed once it has been seen. Prizes are places in
// the machine's list, so that two equal ones remain two.
#include <vector>

#include "InterfaceAdapter/Run/DeliveryViewModel.h"

namespace Larkspur::Presentation::UI {

class SlotItemStream {
public:
    /// A prize follows itself no more often than this, unless there is no other.
    SlotItemStream(int itemCount, int maxConsecutiveRepeat) : _itemCount(itemCount), _maxConsecutiveRepeat(maxConsecutiveRepeat) {}

    /// The prize at a place of the strip; the first place that is asked for is its beginning.
    int GetItem(int place);
    /// Puts a prize there, and another one before it.
    void ForceItem(int place, int item);

private:
    int NextFromBag(int avoid = -1);
    int Entry(int place);

    int _itemCount, _maxConsecutiveRepeat;
    std::vector<int> _generated;
    std::vector<int> _bag;  // what is left of the present shuffle
    int _previous = -1, _repeats = 0;
    int _origin = 0;
    bool _hasOrigin = false;
};

namespace WeightedRandomPicker {
/// Draws by weight; negative weights count as none. All are as likely when none has any.
int Pick(const std::vector<InterfaceAdapter::SlotItemView>& items);
}  // namespace WeightedRandomPicker

}  // namespace Larkspur::Presentation::UI
