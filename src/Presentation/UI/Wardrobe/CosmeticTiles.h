#pragma once
// The pieces of the wardrobe's panel: a tab for each kind, and a tray of tiles for each rarity.
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::Presentation::UI {

class CosmeticTabButton : public Engine::Component {
public:
    Engine::Event<Shared::CosmeticType> onClick;

    Shared::CosmeticType CosmeticType = Shared::CosmeticType::Skins;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> buttonImage;
    Engine::Ref<Engine::Text> label;
    Engine::Asset<Engine::Sprite> selectedSprite, unselectedSprite;
    Engine::Colour selectedColor, unselectedColor;  // of the label
    Engine::Ref<Engine::SceneObject> notifyObject;
    DESCRIBE(CosmeticTabButton, CosmeticType, button, buttonImage, label, selectedSprite, unselectedSprite, selectedColor, unselectedColor, notifyObject)

    void OnCreated() override {
        button->onClick.Subscribe(*this, [this] { onClick.Raise(CosmeticType); });
    }
    /// The selected tab cannot be tapped again.
    void SetSelected(bool isSelected);
};

/// Something to wear.
class UICosmeticItem : public Engine::Component {
public:
    Engine::Event<int /*item*/> onClick;

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> backgroundImage, iconImage;
    Engine::Ref<Engine::SceneObject> selectedObject, notifyObject, padlock, shards;
    Engine::Ref<Engine::Text> shardText;
    DESCRIBE(UICosmeticItem, button, backgroundImage, iconImage, selectedObject, notifyObject, padlock, shards, shardText)

    void OnCreated() override {
        button->onClick.Subscribe(*this, [this] { onClick.Raise(Item()); });
    }
    void UpdateUI(const InterfaceAdapter::CosmeticView& view);
    int Item() const { return _item; }

private:
    int _item = 0;
};

/// All tiles of one rarity.
class UICosmeticGroup : public Engine::Component {
public:
    Engine::Event<Shared::CosmeticType, int /*item*/> onItemClick;

    Shared::Rarity Rarity = Shared::Rarity::Common;
    Engine::Ref<Engine::SceneObject> cosmeticsParent;
    Engine::Asset<Engine::Template> itemTemplate;
    Engine::Ref<Engine::Text> countLabel;
    DESCRIBE(UICosmeticGroup, Rarity, cosmeticsParent, itemTemplate, countLabel)

    /// Draws into the tiles that are there, as long as the kind is the same.
    void UpdateUI(const InterfaceAdapter::CosmeticsGroupView& group, Shared::CosmeticType cosmeticType);
    const std::vector<Engine::Ref<UICosmeticItem>>& Items() const { return _items; }

private:
    std::vector<Engine::Ref<UICosmeticItem>> _items;
    Shared::CosmeticType _cosmeticType = Shared::CosmeticType::None;
};

}  // namespace Larkspur::Presentation::UI
