#pragma once
#include "Common/GameAudio/SoundTypes.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Map/ViewLevel.h"
#include "Presentation/UI/Components/Stars.h"

namespace Larkspur::Presentation::UI {

/// A level on the map. It is larger while the van stands on it.
class UILevelButton : public Engine::Component {
public:
    std::function<void(const InterfaceAdapter::ViewLevel&, UILevelButton&)> OnSelect, OnLockedSelect;

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::Text> levelNumberText;
    Engine::Ref<StarHandler> starHandler;
    Engine::Ref<Engine::SceneObject> padlock;
    Engine::Asset<Engine::Sprite> lockedSprite, unlockedSprite, currentSprite;
    Engine::Colour lockedText;
    float numberScale = 1.5f, starScale = 1.33f;         // of the current level
    Engine::Vector2 pointerPosition;                     // where the van stands, seen from the middle
    std::vector<Common::HeroSoundType> lockedSoundsList;  // how the hero refuses
    Common::UISoundType buttonSound = Common::UISoundType::GenericPositiveButton;
    DESCRIBE(UILevelButton, button, image, levelNumberText, starHandler, padlock, lockedSprite, unlockedSprite, currentSprite, lockedText, numberScale,
             starScale, pointerPosition, lockedSoundsList, buttonSound)

    void UpdateUI(const InterfaceAdapter::ViewLevel& level);
    void ChangeState(Core::LevelProgressState progressState);
    Core::LevelProgressState ProgressState() const { return _levelData.ProgressState; }
    int LevelIndex() const { return _levelData.LevelIndex; }
    /// In the world.
    Engine::Vector3 GetMrBramblePointerPosition() const;

    void OnCreated() override;

private:
    void Select();
    void Refuse();

    InterfaceAdapter::ViewLevel _levelData;
    Engine::Animation _shaking;
};

}  // namespace Larkspur::Presentation::UI
