/*
 * Fills a quilt with the medals of the chapters and lets them appear one by one. UpdateView
 * matches the medals to the places by chapter, and a tap on an item opens its medal. The animation
 * belongs to one showing: OnShow starts it with a fresh token, and hiding the screen cancels it.
 */
#include "Presentation/UI/Map/AchievementGalleryScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "Presentation/UI/Map/MedalSharing.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::AchievementView;

void AchievementGalleryScreen::OnInitialize() {
    for (const auto& item : galleryItems) {
        item->OnClick.Subscribe(*this, [this](const AchievementView& medal) { ShowMedal(*this, medal).Forget(); });
    }
}

void AchievementGalleryScreen::OnShow() {
    GetController<InterfaceAdapter::CrashlyticsController>()->LogScreen("AchievementGallery");
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_gallery"});
    // Hiding cancels the old source, so each showing needs a new one, or its animation would start
    // already cancelled.
    _showing = CancellationSource();
    AnimateGalleryItemsAsync(_showing.Token()).Forget();
}

/// Medals of chapters that there are not stay in the save, unseen.
void AchievementGalleryScreen::UpdateView() {
    int count = 0;
    for (std::size_t index = 0; index < galleryItems.size(); ++index) {
        const int chapter = static_cast<int>(index) + 1;
        // Searched by chapter, so the medals may come in any order. The place at index 0 looks for
        // chapter 1, and a missing medal is passed on as empty.
        const auto found = std::ranges::find(Model.AchievementViews, chapter, &AchievementView::ChapterIndex);
        const bool isThere = found != Model.AchievementViews.end();
        galleryItems[index]->UpdateUI(isThere ? std::optional(*found) : std::nullopt, chapter);
        count += isThere ? 1 : 0;
    }
    // Counts places, not saved medals: with 8 places and medals for chapters 1, 2 and 9 it reads
    // "2 / 8".
    countText->SetText(Format("{0} / {1}", count, galleryItems.size()));
}

/// One after the other, and every second one chimes, each time a little higher.
Task<> AchievementGalleryScreen::AnimateGalleryItemsAsync(CancellationToken token) {
    constexpr float step = 1.1f;
    // All are hidden first, or the later ones would be seen before their turn.
    for (const auto& item : galleryItems) item->Vanish();
    float pitch = 1;
    for (std::size_t index = 0; index < galleryItems.size(); ++index) {
        // Divided by a double, so that 10 milliseconds become 0.01 seconds; whole numbers would
        // give 0.
        if (index > 0) co_await Delay(animationStartDelayMilliseconds / 1000.0, token);
        if (index % 2 == 0) {
            Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::CloseTab, pitch);
            // Raised only after a chime: the items at 0, 2 and 4 sound at 1, 1.1 and 1.21.
            pitch *= step;
        }
        co_await galleryItems[index]->ScaleInAsync(token);
    }
}

}  // namespace Larkspur::Presentation::UI
