/*
 * Counts a label towards its amount, frame by frame and in unscaled time.
 */
#include "Presentation/UI/Components/BalanceCounter.h"

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Presentation::UI {

void BalanceCounter::Show(int amount) {
    constexpr double seconds = 0.6;
    _amount = amount;
    if (!_shown) _shown = amount;
    // From 100 to 400 this makes 500 a second, so any difference takes 0.6 seconds; a new amount
    // midway goes on from the number on display.
    _speed = std::abs(amount - *_shown) / seconds;
    Write();
}

void BalanceCounter::OnUpdate() {
    if (!_shown || *_shown == _amount) return;
    const double step = _speed * Engine::Time().UnscaledFrameTime();
    *_shown = _amount > *_shown ? std::min<double>(*_shown + step, _amount) : std::max<double>(*_shown - step, _amount);
    Write();
}

void BalanceCounter::Write() { label->SetText(Engine::FormatForPlayer("{0:N0}", std::llround(*_shown))); }

}  // namespace Larkspur::Presentation::UI
