/*
 * Runs a purchase up to its result, with the dialogs that lead on when gems or coins are short.
 * Buy hands the item to the ShopController and reacts to the outcome. If gems are missing it goes
 * to OfferGems, which offers a gem pack through OfferPack and so calls Buy again for that pack.
 * AskForGemsInstead serves costs in coins: it asks for a conversion, or passes to OfferCoins when
 * the gems do not suffice either.
 */
#include "Presentation/UI/Shop/Purchasing.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "InterfaceAdapter/Shop/ShopController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/WatchFilm.h"
#include "Presentation/UI/Shop/GemConversionModal.h"
#include "Presentation/UI/Shop/LoadingPurchaseModal.h"
#include "Presentation/UI/Shop/NotEnoughResourceModal.h"
#include "Presentation/UI/Shop/ProductContents.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Application::PurchaseOutcome;
using Common::MvvmRepo;
using Core::ProductCategory;
using Core::ShopItems;

namespace {

/// "5 gems": what stands on the picture.
std::string WordsFor(const Core::ShopProduct& product) {
    // Gem and coin packs are named by their amounts, everything else by its styled title.
    if (product.Category != ProductCategory::Gems && product.Category != ProductCategory::Coins) return Style<ShopStyle>().GetProductStyle(product.Item).Title.Text();
    return AmountInWords(product.CurrencyBundle);
}

Common::ModalOpening Thank(const Core::ShopProduct& product, std::map<Application::CosmeticItem, int> shards) {
    ResourcePurchasedModalConfig thanks;
    thanks.Message = WordsFor(product);
    thanks.ShopItem = product.Item;
    thanks.Shards = std::move(shards);
    return MvvmRepo::GetModal<ResourcePurchasedModal>()->InternalShow(std::move(thanks));
}

Task<bool> OfferPack(ShopItems pack, const char* title, PurchaseReporter report = {}) {
    const auto& product = MvvmRepo::GameDesignConfig().ShopConfig.GetProduct(pack);
    // Shared with the callback that moves into the dialog's config, so the flag stays valid
    // however long the callback is kept.
    const auto isWanted = std::make_shared<bool>(false);
    ItemPurchaseModalConfig config;
    config.Title = Texts::Get()(title);
    config.Message = Texts::Get()("get_a_pack");
    config.Item = pack;
    config.Price = std::to_string(product.GemPrice);
    config.Description = WordsFor(product);
    config.OnConfirm = [isWanted] { *isWanted = true; };
    co_await MvvmRepo::GetModal<NotEnoughResourceModal>()->InternalShow(std::move(config));
    // Buy starts only after the dialog was confirmed. A refusal ends here with false and reports
    // nothing.
    co_return *isWanted && (co_await Buy(pack, std::move(report))).Outcome == PurchaseOutcome::Succeeded;
}

/// To those who can pay for them; all others get the gems at once.
Task<> OfferCoins() {
    constexpr auto pack = ShopItems::CoinPack1;
    // Thanks are given here because Buy stays silent for coin packs without shards.
    if (!co_await MvvmRepo::GetController<InterfaceAdapter::ShopController>()->CanPay(pack)) co_await OfferGems();
    else if (co_await OfferPack(pack, "not_enough_coins")) co_await Thank(MvvmRepo::GameDesignConfig().ShopConfig.GetProduct(pack), {});
}

}  // namespace

Task<Application::PurchaseResult> Buy(ShopItems item, PurchaseReporter report) {
    // Comes before the purchase, so attempts that fail are reported too.
    if (report) report(item);
    const auto result = co_await WaitBehind<LoadingPurchaseModal>(MvvmRepo::GetController<InterfaceAdapter::ShopController>()->Purchase(item), LoadingPurchaseModalConfig());
    switch (result.Outcome) {
        case PurchaseOutcome::Succeeded: {
            Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::GenericPurchase);
            const auto& product = MvvmRepo::GameDesignConfig().ShopConfig.GetProduct(item);
            const bool isSeenElsewhere = product.Category != ProductCategory::Gems && product.Category != ProductCategory::NonConsumable;
            // Not awaited, so Buy returns without waiting for the thanks to end. A gem pack is
            // thanked for even without shards, a coin pack only with them.
            if (!isSeenElsewhere || !result.Shards.empty()) Thank(product, result.Shards);
            break;
        }
        // The wanted item is not tried again afterwards: the result stays NotEnoughGems even if
        // the player now has the gems. The reporter can be moved, as it was already called for
        // this item.
        case PurchaseOutcome::NotEnoughGems: co_await OfferGems(std::move(report)); break;
        case PurchaseOutcome::AdFailed: TellThatNoFilmCame(); break;
        case PurchaseOutcome::AdClosed:
        case PurchaseOutcome::Refused: break;
    }
    co_return result;
}

Task<> OfferGems(PurchaseReporter report) { co_await OfferPack(ShopItems::NewGemPack1, "not_enough_gems", std::move(report)); }

Task<bool> AskForGemsInstead(Application::GemsForCoins gems) {
    if (!gems.HasEnoughGems) {
        co_await OfferCoins();
        co_return false;
    }
    const auto isConfirmed = std::make_shared<bool>(false);
    GemConversionConfig config;
    config.RequiredGems = std::to_string(gems.RequiredGems);
    config.Coins = gems.CoinShortfall;
    config.Description = Texts::Get()("coins_needed", gems.CoinShortfall);
    config.OnConfirm = [isConfirmed] { *isConfirmed = true; };
    co_await MvvmRepo::GetModal<GemConversionModal>()->InternalShow(std::move(config));
    // True means only that the player agreed; no gems are taken in this function.
    co_return *isConfirmed;
}

}  // namespace Larkspur::Presentation::UI
