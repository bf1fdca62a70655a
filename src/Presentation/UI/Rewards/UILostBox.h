#pragma once
// The box that the map sells for stars.
#include "Core/GameDesign/LootBoxConfig.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::UI {

/// The box itself, with rays behind it and Bramble, who points at it.
class UILostBox : public Engine::Component {
public:
    Engine::Ref<Engine::Image> lostBoxImage;
    Engine::Ref<Engine::SceneObject> godRay, mrBramblePointer;
    DESCRIBE(UILostBox, lostBoxImage, godRay, mrBramblePointer)

    Core::LootBoxType LootBoxType() const { return _lootBoxType; }
    /// Without rays and pointer.
    void Initialize(Core::LootBoxType type);
    void ChangeGodRayState(bool isActive) { godRay->SetActive(isActive); }
    void ChangePointerState(bool isActive) { mrBramblePointer->SetActive(isActive); }
    Engine::Vector3 GetMrBramblePointerPosition() const { return mrBramblePointer->Position(); }

private:
    Core::LootBoxType _lootBoxType = Core::LootBoxType::FreeBox;
};

/// How many stars there are towards the next box; with enough of them, the box.
class UILostBoxButtonDisplay : public Engine::Component {
public:
    Engine::Event<> onLostBoxReadyPressed, onLostBoxNotReadyPressed;

    Engine::Ref<Engine::Button> lostBoxReadyButton, lostBoxNotReadyButton;
    Engine::Ref<UILostBox> lostBoxReady;
    Engine::Ref<Engine::Text> lostBoxAmountText;
    Engine::Asset<Engine::Template> starPrefab;
    DESCRIBE(UILostBoxButtonDisplay, lostBoxReadyButton, lostBoxNotReadyButton, lostBoxReady, lostBoxAmountText, starPrefab)

    void DisplayLostBox(int collectedStars, Core::LootBoxType nextLootBoxType);
    /// New stars fly in from another object and are counted as they land.
    Engine::Task<> PlayStarAnimation(Engine::Ref<Engine::SceneObject> start, int newStars, int initialStarNumber, Core::LootBoxType nextLootBoxType);
    Engine::Button& GetReadyButton() const { return *lostBoxReadyButton; }

    void OnCreated() override;

private:
    Engine::Task<> FlyStar(Engine::Vector3 start, float delay, int starsThen);
    void ShowAmount(int stars) { lostBoxAmountText->SetText(Engine::Format("{0}/{1}", stars, Core::LootBoxConfig::StarsForLostBox)); }
};

}  // namespace Larkspur::Presentation::UI
