#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"

namespace Larkspur::Presentation::UI {

/// A chapter's place in the gallery: its medal, or where it will hang.
class GalleryItemButton : public Engine::Component {
public:
    Engine::Event<const InterfaceAdapter::AchievementView&> OnClick;  // of a medal that is there

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> image, plate;
    Engine::Ref<Engine::Text> text, nameText;
    Engine::Ref<Engine::SceneObject> padlock;
    Engine::Asset<Engine::Sprite> unlockedSprite, lockedSprite;
    Engine::Colour unlockedColor, lockedColor, lockedPlate;  // of the name, and of what it stands on
    float scaleInDuration = 0.1f;  // seconds
    DESCRIBE(GalleryItemButton, button, image, plate, text, nameText, padlock, unlockedSprite, lockedSprite, unlockedColor, lockedColor, lockedPlate,
             scaleInDuration)

    /// Chapters count from 1. Without an achievement it is locked.
    void UpdateUI(std::optional<InterfaceAdapter::AchievementView> achievementView, int chapterIndex);
    void Vanish() { Object().SetLocalScale({0, 0, 1}); }
    /// When it is cancelled, it is there at once.
    Engine::Task<> ScaleInAsync(Engine::CancellationToken cancellationToken);

    void OnCreated() override;

private:
    std::optional<InterfaceAdapter::AchievementView> _achievementView;
};

}  // namespace Larkspur::Presentation::UI
