/*
 * Shows the level and the optional unlockable from a config that the caller fills, and answers
 * with the caller's OnNext once the next button is clicked.
 */
#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Styles/UnlockablesStyle.h"

namespace Larkspur::Presentation::UI {

struct LevelupModalConfig : Common::ModalConfig {
    std::string Level;
    std::optional<UI::Unlockable> Unlockable;  // what the level brings
    std::function<void()> OnNext;
};

/// The player's new level.
class LevelupModal : public Common::Modal<LevelupModalConfig> {
public:
    using Config = LevelupModalConfig;

    Engine::Ref<Engine::Button> nextButton;
    Engine::Ref<Engine::Text> levelText, unlockedText;
    Engine::Ref<Engine::SceneObject> unlockedPanel;
    Engine::Ref<Engine::Image> unlockedImage;
    DESCRIBE_DERIVED(LevelupModal, IModal, nextButton, levelText, unlockedText, unlockedPanel, unlockedImage)

protected:
    void OnInitialize() override {
        // _modalConfig is read at the click, not at this subscription, so the callback belongs to
        // the config held at that time.
        nextButton->onClick.Subscribe(*this, [this] { Answer(_modalConfig->OnNext); });
        enterButton = nextButton;
    }
    void UpdateModal(const Config& config) override {
        levelText->SetText(config.Level);
        unlockedPanel->SetActive(config.Unlockable.has_value());
        // The panel is hidden by now, so its old image and text may stay as they are.
        if (!config.Unlockable) return;
        unlockedImage->sprite = config.Unlockable->UnlockSprite;
        unlockedText->SetTerm(config.Unlockable->UnlockMessage.name);
    }
};

}  // namespace Larkspur::Presentation::UI
