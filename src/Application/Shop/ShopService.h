#pragma once
#include "Application/Abstraction/AppService.h"
#include "Application/Rewards/CosmeticGifts.h"
#include "Core/Infrastructures/Platform.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Event.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

class AdvertisementService;
class AnalyticsService;
class GameplayService;
class LiveOpsService;
class UserService;

enum class PurchaseOutcome {
    Refused,  // nothing was charged: it is owned already, or not ready
    Succeeded,
    NotEnoughGems,
    AdFailed,  // it could not be shown
    AdClosed,  // before its end
};

/// What came of a purchase.
struct PurchaseResult {
    PurchaseOutcome Outcome = PurchaseOutcome::Refused;
    std::map<CosmeticItem, int> Shards;  // which items got those that were in it
};

/// Sells products, for gems or for a film, and gives everything that they hold.
class ShopService : public AppService {
public:
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;
    Engine::Event<Core::ShopItems> onPurchaseSucceed;

    Engine::Task<PurchaseResult> Purchase(Core::ShopItems item);
    /// Throws std::logic_error when it is not sold.
    const Core::ShopProduct& GetProduct(Core::ShopItems item) const { return GameDesignConfig().ShopConfig.GetProduct(item); }
    Engine::Task<std::vector<Core::ShopProduct>> GetAvailableOffers();
    std::map<Shared::ExclusiveGarageVehicles, Core::ShopProduct> GetVehicleProducts() const;
    /// The vehicle that a product of the exclusive garage is; none for all others.
    static std::optional<Shared::ExclusiveGarageVehicles> GetVehicle(Core::ShopItems item);

    // The free box
    Engine::Task<bool> IsFreeBoxReady();
    /// Zero when it is ready.
    Engine::Task<Engine::TimeSpan> GetFreeBoxReadyTime();
    Engine::Task<> RestartFreeBoxTimer();

    /// All for one skin that is not owned yet. None, and nothing is given, when there is none of this rarity.
    Engine::Task<std::optional<Shared::SkinItems>> ClaimSkinShardAsync(Shared::Rarity rarity, int amount);

protected:
    void OnInitialize() override;

private:
    /// False for a thing that can be had only once and is had, and for a free box that is not ready.
    Engine::Task<bool> IsAvailable(const Core::ShopProduct& product);
    /// Gives everything that is in it. Within a claim.
    Engine::Task<std::map<CosmeticItem, int>> ProcessPurchase(const Core::ShopProduct& product);
    Engine::Task<std::map<CosmeticItem, int>> ClaimShards(Core::ShopBundleShardItem shards);

    AdvertisementService* _advertisementService = nullptr;
    AnalyticsService* _analyticsService = nullptr;
    LiveOpsService* _liveOpsService = nullptr;
    UserService* _userService = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
    Core::ITimeProvider* _timeProvider = nullptr;
};

}  // namespace Larkspur::Application
