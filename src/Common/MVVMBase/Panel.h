#pragma once
#include "Common/MVVMBase/View.h"

namespace Larkspur::Common {

/// A view inside a screen or modal, which says whether it is there when its owner comes.
class IPanel : public View {
public:
    virtual bool InitialShown() const = 0;
    /// The owner comes or goes while the panel stays as it is: it hears of it as if it had been shown or hidden itself.
    void HearOfOwner(bool isShown) {
        Attempt([&] { isShown ? OnStartShowing() : OnStartHiding(); });
        Attempt([&] { isShown ? OnShow() : OnHide(); });
    }
};

using Panel = IPanel;

/// A panel that is shown with data.
template <class TData>
class PanelOf : public IPanel {
public:
    using View::Show;
    Engine::Task<> Show(TData data, bool instant) {
        Data = std::move(data);
        co_await View::Show(instant);
    }

protected:
    TData Data;
};

}  // namespace Larkspur::Common
