/*
 * Buys boosters and pays to keep those of a lost run. BuyBooster tries coins first and gems
 * second, then refreshes the views of the run whatever the answer was. The two saving methods
 * differ in how they pay and in what follows a refusal, but meet in GoOnToRetry on success.
 */
#include "Presentation/UI/Run/PurchaseCommands.h"

#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Shop/Purchasing.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::MvvmRepo;
using InterfaceAdapter::UserController;
using Shared::BoosterType;

Shared::RunType PurchaseCommands::RunType() const {
    return Screen.GetModel().Info.GameMode == Core::GameMode::Challenge ? Shared::RunType::Endless : Shared::RunType::Normal;
}

Task<bool> PurchaseCommands::BuyBooster(BoosterType boosterType) {
    const bool isGiven = co_await IsTrue("purchase booster by coin", TryBuyBooster(boosterType));
    co_await MvvmRepo::UpdateViews<InterfaceAdapter::GameplayViewModel>();  // the coins have changed, perhaps only by a pack
    co_return isGiven;
}

Task<bool> PurchaseCommands::TryBuyBooster(BoosterType boosterType) {
    auto& user = *MvvmRepo::GetController<UserController>();
    if (co_await user.TryPurchaseBoosterByCoin(boosterType, RunType())) co_return true;
    const auto gems = co_await user.CanPurchaseBoosterUsingGems(boosterType);
    // The order matters: the gems are taken only after the player has agreed, and at the very
    // price that was asked, since both steps use the same quote.
    co_return co_await AskForGemsInstead(gems) && co_await user.TryPurchaseBoosterByGem(boosterType, RunType(), gems.RequiredGems);
}

Task<> PurchaseCommands::SaveBoostersByGem() {
    const auto saving = MvvmRepo::GetController<UserController>()->TrySaveBoosterByGem(_boostersToSave, RunType());
    // A refused payment leads to the gem offer, and this panel is not hidden by it.
    if (co_await IsTrue("save booster by pay gem", saving)) co_await GoOnToRetry();
    else co_await OfferGems();
}

Task<> PurchaseCommands::SaveBoostersByFilm() {
    const auto saving = MvvmRepo::GetController<UserController>()->TrySaveBoosterByWatchAds(_boostersToSave, RunType());
    // Without a finished film nothing moves on, so the player can still choose another way.
    if (co_await IsTrue("save booster by watch ads", WaitBehind<AdvertLoadingModal>(saving, MessageModalConfig()))) co_await GoOnToRetry();
}

Task<> PurchaseCommands::GoOnToRetry() {
    // Awaited first, so that the retry panel comes up only after this one has gone.
    co_await Screen.savePowerUpPanel->Hide();
    co_await Screen.retryPanel->Show();
}

}  // namespace Larkspur::Presentation::UI
