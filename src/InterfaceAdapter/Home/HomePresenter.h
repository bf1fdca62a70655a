#pragma once
#include <functional>
#include <optional>

#include "Core/Entities/LiveOps.h"
#include "Core/Infrastructures/Advertisement.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"

namespace Larkspur::InterfaceAdapter {

/// Tells the home screen what the player has got, and answers what it and the prize wheel ask.
class HomePresenter : public AppPresenter<HomeViewModel> {
public:
    Engine::Event<const LootBoxViewModel&> onLootBoxGiven;  // some frames after it was given
    Engine::Event<const ViewProduct&> onPurchaseSucceed;
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;
    Engine::Event<std::optional<Core::BannerSize>> onBannerShown;
    /// Where the prize wheel is to stop. Whoever shows the wheel sets it.
    std::function<void(const Core::LuckyBrambleAwardResult&)> OnLuckyBrambleAwardChosen;

    Engine::Task<HomeViewModel> Fetch() override;
    /// The card of the part in focus has been opened.
    void ForgetFocusedFeature();

    // The prize wheel
    Engine::Task<bool> IsLuckyBrambleAvailable();
    /// "1H 44M 30S"
    Engine::Task<std::string> GetLuckyBrambleTimeToFinish();

    // The ladder
    Engine::Task<ViewLadder> GetLadder();
    Engine::Task<Engine::TimeSpan> GetLadderTimeToFinish();

    /// A box that waits, with what the player has now; none when there is no such box.
    Engine::Task<std::optional<ViewLootBox>> GetLootBox(std::string lootBoxId);

    // What the player has
    Engine::Task<int> GetUserGemAmount();
    Engine::Task<int> GetUserCoinAmount();
    Engine::Task<int> GetUserSkinShardAmount(Shared::SkinItems item);
    Engine::Task<int> GetUserTopperShardAmount(Shared::TopperItems item);
    Engine::Task<int> GetUserWheelShardAmount(Shared::WheelItems item);
    Engine::Task<int> GetUserTrailShardAmount(Shared::TrailItems item);

    /// None while no advertisement lies there.
    std::optional<Core::BannerSize> GetBannerSizeInPixels();

protected:
    void Initialize() override;

private:
    Engine::Task<ViewLiveOps> FetchLiveOps(int gameLevel);
    Engine::Task<> TellOfLootBox(Core::LootBox lootBox);
};

}  // namespace Larkspur::InterfaceAdapter
