// The wallet, and the reports of every change.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

// Decides both which currencies reach the reports and which are counted in the statistics. Other
// currencies still change, are saved and raise the event.
bool IsReported(UserSoftCurrencies currency) { return currency == UserSoftCurrencies::Gem || currency == UserSoftCurrencies::Coin; }

/// Where the resource came from or went to.
std::string ItemId(GameResourceDomain resourceDomain, std::optional<LootBoxType> lootBoxType, std::optional<ShopItems> shopItem) {
    // A box type counts only together with the loot box domain, and a shop item only with the shop
    // domain. If the matching detail is absent, the domain itself becomes the id, so a shop change
    // without an item is filed under the shop.
    if (resourceDomain == GameResourceDomain::LootBox && lootBoxType) return AnalyticsConstants::GetResourceItemId(*lootBoxType);
    if (resourceDomain == GameResourceDomain::Shop && shopItem) return AnalyticsConstants::GetResourceItemId(*shopItem);
    return AnalyticsConstants::GetResourceItemId(resourceDomain);
}

/// A currency or a booster. A change that cannot be named has happened all the same: nobody may fail because of its report.
template <class TResource>
void Report(AnalyticsService& analytics, AnalyticsResourceFlowType flowType, TResource resource, std::uint32_t amount, GameDomains gameDomain,
            GameResourceDomain resourceDomain, std::optional<LootBoxType> lootBoxType, std::optional<ShopItems> shopItem) {
    // The names are looked up inside the try block, because the lookup is part of what may throw
    // out_of_range. The wallet has already saved by then, so an escaping exception would make a
    // finished change look failed to its caller.
    try {
        analytics.NewResourceEvent(flowType, AnalyticsConstants::GetResourceCurrency(resource), static_cast<float>(amount),
                                   AnalyticsConstants::GetResourceItemType(gameDomain), ItemId(resourceDomain, lootBoxType, shopItem));
    } catch (const std::out_of_range& error) {
        LogError("[UserService] A change of {0} cannot be reported: {1}", resource, error);
    }
}

/// What the catalogue lacks cannot be shown: the default is worn instead. True when that was so.
template <class TCosmetic, class TItem>
bool TakeOffUnknown(const std::vector<CosmeticSetConfig<TCosmetic>>& catalogue, TItem& worn, TItem defaultItem) {
    // An item counts as known as soon as one set of the catalogue contains it. An empty catalogue
    // therefore knows nothing, and the default is put on.
    const bool isKnown = std::ranges::any_of(catalogue, [&](const auto& set) {
        return std::ranges::find(set.Elements, worn, &TCosmetic::Item) != set.Elements.end();
    });
    // The item is a reference into the player's data, so it changes in memory only. Saving is left
    // to the caller, who learns from the result whether it is needed.
    if (!isKnown) worn = defaultItem;
    return !isKnown;
}

}  // namespace

void UserService::OnInitialize() {
    _userRepository = Repositories().Get<Persistence::UserRepository>();
    _userStatisticsRepository = Repositories().Get<Persistence::UserStatisticsRepository>();
    _endlessRepository = Repositories().Get<Persistence::EndlessRepository>();
    _analyticsService = Services().Get<AnalyticsService>();

    // Neither of the two tasks is waited for. They come after the repositories have been fetched,
    // since they run in this object and may need them at once.
    SetFirstOpenTime().Forget();
    TrySetStatisticsUsername().Forget();
    // Analytics gets a function instead of the numbers, so that it reads the statistics as they
    // are when it asks.
    _analyticsService->getUserStatistics() = [this] { return GetUserStatistics(); };
    _analyticsService->onPlaytimeUpdated().Subscribe(*this, [this](float seconds) { IncreasePlaytime(seconds).Forget(); });
}

Task<std::shared_ptr<UserData>> UserService::FetchUserData() {
    const auto user = co_await _userRepository->Load();
    auto& worn = user->Cosmetics;
    const auto& catalogue = GameDesignConfig().CosmeticConfig;
    bool isChanged = TakeOffUnknown(catalogue.Skins, worn.EquippedSkin, Shared::SkinItems::DefaultSkin);
    // The combined assignment runs the check for each slot even when an earlier one has changed
    // something. A short-circuiting "or" would leave later unknown items on.
    isChanged |= TakeOffUnknown(catalogue.Toppers, worn.EquippedTopper, Shared::TopperItems::DefaultTopper);
    isChanged |= TakeOffUnknown(catalogue.Trails, worn.EquippedTrail, Shared::TrailItems::DefaultTrail);
    isChanged |= TakeOffUnknown(catalogue.Wheels, worn.EquippedWheel, Shared::WheelItems::DefaultWheel);
    // One save covers the four slots, and there is none when everything worn is known.
    if (isChanged) co_await _userRepository->Save(user);
    co_return user;
}

Task<> UserService::IncreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount, GameDomains gameDomain, GameResourceDomain resourceDomain,
                                     std::optional<ShopItems> shopItem, std::optional<LootBoxType> lootBoxType) {
    // Zero is turned away before the load, so it causes no save, no event and no report.
    if (amount == 0) {
        LogWarning("{0} {1} by zero is redundant", "IncreaseResource", softCurrencyType);
        co_return;
    }
    const auto user = co_await _userRepository->Load();
    const auto balance = user->Resources.IncreaseResource(softCurrencyType, amount);
    co_await _userRepository->Save(user);
    // Raised after the save, so listeners hear of a balance that has already been handed to the
    // repository.
    onSoftCurrencyChange.Raise(softCurrencyType, balance);
    NewIncreaseResourceAnalytics(softCurrencyType, amount, gameDomain, resourceDomain, lootBoxType, shopItem);
    // The statistics live in a repository of their own and are not waited for. The caller may go
    // on before they are updated.
    IncreaseResourcesUserStatistics(softCurrencyType, amount, balance).Forget();
}

Task<bool> UserService::TryDecreaseResource(UserSoftCurrencies softCurrencyType, std::uint32_t amount, GameDomains gameDomain,
                                            GameResourceDomain resourceDomain, std::optional<ShopItems> shopItem) {
    const auto user = co_await _userRepository->Load();
    // A balance that is too small ends the method before the save, the event and the report, so
    // false means that nothing has happened.
    if (!user->Resources.TryDecreaseResource(softCurrencyType, amount)) co_return false;
    // The decrease answers only yes or no, so the new balance is read separately. It is taken
    // before the save is awaited and is thus the balance right after this change.
    const auto balance = user->Resources.GetResourceAmount(softCurrencyType);
    co_await _userRepository->Save(user);
    onSoftCurrencyChange.Raise(softCurrencyType, balance);
    if (IsReported(softCurrencyType)) {
        Report(*_analyticsService, AnalyticsResourceFlowType::Sink, softCurrencyType, amount, gameDomain, resourceDomain, {}, shopItem);
    }
    co_return true;
}

void UserService::NewIncreaseResourceAnalytics(UserSoftCurrencies softCurrencyType, std::uint32_t amount, GameDomains gameDomain,
                                               GameResourceDomain resourceDomain, std::optional<LootBoxType> lootBoxType,
                                               std::optional<ShopItems> shopItem) {
    // NotReported lets a caller give something without a report from here, for instance when it
    // reports the change in another way.
    if (!IsReported(softCurrencyType) || amount == 0 || gameDomain == NotReported) return;
    Report(*_analyticsService, AnalyticsResourceFlowType::Source, softCurrencyType, amount, gameDomain, resourceDomain, lootBoxType, shopItem);
}

void UserService::RecordBoosterGrantAnalytics(Shared::BoosterType boosterType, std::uint32_t amount, GameDomains gameDomain,
                                              GameResourceDomain resourceDomain, std::optional<ShopItems> shopItem) {
    // Boosters are not filtered by kind as currencies are; just an amount of zero or NotReported
    // keeps them out.
    if (amount == 0 || gameDomain == NotReported) return;
    Report(*_analyticsService, AnalyticsResourceFlowType::Source, boosterType, amount, gameDomain, resourceDomain, {}, shopItem);
}

Task<> UserService::IncreaseResourcesUserStatistics(UserSoftCurrencies softCurrencyType, std::uint32_t amount, std::uint32_t balance) {
    if (!IsReported(softCurrencyType)) co_return;
    const auto statistics = co_await _userStatisticsRepository->Load();
    const bool isGem = softCurrencyType == UserSoftCurrencies::Gem;
    auto& total = isGem ? statistics->TotalGemCount : statistics->TotalCoinCount;
    // The sum is formed in 64 bits and capped, because a lifetime total can outgrow an int. A
    // total of 2147483000 plus 1000 would be 2147484000 and is stored as 2147483647. The balance
    // below is not added up but replaced by the value from the wallet.
    total = static_cast<int>(std::min<std::int64_t>(std::int64_t{total} + amount, std::numeric_limits<int>::max()));
    (isGem ? statistics->BalancedGemCount : statistics->BalancedCoinCount) = static_cast<int>(balance);
    co_await _userStatisticsRepository->Save(statistics);
}

}  // namespace Larkspur::Application
