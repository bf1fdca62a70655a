#include "Common/MVVMBase/Router.h"

namespace Larkspur::Common {

void Router::ChangeState(IScreen* newState) {
    if (newState == _current) return;
    _previous = _current;
    if (_current) _current->Hide().Forget();
    _current = newState;
    if (_current) _current->Show().Forget();
    OnScreenChanged.Raise(_previous, _current);
}

}  // namespace Larkspur::Common
