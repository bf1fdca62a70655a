/*
 * Asks the advertisement controller for a rewarded film, waits for it behind a loading dialog and
 * reduces the resulting status to a bool.
 */
#include "Presentation/UI/Outside/WatchFilm.h"

#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::MvvmRepo;

Task<bool> WatchFilm() {
    const auto film = MvvmRepo::GetController<InterfaceAdapter::AdvertisementController>()->TryShowRewardedAd();
    const auto status = co_await WaitBehind<AdvertLoadingModal>(film, MessageModalConfig());
    // Closed and a failure both return false; the dialog shown here is all that sets them apart,
    // so callers need not add their own.
    if (status != Core::AdsStatus::RewardReceived && status != Core::AdsStatus::Closed) TellThatNoFilmCame();
    co_return status == Core::AdsStatus::RewardReceived;
}

void TellThatNoFilmCame() {
    const auto& texts = Texts::Get();
    MvvmRepo::GetModal<GenericErrorModal>()->InternalShow({{{}, texts("film_failed"), texts("film_failed_body")}, {{texts("ok"), {}, ButtonStyle::Ok}}});
}

}  // namespace Larkspur::Presentation::UI
