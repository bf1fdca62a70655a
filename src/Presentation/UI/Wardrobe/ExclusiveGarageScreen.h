#pragma once
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/ScrollView.h"
#include "Presentation/UI/Wardrobe/GarageItemDisplay.h"

namespace Larkspur::Presentation::UI {

/// A van that was just bought.
class UnlockedCarPanel : public Common::Panel {
public:
    Engine::Event<> onNiceButtonClicked;

    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::Button> niceButton;
    DESCRIBE_DERIVED(UnlockedCarPanel, View, uiVehicle, niceButton)

    bool InitialShown() const override { return false; }
    void UpdateUI(const Shared::VehicleCosmeticData& cosmetics) { uiVehicle->SetAllCosmetics(cosmetics, false, false); }

protected:
    void OnInitialize() override {
        niceButton->onClick.Subscribe(*this, [this] { onNiceButtonClicked.Raise(); });
    }
};

/// The hall of vans that are sold with all their clothes. They go past like a carousel; the one in front can be bought, or worn.
class ExclusiveGarageScreen : public Common::ScreenOf<InterfaceAdapter::ExclusiveGarageViewModel> {
public:
    Engine::Ref<Engine::ScrollView> carousel;
    Engine::Asset<Engine::Template> cardTemplate;
    Engine::Ref<Engine::Button> previousButton, nextButton, equipButton, buyButton;
    Engine::Ref<Engine::Text> priceText, oldPriceText, discountText;
    Engine::Ref<Engine::SceneObject> discountBadge;
    std::vector<Engine::Ref<Engine::SceneObject>> garageLights;
    Engine::Ref<UI::UnlockedCarPanel> unlockedCarPanel;
    DESCRIBE_DERIVED(ExclusiveGarageScreen, View, carousel, cardTemplate, previousButton, nextButton, equipButton, buyButton, priceText, oldPriceText, discountText,
                     discountBadge, garageLights, unlockedCarPanel)

    std::vector<Common::IPanel*> Panels() const override { return {unlockedCarPanel.Get()}; }
    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    void UpdateView() override;

private:
    /// To the van beside the one in front, if there is one.
    void GoOnBy(int way);
    void OnScrollStarted();
    void OnScrollEnded(int index);
    /// Lamps, trails, clothes and buttons belong to the van in front, and to none while they move.
    void ShowInFront(std::optional<int> index);
    void UpdateButtons();
    Engine::Task<> BuyExclusiveVehicle();
    void EquipExclusiveVehicle();

    std::vector<Engine::Ref<GarageItemDisplay>> _items;
    std::optional<int> _inFront;
    bool _isFirstDue = false;  // to stand in front: the carousel knows its pages only once the hall is awake
    bool _isBuying = false;
};

}  // namespace Larkspur::Presentation::UI
