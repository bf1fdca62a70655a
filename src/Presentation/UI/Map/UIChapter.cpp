/*
 * Fills a chapter's level buttons from its view data and passes their taps on to the chapter's two
 * callbacks. The buttons are a given set: those beyond the chapter's levels are switched off.
 * Enabling starts their growth, and disabling stops it and empties the list on which the delays
 * rest.
 */
#include "Presentation/UI/Map/UIChapter.h"

#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void UIChapter::OnCreated() {
    for (const auto& button : levelButtons) {
        // The callback is looked up at the tap, so it may be set after creation, but must be there
        // by the first tap.
        button->OnSelect = [this](const auto& level, auto& selected) { OnLevelSelect(level, selected); };
        button->OnLockedSelect = [this](const auto& level, auto& selected) { OnLockedLevelSelect(level, selected); };
    }
}

void UIChapter::UpdateUI(const InterfaceAdapter::ViewChapter& chapter, int chapterCount) {
    const auto& design = Common::MvvmRepo::GameDesignConfig().LevelConfig.Chapters[static_cast<std::size_t>(chapter.ChapterIndex)];
    _rewardLevel = {};
    for (std::size_t index = 0; index < levelButtons.size(); ++index) {
        levelButtons[index]->Object().SetActive(index < chapter.Levels.size());
        if (index >= chapter.Levels.size()) continue;
        const auto& level = chapter.Levels[index];
        levelButtons[index]->UpdateUI(level);
        // The first level of the chapter is passed over and the earliest later one wins: with
        // rewards at places 0, 3 and 5, that at 3 is kept, by its LevelIndex.
        if (!_rewardLevel && index > 0 && design.Levels[index].HasReward) _rewardLevel = level.LevelIndex;
    }
    // ChapterIndex counts from 0: index 0 gives 2. With 5 chapters, index 4 gives 6, and the
    // text's parent is hidden.
    const int next = chapter.ChapterIndex + 2;  // from 1
    nextChapterText->Object().Parent()->SetActive(next <= chapterCount);
    nextChapterText->SetTerm("chapter", " " + std::to_string(next));
}

/// The levels grow from nothing, one after the other.
void UIChapter::OnEnabled() {
    constexpr float nearlyNothing = 0.01f;
    for (const auto& button : levelButtons) {
        button->Object().SetLocalScale({nearlyNothing, nearlyNothing, 1});
        // The size is the number of buttons already started, so the delays are 0, 0.15, 0.3
        // seconds and so on.
        const float delay = SecondsPerLevel * static_cast<float>(_appearing.size());
        _appearing.push_back(ScaleTo(button->Object(), {1, 1, 1}, {.seconds = SecondsPerLevel, .ease = Ease::BackOut, .overshoot = 1.8f, .delay = delay}));
    }
}

void UIChapter::OnDisabled() {
    for (auto& animation : _appearing) animation.Stop();
    _appearing.clear();
}

}  // namespace Larkspur::Presentation::UI
