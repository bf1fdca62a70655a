#pragma once
#include "Engine/Interface/Image.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// One star that is earned or not.
class StarDisplay : public Engine::Component {
public:
    Engine::Asset<Engine::Sprite> starOn, starOff;
    Engine::Ref<Engine::Image> starImage;
    Engine::Ref<Engine::SceneObject> confetti;  // may be missing
    DESCRIBE(StarDisplay, starOn, starOff, starImage, confetti)

    /// With confetti it pops out of its place.
    void TurnOn(bool isConfetti);
    void TurnOff() { Show(starOff, false); }

private:
    void Show(const Engine::Asset<Engine::Sprite>& star, bool isConfetti);
};

/// A row of stars.
class StarHandler : public Engine::Component {
public:
    std::vector<Engine::Ref<StarDisplay>> starDisplays;
    DESCRIBE(StarHandler, starDisplays)

    /// One after the other, with a pause of so many seconds before each and behind the last; each pop sounds higher.
    Engine::Task<> TurnOnStars(int starCount, float delay, bool isConfetti);
    void TurnOffStars();
};

}  // namespace Larkspur::Presentation::UI
