#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Shop/ViewUserBooster.h"

namespace Larkspur::Presentation::UI {

/// A booster that can be taken along: chosen or not, locked, or not there yet but for sale. The template run/booster-choice.
class BoosterButton : public Engine::Component {
public:
    Engine::Event<Shared::BoosterType, bool> onBoosterSelectChange;  // is it chosen now
    Engine::Event<Shared::BoosterType> onAddBoosterClick;            // there is none of it

    Engine::Ref<Engine::Image> boosterIcon;
    Engine::Ref<Engine::SceneObject> selectionBorder, selectionIndicator, lockObject;
    Engine::Ref<Engine::Text> nameText, lockDescription, stackCountLabel;
    Engine::Ref<Engine::Button> selectButton, addStackButton, stackCountButton;
    DESCRIBE(BoosterButton, boosterIcon, selectionBorder, selectionIndicator, lockObject, nameText, lockDescription, stackCountLabel, selectButton, addStackButton,
             stackCountButton)

    static constexpr std::size_t MaximumChoice = 3;

    void OnCreated() override;
    void UpdateUI(const InterfaceAdapter::ViewUserBooster& data, const std::vector<Shared::BoosterType>& selectedBoosters, bool ignoreNotify);
    /// After the choice has changed: with three chosen all others are locked.
    void UpdateUI(const std::vector<Shared::BoosterType>& selectedBoosters, bool ignoreNotify);

private:
    void Toggle();
    void SetSelectedState(bool isSelected, bool ignoreNotify);
    void UpdateVisuals();

    InterfaceAdapter::ViewUserBooster _latestData;
    bool _isLocked = false, _isSelected = false;
};

}  // namespace Larkspur::Presentation::UI
