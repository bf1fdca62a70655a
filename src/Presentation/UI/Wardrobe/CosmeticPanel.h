#pragma once
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/ScrollView.h"
#include "Presentation/UI/Wardrobe/CosmeticTiles.h"

namespace Larkspur::Presentation::UI {

/// The wardrobe's lower half: everything of the present kind that there is to wear.
class CosmeticPanel : public Common::Panel {
public:
    Engine::Event<Shared::CosmeticType> onCosmeticTypeChanged;
    Engine::Event<> onEquipAnyItem;

    std::vector<Engine::Ref<CosmeticTabButton>> tabButtons;
    std::vector<Engine::Ref<UICosmeticGroup>> groups;  // one a rarity
    Engine::Ref<Engine::ScrollView> scrollView;
    Engine::Ref<Engine::Button> shardTipButton;
    DESCRIBE_DERIVED(CosmeticPanel, View, tabButtons, groups, scrollView, shardTipButton)

    bool InitialShown() const override { return true; }
    Shared::CosmeticType CurrentCosmeticType() const { return _cosmeticType; }
    void UpdatePanel(InterfaceAdapter::ViewCosmeticGroups cosmetics);
    /// Back to the skins.
    void ResetTabs();
    /// Like a tap on the tab.
    void SelectTab(Shared::CosmeticType cosmeticType);

    // ---- for the lesson
    struct TutorialCosmetic {
        Shared::CosmeticType type;
        int item;
    };
    /// Something owned that is not worn, a new thing first.
    std::optional<TutorialCosmetic> TryGetTutorialCosmetic() const;
    /// Its tile, if it is of the present kind.
    UICosmeticItem* FindItem(int item) const;
    /// Brings the tile to the middle of the list.
    Engine::Task<> ScrollTo(Engine::Ref<UICosmeticItem> target, float seconds);
    void SetScrollLocked(bool isLocked) { scrollView->SetEnabled(!isLocked); }

protected:
    void OnInitialize() override;
    void OnStartHiding() override { ++_reveal; }  // nobody waits for the other icons

private:
    const std::vector<InterfaceAdapter::CosmeticsGroupView>& GroupsOf(Shared::CosmeticType cosmeticType) const;
    void UpdateUI();
    Engine::Task<> RevealIcons();
    void Equip(Shared::CosmeticType cosmeticType, int item);
    Engine::Task<> Comment();

    Shared::CosmeticType _cosmeticType = Shared::CosmeticType::Skins;
    InterfaceAdapter::ViewCosmeticGroups _cosmetics;
    int _reveal = 0;
    bool _isHeroSpeaking = false;
};

}  // namespace Larkspur::Presentation::UI
