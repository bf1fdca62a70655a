#pragma once
#include "Presentation/UI/Wardrobe/CosmeticPanel.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

/// The wardrobe: the van on its stage, and below it all that it can wear.
class UpgradeScreen : public Common::ScreenOf<InterfaceAdapter::UpgradeViewModel> {
public:
    Engine::Ref<CosmeticPanel> cosmeticPanel;
    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::Animator> viewAnimator;  // "FrontEnd" shows skins and wheels, "RearEnd" all from the topper to the trail
    Engine::Ref<Engine::Button> exclusiveGarageButton;
    Engine::Ref<Engine::Image> rarityTag;
    Engine::Ref<Engine::Text> rarityLabel, nameLabel;  // of what is worn of the present kind
    Engine::Asset<Engine::Template> cosmeticPokeyPointerTemplate;
    DESCRIBE_DERIVED(UpgradeScreen, View, cosmeticPanel, uiVehicle, viewAnimator, exclusiveGarageButton, rarityTag, rarityLabel, nameLabel,
                     cosmeticPokeyPointerTemplate)

    std::vector<Common::IPanel*> Panels() const override { return {cosmeticPanel.Get()}; }

protected:
    void OnInitialize() override;
    void OnStartShowing() override;
    void OnShow() override;
    void OnStartHiding() override;
    void UpdateView() override;

private:
    void UpdateCosmeticsView();
    void Dress();
    void UpdateNamePlate();
    Engine::Task<> ShowLevelUpModal(int level);
    Engine::Task<> OnNextLevelUpModalClicked();

    Engine::Task<> RunCosmeticTutorial();
    Engine::Task<> TeachToDress();
    /// The way to the tile that is to be tapped; none when there is nothing to teach with.
    Engine::Task<Engine::Ref<UICosmeticItem>> FindLessonTile();

    bool _isCosmeticTutorialRunning = false;
};

}  // namespace Larkspur::Presentation::UI
