#pragma once
#include "Engine/Scenes/Component.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"

namespace Larkspur::Presentation::GameDesign {

/// Brings the design tables into the game. The first of all start-ups.
class Startup : public Engine::Component {
public:
    Engine::Asset<GameDesignStartupConfig> config;
    DESCRIBE(GameDesign::Startup, config)

    Core::GameDesignConfig Run() const { return config->Run(); }
};

}  // namespace Larkspur::Presentation::GameDesign
