/*
 * Takes a lost run either back onto the road or on to its end. Both ways of paying meet in Revive,
 * which plays the intro again once the van is revived. A failed payment and a declined offer pass
 * through LeaveOffer, which tries an advert first. A failed revival or a coin offer the player
 * cannot take goes straight to ContinueAfterDeclinedRevive.
 */
#include "Presentation/UI/Run/ReviveCommands.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Run/GameplayCommands.h"
#include "Presentation/UI/Run/GameplayFlow.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;

Task<> ReviveCommands::ReviveForFilm() {
    const auto film = WaitBehind<AdvertLoadingModal>(MvvmRepo::GetController<AdvertisementController>()->TryShowReviveVehicleAd(), MessageModalConfig());
    if (co_await IsTrue("revive", film)) co_await Revive(true);
    else co_await LeaveOffer();
}

Task<> ReviveCommands::ReviveForCoins(int coins) {
    // The payment depends on the mode of the run and has to succeed before the van is revived.
    const auto payment = MvvmRepo::GetController<UserController>()->TryDecreaseResource(Screen.GetModel().Info.GameMode, static_cast<std::uint32_t>(coins));
    if (co_await IsTrue("revive", payment)) co_await Revive(false);
    else co_await LeaveOffer();
}

Task<> ReviveCommands::Revive(bool isByAd) {
    if (co_await Succeeds("revive", MvvmRepo::GetController<GameplayController>()->ReviveVehicle(isByAd))) co_await Screen.Flow().RunIntroAsync();
    else co_await ContinueAfterDeclinedRevive();
}

Task<> ReviveCommands::ShowCoinOffer(int coins) {
    if (co_await IsTrue("show coin revive panel", MvvmRepo::GetController<UserController>()->IsValidReviveVehicleByCoin(coins))) {
        // Has to come before the showing: the panel hands back the price stored here when the
        // player accepts.
        Screen.reviveCoinPanel->UpdatePanel(coins);
        co_await Screen.reviveCoinPanel->Show();
    } else {
        co_await ContinueAfterDeclinedRevive();
    }
}

// Not a coroutine itself: the report goes out during the call, and the caller gets the task of
// LeaveOffer to await.
Task<> ReviveCommands::Decline(bool isTimeout) {
    namespace PlayData = Core::AnalyticsConstants::PlayData;
    const int level = MvvmRepo::GetController<GameplayController>()->CurrentLevelIndex();
    MvvmRepo::GetController<AnalyticsController>()->NewDesignEvent(isTimeout ? PlayData::ReviveTimeout(level) : PlayData::ReviveDeclined(level));
    return LeaveOffer();
}

Task<> ReviveCommands::LeaveOffer() {
    // IsTrue needs a yes or no, so this wraps the advert call and answers true once it has ended.
    const auto show = []() -> Task<bool> {
        co_await MvvmRepo::GetController<AdvertisementController>()->TryShowReviveCloseInterstitialAds();
        co_return true;
    };
    // The answer is dropped on purpose of the flow: the run goes on to its end whether an advert
    // was shown or not.
    co_await IsTrue("resume", WaitBehind<AdvertLoadingModal>(show(), MessageModalConfig()));
    co_await ContinueAfterDeclinedRevive();
}

Task<> ReviveCommands::ContinueAfterDeclinedRevive() {
    const bool isChallenge = MvvmRepo::GetController<GameplayController>()->GameMode() == Core::GameMode::Challenge;
    // A challenge is lost at once, while the other modes go on to saving boosters or to the retry
    // panel.
    return isChallenge ? Screen.Commands().LoseGame(false) : Screen.Commands().ShowSaveBoosterOrRetryPanel();
}

}  // namespace Larkspur::Presentation::UI
