/*
 * Draws one level of the map and sorts its taps. UpdateUI keeps a copy of the level, and
 * ChangeState can later alter the state in it without touching the rest. Taps are judged by that
 * same copy, so look and behaviour agree. A locked level goes to Refuse and OnLockedSelect, one in
 * another state to OnSelect; either callback may be empty.
 */
#include "Presentation/UI/Map/UILevelButton.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::LevelProgressState;

void UILevelButton::OnCreated() { button->onClick.Subscribe(*this, &UILevelButton::Select); }

void UILevelButton::UpdateUI(const InterfaceAdapter::ViewLevel& level) {
    _levelData = level;
    levelNumberText->SetText(std::to_string(level.LevelIndex + 1));
    starHandler->TurnOffStars();
    starHandler->TurnOnStars(level.CurrentCollectedStars, 0, false).Forget();
    ChangeState(level.ProgressState);
}

void UILevelButton::ChangeState(LevelProgressState progressState) {
    _levelData.ProgressState = progressState;
    const bool isCurrent = progressState == LevelProgressState::Current, isLocked = progressState == LevelProgressState::Locked;
    // States other than Current and Locked share the unlocked sprite.
    image->sprite = isCurrent ? currentSprite : isLocked ? lockedSprite : unlockedSprite;
    image->SetNativeSize();
    // Sets the scale in both cases, so a level that is no longer current shrinks back to 1.
    const auto enlarge = [&](SceneObject& part, float scale) { part.SetLocalScale(isCurrent ? Vector3{scale, scale, 1} : Vector3{1, 1, 1}); };
    enlarge(levelNumberText->Object(), numberScale);
    enlarge(starHandler->Object(), starScale);
    levelNumberText->mix = isLocked ? lockedText : Colour{0, 0, 0, 0};
    padlock->SetActive(isLocked);
}

// A button at (100, 50) with a pointerPosition of (0, 30) gives (100, 80) in its parent's space,
// even while its own scale is still 0.01.
Vector3 UILevelButton::GetMrBramblePointerPosition() const {
    // Seen from its parent, since the button grows from nothing when the map comes.
    return Object().Parent()->ToWorld(Object().LocalPosition() + Vector3{pointerPosition});
}

void UILevelButton::Select() {
    if (ProgressState() == LevelProgressState::Locked) return Refuse();
    Common::AudioPlayer::Instance().PlayUISoundEffect(buttonSound);
    if (OnSelect) OnSelect(_levelData, *this);
}

void UILevelButton::Refuse() {
    const auto sound = Randomness().Integer(static_cast<int>(lockedSoundsList.size()));
    if (!lockedSoundsList.empty()) Common::AudioPlayer::Instance().PlayHeroSoundEffect(lockedSoundsList[static_cast<std::size_t>(sound)]);
    // Further taps within the half second leave the running shake alone instead of starting
    // another on top.
    if (!_shaking.IsRunning()) _shaking = ShakeAngle(*padlock, 24, {.seconds = 0.5f});  // for players without sound
    if (OnLockedSelect) OnLockedSelect(_levelData, *this);
}

}  // namespace Larkspur::Presentation::UI
