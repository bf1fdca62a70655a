#pragma once
#include "Engine/Interface/Button.h"

namespace Larkspur::Presentation::UI {

/// The free box, there while it is ready.
class HomeFreeBoxButton : public Engine::Component {
public:
    Engine::Ref<Engine::Button> openButton;
    DESCRIBE(HomeFreeBoxButton, openButton)

    /// `claim` runs at a tap. Until it has ended the box takes no further one.
    void Bind(bool isReady, std::function<Engine::Task<>()> claim);

    void OnCreated() override;

private:
    Engine::Task<> ClaimAsync();

    std::function<Engine::Task<>()> _claim;
    bool _isReady = false, _isClaiming = false;
};

}  // namespace Larkspur::Presentation::UI
