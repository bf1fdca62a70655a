// Boosters that are bought, or kept after a lost run. They are in no save: price and boosters change in one stretch.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Persistence::UserRepository;
using Shared::BoosterType;
using Shared::RunType;

namespace {

// Every run type other than Endless is reported as the campaign.
GameDomains DomainOf(RunType runType) { return runType == RunType::Endless ? GameDomains::EndlessGame : GameDomains::CampaignGame; }

}  // namespace

// Gives one piece per entry, so a booster that is listed twice is given twice. Payment is the
// caller's task and has to be settled before.
void UserService::GiveBoosters(const std::vector<BoosterType>& boosters, RunType runType) {
    for (const auto booster : boosters) {
        Services().Get<GameplayService>()->IncreaseBooster(booster, 1);
        RecordBoosterGrantAnalytics(booster, 1, DomainOf(runType), GameResourceDomain::PurchaseBooster);
    }
}

Task<bool> UserService::TryPurchaseBoosterByCoin(BoosterType boosterType, RunType runType) {
    const int price = GameDesignConfig().BoosterConfig.GetCoinPrice(boosterType);
    const auto user = co_await _userRepository->Load();
    {
        // The block keeps payment and booster together in one claim and ends it before the reports
        // below are sent.
        const UserRepository::Claim claim(*_userRepository);
        const bool isPaid = co_await TryDecreaseResource(UserSoftCurrencies::Coin, static_cast<std::uint32_t>(price), DomainOf(runType),
                                                         GameResourceDomain::PurchaseBooster);
        // Without enough coins the method leaves here, before a booster is given or a purchase is
        // reported.
        if (!isPaid) co_return false;
        GiveBoosters({boosterType}, runType);
    }
    _analyticsService->NewDesignEvent(static_cast<float>(user->Progress.GameLevel), AnalyticsConstants::BoosterPurchase::Coin(boosterType));
    // These two reports carry a fixed item type and id for purchases. They come on top of those
    // that the wallet and GiveBoosters send under the domain of the run.
    const auto report = [&](AnalyticsResourceFlowType flowType, const std::string& currency, int amount) {
        _analyticsService->NewResourceEvent(flowType, currency, static_cast<float>(amount), "game", "booster_purchase");
    };
    report(AnalyticsResourceFlowType::Source, AnalyticsConstants::BoosterPurchase::GetBoosterResourceCurrency(boosterType), 1);
    report(AnalyticsResourceFlowType::Sink, AnalyticsConstants::GetResourceCurrency(UserSoftCurrencies::Coin), price);
    co_return true;
}

// Works out the offer from the coin price and the present balance, and changes nothing.
// TryPurchaseBoosterByGem takes the gem amount from its caller.
Task<GemsForCoins> UserService::CanPurchaseBoosterUsingGems(BoosterType boosterType) {
    const auto user = co_await _userRepository->Load();
    co_return GemsForCoins::For(GameDesignConfig().BoosterConfig.GetCoinPrice(boosterType), user->Resources);
}

Task<bool> UserService::TryPurchaseBoosterByGem(BoosterType boosterType, RunType runType, int gemAmount) {
    const int price = GameDesignConfig().BoosterConfig.GetCoinPrice(boosterType);
    const auto user = co_await _userRepository->Load();
    const UserRepository::Claim claim(*_userRepository);
    const auto pay = [&](UserSoftCurrencies currency, int amount) {
        return TryDecreaseResource(currency, static_cast<std::uint32_t>(amount), DomainOf(runType), GameResourceDomain::PurchaseBooster);
    };
    // Gems are taken first, since this is the payment that can fail. A refusal then leaves the
    // coins untouched.
    if (!co_await pay(UserSoftCurrencies::Gem, gemAmount)) co_return false;
    // Takes the coins that are there, up to the price. With a price of 300 and 120 coins, 120 are
    // taken and the gems cover 180; with 500 coins, 300 are taken. The smaller of the two is
    // within the balance, so the answer is not looked at.
    co_await pay(UserSoftCurrencies::Coin, std::min(user->Resources.Coins, price));  // the gems stand for the rest
    GiveBoosters({boosterType}, runType);
    co_return true;
}

Task<bool> UserService::TrySaveBoosterByGem(std::vector<BoosterType> boosters, RunType runType) {
    if (boosters.empty()) co_return true;  // nothing to pay for
    // The data itself is not needed here. Loading it first means that the claim opens on a loaded
    // save, as in the other purchases.
    co_await _userRepository->Load();
    const UserRepository::Claim claim(*_userRepository);
    // One gem pays for the whole list, whether it holds one booster or three.
    if (!co_await TryDecreaseResource(UserSoftCurrencies::Gem, 1, DomainOf(runType), GameResourceDomain::PurchaseBooster)) co_return false;
    GiveBoosters(boosters, runType);
    co_return true;
}

Task<bool> UserService::TrySaveBoostersByWatchAds(std::vector<BoosterType> boosters, RunType runType) {
    const auto result = co_await Services().Get<AdvertisementService>()->ShowRewarded(RewardedAdsRequest(AdvertiseZones::GAME_OVER));
    // Any other outcome of the ad, whatever its reason, gives nothing. There is no claim in this
    // method because the price is not taken from the save.
    if (result.Status != AdsStatus::RewardReceived) co_return false;
    GiveBoosters(boosters, runType);
    co_return true;
}

}  // namespace Larkspur::Application
