/*
 * Shows a medal and carries out its sharing. ShowMedal opens the modal with a config whose OnShare
 * starts ShareMedal. That gives the picture away, marks the achievement as shared and, if this
 * brings gems, updates the modal and announces the reward.
 */
#include "Presentation/UI/Map/MedalSharing.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Map/AchievementController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;

namespace {

// Declared ahead, because the two call each other: the config starts the sharing, and the sharing
// builds a new config.
AchievementModalConfig ConfigOf(Component& owner, AchievementView medal);

/// A picture that could not be given away leaves the medal unshared.
Task<> ShareMedal(Component& owner, std::string picture, AchievementView medal) {
    const auto& texts = Texts::Get();
    auto& achievements = *MvvmRepo::GetController<AchievementController>();
    MvvmRepo::GetController<CrashlyticsController>()->LogModalButton("Achievement", "Share");
    // Leaving here on failure keeps the achievement unmarked, so no gems are given for it.
    if (!co_await achievements.ShareScreenshotAsync(std::move(picture), "", "")) {
        MvvmRepo::GetModal<GenericErrorModal>()->InternalShow({{{}, texts("share_failed"), texts("share_failed_body")}, {{texts("ok"), {}, ButtonStyle::Ok}}});
        co_return;
    }
    const int gems = co_await achievements.MarkAchievementAsSharedAsync(medal.ChapterIndex);
    // Without gems there is no gift to announce, and the open modal stays as it is.
    if (gems == 0) co_return;
    // This medal is the coroutine's own copy, so the flag reaches the modal only through the new
    // config.
    medal.IsShared = true;
    MvvmRepo::GetModal<AchievementModal>()->InternalUpdate(ConfigOf(owner, medal));  // no gift any more
    MvvmRepo::GetModal<ResourcePurchasedModal>()->InternalShow({{{}, {}, Format(texts("share_reward"), gems)}, Core::ShopItems::NewGemPack1});
    Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::LevelUp);
}

AchievementModalConfig ConfigOf(Component& owner, AchievementView medal) {
    AchievementModalConfig config;
    config.AchievementView = medal;
    // Copies the medal, as the callback outlives this call, but holds owner by reference, so owner
    // must still exist when it is pressed.
    config.OnShare = [&owner, medal](std::string picture, int) { ShareMedal(owner, std::move(picture), medal).Forget(); };
    return config;
}

}  // namespace

Task<> ShowMedal(Component& owner, AchievementView medal) {
    MvvmRepo::GetController<CrashlyticsController>()->LogModal("Achievement");
    co_await MvvmRepo::GetModal<AchievementModal>()->InternalShow(ConfigOf(owner, medal));
}

}  // namespace Larkspur::Presentation::UI
