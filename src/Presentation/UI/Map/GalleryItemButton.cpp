/*
 * Shows a chapter's medal or its padlock, and passes a tap on only while it holds a medal.
 */
#include "Presentation/UI/Map/GalleryItemButton.h"

#include "Common/GameAudio/AudioPlayer.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void GalleryItemButton::OnCreated() {
    button->onClick.Subscribe(*this, [this] {
        // What the last UpdateUI stored decides here; before the first one there is no medal, and
        // a tap only makes a sound.
        if (_achievementView) OnClick.Raise(*_achievementView);
        else Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::CloseTab);
    });
}

void GalleryItemButton::UpdateUI(std::optional<InterfaceAdapter::AchievementView> achievementView, int chapterIndex) {
    _achievementView = std::move(achievementView);
    // Asks the member, since the parameter has just been moved from.
    const bool isThere = _achievementView.has_value();
    image->sprite = isThere ? unlockedSprite : lockedSprite;
    plate->mix = isThere ? Colour{0, 0, 0, 0} : lockedPlate;
    nameText->colour = isThere ? unlockedColor : lockedColor;
    text->SetText(Format("#{0}", chapterIndex));
    nameText->SetTerm("Chapter_" + std::to_string(chapterIndex));
    padlock->SetActive(!isThere);
}

Task<> GalleryItemButton::ScaleInAsync(CancellationToken cancellationToken) {
    Vanish();
    try {
        co_await ScaleTo(Object(), {1, 1, 1}, {.seconds = scaleInDuration, .ease = Ease::BackOut, .token = cancellationToken});
    } catch (const Cancelled&) {
        // Cancelling must not leave the button half grown. The exception still goes on to the
        // caller, and a component that has ended is left alone.
        if (!HasEnded()) Object().SetLocalScale({1, 1, 1});
        throw;
    }
}

}  // namespace Larkspur::Presentation::UI
