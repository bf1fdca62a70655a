#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Event.h"

namespace Larkspur::Application {

/// What came of a purchase.
enum class PurchaseResult {
    Refused,  // nothing was charged: it is owned already, or not ready
    Succeeded,
    NotEnoughGems,
    AdFailed,  // it could not be shown
    AdClosed,  // before its end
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

    // The free box
    Engine::Task<bool> IsFreeBoxReady();
    /// Zero when it is ready.
    Engine::Task<Engine::TimeSpan> GetFreeBoxReadyTime();
    Engine::Task<> RestartFreeBoxTimer();

    /// All for one skin that is not owned yet. None when there is none of this rarity.
    Engine::Task<std::optional<Shared::SkinItems>> ClaimSkinShardAsync(Shared::Rarity rarity, int amount);

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
