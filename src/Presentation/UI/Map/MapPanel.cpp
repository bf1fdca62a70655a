/*
 * Shows the campaign as a road of level buttons and boxes, with a van that stands on one level or
 * is on its way. UpdateMap takes in the state of the game and sets the chapters, road, boxes and
 * the van's clothes from it. _pointerLevel tells where the van stands: PutPointerOn sets it at
 * once, while a journey clears it and sets it again only on arrival at a level. Taps on an open
 * level first bring the van there and then raise the event that others act on.
 */
#include "Presentation/UI/Map/MapPanel.h"

#include "Engine/Input/Input.h"
#include "Engine/Graphics/Texture.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Map/UnreadyLostBoxesModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::LevelProgressState;
using InterfaceAdapter::ViewLevel;

void MapPanel::OnInitialize() {
    playButton->onClick.Subscribe(*this, [this] { onPlayButtonClicked.Raise(); });
    galleryButton->onClick.Subscribe(*this, [this] { onGalleryPressed.Raise(); });
    lostBoxButtonDisplay->onLostBoxReadyPressed.Subscribe(*this, [this] {
        onLostBoxPressed.Raise();
        GetController<InterfaceAdapter::LiveOpsController>()->ClaimLostBox().Forget();
    });
    lostBoxButtonDisplay->onLostBoxNotReadyPressed.Subscribe(*this, [this] {
        onLostBoxPressed.Raise();
        ShowModal<UnreadyLostBoxesModal>(UnreadyLostBoxesModal::Config());
    });
    for (const auto& chapter : chapterElements) {
        chapter->OnLevelSelect = [this](const ViewLevel& level, UILevelButton&) { HandleLevelSelectionWithAnimation(level).Forget(); };
        chapter->OnLockedLevelSelect = [this](const ViewLevel&, UILevelButton&) { onLockedLevelSelected.Raise(); };
        // The first chapter's box has a kind of its own; the later ones share levelLootBoxType.
        chapter->lootBox->Initialize(chapter == chapterElements.front() ? firstLootBoxType : levelLootBoxType);
        chapter->chapterBox->Initialize(chapterLootBoxType);
        for (auto* box : {&chapter->lootBox, &chapter->chapterBox}) (*box)->ChangeGodRayState(true);
    }
}

void MapPanel::RequireLevels(const Core::LevelConfig& campaign) const {
    constexpr auto file = "assets/templates/screens/map.json";
    // The number of chapters must be checked first, as the loop below uses the same index for both
    // lists.
    if (chapterElements.size() != campaign.Chapters.size()) {
        throw DataError(file, "", Format("{0} chapters lie on the map, but assets/design/level.json has {1}", chapterElements.size(), campaign.Chapters.size()));
    }
    for (std::size_t index = 0; index < chapterElements.size(); ++index) {
        const auto buttons = chapterElements[index]->levelButtons.size(), levels = campaign.Chapters[index].Levels.size();
        if (buttons != levels) throw DataError(file, chapterElements[index]->Object().Name(), Format("{0} buttons, but assets/design/level.json has {1} levels", buttons, levels));
    }
}

// ------------------------------------------------------------- what it shows

void MapPanel::UpdateMap(const InterfaceAdapter::MapViewModel& map) {
    // _gameLevel and _levelCount come first: DrawLines picks the dots by _gameLevel, and
    // ShowRewards and GeUIReward need both the chapters' boxes and the count of levels.
    _gameLevel = map.GameLevelIndex;
    _levelCount = 0;
    const auto count = std::min(chapterElements.size(), map.Chapters.size());
    for (std::size_t index = 0; index < count; ++index) {
        chapterElements[index]->UpdateUI(map.Chapters[index], static_cast<int>(map.Chapters.size()));
        _levelCount += static_cast<int>(map.Chapters[index].Levels.size());
    }
    ShowPointerLevel();
    ShowRewards(map);
    pointer->Dress(map.CurrentCarCosmetics);
}

/// Each box stays until it is fetched.
void MapPanel::ShowRewards(const InterfaceAdapter::MapViewModel& map) {
    // A level still ahead keeps its box, a level already reached only while its reward is ready.
    // With _gameLevel 5 and a ready reward for 4, the boxes of 4 and 6 show, those of 3 and 5 do
    // not.
    const auto waits = [&](int level) { return level > _gameLevel || std::ranges::count(map.ReadyLevelRewards, level) > 0; };
    for (const auto& chapter : chapterElements) {
        const auto reward = chapter->RewardLevel();
        chapter->lootBox->Object().SetActive(reward && waits(*reward));
        // It lies beside the middle of the way to its level.
        if (reward) {
            // Buttons at (100, 40) and (300, 80) have their middle at (200, 60), so the box goes
            // to (200, 215).
            const auto to = FindUILevelButton(*reward).Object().LocalPosition(), from = FindUILevelButton(*reward - 1).Object().LocalPosition();
            constexpr float besideTheWay = 155;
            chapter->lootBox->Object().SetLocalPosition((from + to) * 0.5f + Vector3{0, besideTheWay});
        }
        // The golden box belongs to the level after the chapter's last one. Levels count from 0:
        // with 30 of them, the last chapter gets next = 30, which equals _levelCount.
        const int next = chapter->levelButtons.back()->LevelIndex() + 1;
        const bool isEnd = next >= _levelCount;  // boxes of levels that are no more are given there, too
        const bool waitsAtTheEnd = std::ranges::any_of(map.ReadyLevelRewards, [&](int level) { return level >= next; });
        // No level lies behind the last box, so waits(next) would show it for good. It shows while
        // a reward for that index or a later one is ready, or while the last level has no stars.
        chapter->chapterBox->Object().SetActive(isEnd ? waitsAtTheEnd || map.Chapters.back().Levels.back().CurrentCollectedStars == 0 : waits(next));
    }
}

/// From each level to the next one, by way of the chapters' golden boxes.
void MapPanel::DrawLines() {
    const auto* from = roadStart.Get();
    std::size_t next = 0;
    const auto draw = [&](const Rectangle& to, int level) {
        const auto& lines = linesParent->Children();
        // Lines from earlier calls are used again in the same order, and new ones are made only
        // when the children run out. So redrawing does not pile up lines.
        auto& line = *(next < lines.size() ? *lines[next] : Instantiate(*linePrefab, linesParent.Get())).GetComponent<PathLine>();
        // A line takes the level it leads to. With _gameLevel 5, the lines up to level 5 are
        // travelled and the one to level 6 lies ahead; a golden box counts as the first level of
        // the next chapter.
        line.dot = level <= _gameLevel ? travelledDot : aheadDot;
        BezierPathGenerator::DrawCurveBetween(*from, to, line, bezierSettings);
        from = &to;
        ++next;
    };
    for (const auto& chapter : chapterElements) {
        for (const auto& button : chapter->levelButtons) draw(Rectangle::Of(button->Object()), button->LevelIndex());
        draw(Rectangle::Of(chapter->chapterBox->Object()), chapter->levelButtons.back()->LevelIndex() + 1);
    }
}

Task<> MapPanel::ReadCloth(int chapterIndex, int nearest, int farthest) {
    // Goes outwards in rings: from chapter 2 with distances 0 to 1 it reads 2, then 1, then 3.
    // Only a cloth that is read costs a frame; the others are skipped without waiting.
    for (int distance = nearest; distance <= farthest; ++distance) {
        for (int index = 0; index < static_cast<int>(cloths.size()); ++index) {
            if (std::abs(index - chapterIndex) != distance) continue;
            cloths[static_cast<std::size_t>(index)]->sprite->texture->Handle();
            co_await NextFrame();
        }
    }
}

// ------------------------------------------------------------- the van

UILevelButton& MapPanel::FindUILevelButton(int index) const {
    UILevelButton* found = nullptr;
    for (const auto& chapter : chapterElements) {
        for (const auto& button : chapter->levelButtons) {
            // The last button that does not exceed the index wins, which relies on buttons in
            // rising order. With levels 0 to 29, index 35 finds 29, and -1 finds the very first
            // button. At least one button must exist.
            if (!found || button->LevelIndex() <= index) found = button.Get();
        }
    }
    return *found;
}

UILostBox* MapPanel::GeUIReward(int levelIndex) const {
    for (const auto& chapter : chapterElements) {
        if (chapter->RewardLevel() == levelIndex) return chapter->lootBox.Get();
        // Rewards past the end share the last golden box: with 30 levels, index 32 is cut to 30,
        // which is one after the last button's 29.
        if (std::min(levelIndex, _levelCount) == chapter->levelButtons.back()->LevelIndex() + 1) return chapter->chapterBox.Get();
    }
    return nullptr;
}

/// The level on which the van stands is the large one.
void MapPanel::ShowPointerLevel() {
    for (const auto& chapter : chapterElements) {
        for (const auto& button : chapter->levelButtons) {
            // An empty _pointerLevel equals no index, so during a journey the former level goes
            // back to Unlocked and none is large.
            if (button->LevelIndex() == _pointerLevel) button->ChangeState(LevelProgressState::Current);
            else if (button->ProgressState() == LevelProgressState::Current) button->ChangeState(LevelProgressState::Unlocked);
        }
    }
    DrawLines();  // up to the edges of the buttons
}

void MapPanel::PutPointerOn(int levelIndex) {
    const auto& button = FindUILevelButton(levelIndex);
    // Keeps the index of the button that was found, not the one asked for, which may lie beyond
    // the last level.
    _pointerLevel = button.LevelIndex();
    ShowPointerLevel();
    pointer->StandAt(button.GetMrBramblePointerPosition());
    containerMover->PositionContainer(button.Object().Position(), true).Forget();
}

Task<> MapPanel::TranslatePointer(Vector3 end) {
    // Left empty on return: MovePointerTo fills it in afterwards, but after a trip to a box it
    // stays empty, so the next MovePointerTo does not take the van for already there.
    _pointerLevel = {};
    ShowPointerLevel();
    // The scroll is awaited after the leap, so the journey ends only when both are done.
    const auto scrolling = containerMover->PositionContainer(end, false);
    co_await pointer->TranslatePointer(end);
    co_await scrolling;
}

Task<> MapPanel::MovePointerTo(int levelIndex) {
    const auto& button = FindUILevelButton(levelIndex);
    if (_pointerLevel == button.LevelIndex()) co_return;
    co_await TranslatePointer(button.GetMrBramblePointerPosition());
    _pointerLevel = button.LevelIndex();
    ShowPointerLevel();
}

Task<Core::LootBoxType> MapPanel::MovePointerToReward(int levelIndex) {
    const auto* box = GeUIReward(levelIndex);
    if (!box) {  // only older saves have one before any other level
        co_await MovePointerTo(levelIndex);
        co_return levelLootBoxType;
    }
    const auto type = box->LootBoxType();
    co_await TranslatePointer(box->GetMrBramblePointerPosition());
    co_return type;
}

// Takes the level by value, because the coroutine goes on after the button's callback, and its
// reference, are gone.
Task<> MapPanel::HandleLevelSelectionWithAnimation(ViewLevel targetLevel) {
    constexpr double rest = 0.2;
    if (_pointerLevel != targetLevel.LevelIndex) {
        // Blocks input for the drive and the short pause, and ends with this block, before the
        // event is raised. A van that already stands there needs neither.
        const Rest resting(*this);
        co_await MovePointerTo(targetLevel.LevelIndex);
        co_await Delay(rest);
    }
    onLevelButtonSelected.Raise(targetLevel);
}

// ------------------------------------------------------------- its life

void MapPanel::OnEnabled() {
    // Puts van and land back on the known level. Without one, the first place is left to whoever
    // calls PutPointerOn.
    if (_pointerLevel) PutPointerOn(*_pointerLevel);
}

void MapPanel::OnUpdate() {
    const auto& input = Input::Current();
    // Left pushes the land to the right, so that what lies to the left comes into view; both keys
    // together cancel out. A frame of 1/60 second gives a push of 100.
    const float direction = (input.IsHeld(Key::Left) ? 1.0f : 0.0f) - (input.IsHeld(Key::Right) ? 1.0f : 0.0f);
    constexpr float push = 6000;  // pixels a second, each second
    auto& land = *containerMover->scrollView;
    if (direction != 0 && Interface::CanReach(land.Object())) land.Throw({direction * push * Time().UnscaledFrameTime(), 0});
}

}  // namespace Larkspur::Presentation::UI
