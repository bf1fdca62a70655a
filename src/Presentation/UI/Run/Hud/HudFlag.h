#pragma once
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// A banner for short news of the road: a distance flag, seconds gained, why the run was lost. A new one takes the place of the last.
class HudFlag : public Engine::Component {
public:
    Engine::Ref<Engine::Text> flagLabel;
    Engine::Ref<Engine::CanvasGroup> flagHud;
    Engine::Ref<Engine::CanvasGroup> group;  // lets a high stack through
    DESCRIBE(HudFlag, flagLabel, flagHud, group)

    void Restart();
    Engine::Task<> ShowFlagLabel(std::string label);

private:
    int _labels = 0;  // so far
};

}  // namespace Larkspur::Presentation::UI
