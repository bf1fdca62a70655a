/*
 * Shows the medal of a chapter and makes a postcard of it to share. MedalDisplay fills both the
 * dialog and the postcard, which differ in the van's trail. Share photographs a temporary card and
 * hands the picture's path to OnShare, unless the dialog has been hidden meanwhile.
 */
#include "Presentation/UI/Map/AchievementModal.h"

#include "Common/GameAudio/AudioPlayer.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void MedalDisplay::Show(const InterfaceAdapter::AchievementView& achievement, bool hasTrail) {
    const int chapter = achievement.ChapterIndex;
    // Chapters count from 1 and the list from 0, so chapter 1 takes the first sprite. A chapter
    // outside the list leaves the sprite as it was.
    if (chapter > 0 && static_cast<std::size_t>(chapter) <= medals.size()) medal->sprite = medals[static_cast<std::size_t>(chapter) - 1];
    chapterLabel->SetTerm("chapter", " " + std::to_string(chapter));
    nameLabel->SetTerm("Chapter_" + std::to_string(chapter));
    uiVehicle->SetAllCosmetics(achievement.VehicleCosmeticData, !hasTrail, true);
}

void AchievementModal::OnInitialize() {
    escapeButton = closeButton;
    enterButton = shareButton;
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    shareButton->onClick.Subscribe(*this, [this] { Share().Forget(); });
}

void AchievementModal::OnShow() {
    auto& audio = Common::AudioPlayer::Instance();
    // Read before the achievement music starts, or OnHide would bring back that instead of what
    // played earlier.
    _musicBefore = audio.Music();
    audio.PlayAchievementMusic();
}

void AchievementModal::OnHide() {
    _showing.Cancel();
    if (_musicBefore) Common::AudioPlayer::Instance().PlayMusic(*_musicBefore);
}

void AchievementModal::UpdateModal(const AchievementModalConfig& config) {
    _showing = CancellationSource();
    // A cancelled Share returns without enabling the button again, so this has to be done for each
    // new medal.
    shareButton->interactable = true;
    display->Show(config.AchievementView, true);
    gift->SetActive(!config.AchievementView.IsShared);
    giftLabel->SetText("+" + std::to_string(GameDesignConfig().LevelConfig.ChapterReward));
}

Task<> AchievementModal::Share() {
    if (!shareButton->interactable) co_return;
    shareButton->interactable = false;  // until this picture is done
    const auto token = _showing.Token();
    // A copy, because the dialog may be given another medal while the picture is being made.
    const auto config = *_modalConfig;
    auto& card = Instantiate(*postcard);  // stands only while it is photographed
    card.GetComponent<MedalDisplay>()->Show(config.AchievementView, false);
    screenshotTaker->canvas = card.GetComponent<Engine::Canvas>();
    const auto picture = screenshotTaker->CaptureScreenshotWithSpecificLayer("AchievementScreenshot", token);
    // Destroyed before the picture is awaited, so the postcard does not stand in the scene during
    // the wait.
    card.DestroyNow();
    const auto path = co_await picture;
    // Checked before the button is touched, since by now it may belong to the next showing.
    if (token.IsCancelled()) co_return;
    shareButton->interactable = true;
    if (!path.empty() && config.OnShare) config.OnShare(path, config.AchievementView.ChapterIndex);
}

}  // namespace Larkspur::Presentation::UI
