#pragma once
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// A balance that counts to its new amount, from what the player saw last: while it is hidden it waits.
class BalanceCounter : public Engine::Component {
public:
    Engine::Ref<Engine::Text> label;
    DESCRIBE(BalanceCounter, label)

    /// The first amount stands there at once.
    void Show(int amount);
    void OnUpdate() override;

private:
    void Write();

    std::optional<double> _shown;
    int _amount = 0;
    double _speed = 0;  // a second
};

}  // namespace Larkspur::Presentation::UI
