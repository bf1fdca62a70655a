/*
 * Translates a reward into a picture, a name and an amount. LookOf tries the alternatives of the
 * variant one after another and returns at the first match; pictures come from the style tables,
 * the cosmetic design table or a path built from a number.
 */
#include "Presentation/UI/Styles/RewardLook.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Core;

RewardLook LookOf(const Reward& reward) {
    const auto& texts = Engine::Texts::Get();
    if (const auto* currency = std::get_if<CurrencyReward>(&reward)) {
        return {Style<CurrencyStyle>().GetIcon(currency->Currency), texts("Reward_" + Engine::EnumName(currency->Currency)), currency->Amount};
    }
    if (const auto* booster = std::get_if<BoosterReward>(&reward)) {
        return {Style<BoosterStyle>().Get(booster->Booster).Icon, texts("Reward_" + Engine::EnumName(booster->Booster)), booster->Amount};
    }
    // No amount is passed here, so Amount keeps its default of 1, as it does for boxes, vehicles
    // and depots.
    if (const auto* cosmetic = std::get_if<CosmeticItem>(&reward)) {
        return std::visit([&](auto item) { return RewardLook{Common::MvvmRepo::GameDesignConfig().CosmeticConfig.GetIcon(item), texts(CosmeticId(item))}; }, *cosmetic);
    }
    if (const auto* shards = std::get_if<ShardReward>(&reward)) {
        // Shards borrow picture and name from their item through a recursive call. 15 shards look
        // like the item itself, but with 15 as the amount.
        auto look = LookOf(shards->Item);
        look.Amount = shards->Amount;
        return look;
    }
    if (const auto* box = std::get_if<LootBoxType>(&reward)) return {Style<LootBoxStyle>().GetStyle(*box).CloseIcon, texts("a_box")};
    if (const auto* vehicle = std::get_if<Shared::ExclusiveGarageVehicles>(&reward)) {
        const auto& style = Style<ExclusiveVehicleStyle>();
        return {style.GetIcon(*vehicle), style.GetName(*vehicle).Text()};
    }
    // Index 0 gives stage 1, and with it the sprite depots/depot-1 and the text depot_1. An
    // alternative without a branch above would make std::get throw std::bad_variant_access.
    const int stage = std::get<DepotReward>(reward).Index + 1;  // the first one stands there from the beginning
    return {Engine::Asset<Engine::Sprite>(Engine::Format("depots/depot-{0}", stage)), texts(Engine::Format("depot_{0}", stage))};
}

}  // namespace Larkspur::Presentation::UI
