#pragma once
// Every dialog with made-up data, so that it can be looked at and tried without playing to the point where the game opens it. Used by the
// preview (TestScreen.h), the picture taker and the test that opens everything.
#include <functional>
#include <string>
#include <typeindex>
#include <vector>

#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Presentation::UI {

struct DialogSample {
    std::string Name;  // the dialog's type, and what is special about this sample
    std::type_index Modal;
    std::function<Common::ModalOpening()> Open;
};

/// In the order of their buttons. A new dialog adds its own.
std::vector<DialogSample> ListDialogSamples();

}  // namespace Larkspur::Presentation::UI
