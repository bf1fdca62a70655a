#pragma once
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "Presentation/UI/Map/UILevelButton.h"
#include "Presentation/UI/Rewards/UILostBox.h"

namespace Larkspur::Presentation::UI {

/// A chapter of the map: its levels, the box on its way and the golden one at its end.
class UIChapter : public Engine::Component {
public:
    static constexpr float SecondsPerLevel = 0.15f;  // while it appears

    std::function<void(const InterfaceAdapter::ViewLevel&, UILevelButton&)> OnLevelSelect, OnLockedLevelSelect;

    std::vector<Engine::Ref<UILevelButton>> levelButtons;  // in play order
    Engine::Ref<UILostBox> lootBox, chapterBox;
    Engine::Ref<Engine::Text> nextChapterText;  // below the golden box
    DESCRIBE(UIChapter, levelButtons, lootBox, chapterBox, nextChapterText)

    /// `chapterCount`: behind the last one no other begins.
    void UpdateUI(const InterfaceAdapter::ViewChapter& chapter, int chapterCount);
    /// The level before which the box on the way lies; none when the chapter has no such box.
    std::optional<int> RewardLevel() const { return _rewardLevel; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::optional<int> _rewardLevel;
    std::vector<Engine::Animation> _appearing;
};

}  // namespace Larkspur::Presentation::UI
