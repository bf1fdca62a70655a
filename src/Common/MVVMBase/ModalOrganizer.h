#pragma once
// The stack of shown modals, the last shown on top. The overlay lies between the top modal and everything else; with the lowest order 4:
//
//   shown            modals          overlay
//   nothing                          3
//   A                A 5             4
//   A, B             A 4, B 6        5
//   A, B, C          A 4, B 5, C 7   6
#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Common {

class ModalOrganizer : public Engine::Lifetime {
public:
    ModalOrganizer(ModalOverlay& modalOverlay, const std::vector<IModal*>& modals, int initialSortOrder);
    bool AnyModalShowing() const { return !_modalsStack.empty(); }
    IModal* Top() const { return _modalsStack.empty() ? nullptr : _modalsStack.back(); }

private:
    void FollowModal(View& view);
    void CloseTop();
    void Sort();
    Engine::Task<> SortWithout(Engine::Ref<IModal> closed);

    std::vector<IModal*> _modalsStack;
    ModalOverlay& _modalOverlay;
    Engine::Canvas& _modalsBackgroundCanvas;
    int _initialSortOrder;
};

}  // namespace Larkspur::Common
