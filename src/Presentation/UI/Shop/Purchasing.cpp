#include "Presentation/UI/Shop/Purchasing.h"

#include "InterfaceAdapter/Shop/ShopController.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Shop/GemConversionModal.h"
#include "Presentation/UI/Shop/LoadingPurchaseModal.h"
#include "Presentation/UI/Shop/NotEnoughResourceModal.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Application::PurchaseOutcome;
using Common::MvvmRepo;

Task<Application::PurchaseResult> Buy(Core::ShopItems item) {
    const auto result = co_await WaitBehind<LoadingPurchaseModal>(MvvmRepo::GetController<InterfaceAdapter::ShopController>()->Purchase(item), LoadingPurchaseModalConfig());
    if (result.Outcome == PurchaseOutcome::NotEnoughGems) OfferGems().Forget();
    if (result.Outcome == PurchaseOutcome::AdFailed) {
        const auto& texts = Texts::Get();
        MvvmRepo::GetModal<GenericErrorModal>()->InternalShow({{{}, texts("film_failed"), texts("film_failed_body")}, {{texts("ok"), {}, ButtonStyle::Ok}}});
    }
    co_return result;
}

Task<bool> AskForGemsInstead(Application::GemsForCoins gems) {
    if (!gems.HasEnoughGems) {
        co_await OfferGems();
        co_return false;
    }
    const auto isConfirmed = std::make_shared<bool>(false);
    GemConversionConfig config;
    config.RequiredGems = std::to_string(gems.RequiredGems);
    config.Description = Texts::Get()("coins_needed", gems.CoinShortfall);
    config.OnConfirm = [isConfirmed] { *isConfirmed = true; };
    co_await MvvmRepo::GetModal<GemConversionModal>()->InternalShow(std::move(config));
    co_return *isConfirmed;
}

Task<> OfferGems() {
    constexpr auto pack = Core::ShopItems::NewGemPack1;
    const auto& texts = Texts::Get();
    const auto name = Style<ShopStyle>().GetProductStyle(pack).Title.Text();
    bool isWanted = false;
    ItemPurchaseModalConfig config;
    config.Title = texts("not_enough_gems");
    config.Message = texts("not_enough_gems_body");
    config.Item = pack;
    config.Price = texts("free");
    config.Description = name;
    config.OnConfirm = [&isWanted] { isWanted = true; };
    co_await MvvmRepo::GetModal<NotEnoughResourceModal>()->InternalShow(std::move(config));
    if (!isWanted || (co_await Buy(pack)).Outcome != PurchaseOutcome::Succeeded) co_return;
    ResourcePurchasedModalConfig bought;
    bought.Title = name;
    bought.ShopItem = pack;
    MvvmRepo::GetModal<ResourcePurchasedModal>()->InternalShow(std::move(bought));
}

}  // namespace Larkspur::Presentation::UI
