#pragma once
#include "Application/Abstraction/AppService.h"
#include "Engine/Basics/Event.h"

namespace Larkspur::Application {

/// Teaches to land on the wheels: in the first levels high jumps are slow, with a hint, until enough of them went well.
class AirLessonService : public AppService {
public:
    Engine::Event<bool /*isVisible*/> onHintVisibilityChanged;

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
