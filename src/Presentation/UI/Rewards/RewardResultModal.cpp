/*
 * Shows a single reward that was won. ResultOf turns a reward and the amount owned before into a
 * config, UpdateModal makes a WonReward of that, and OnShow lets the item count up from the old
 * amount to the new one. The rarity behind the reward type decides whether that amount is a
 * balance or a number of shards.
 */
#include "Presentation/UI/Rewards/RewardResultModal.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Styles/RewardLook.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::RewardType;
using Shared::Rarity;

namespace {

/// None for what does not come in shards.
Rarity GetRarity(RewardType rewardType) {
    switch (rewardType) {
        case RewardType::EpicShard: return Rarity::Epic;
        case RewardType::RareShard: return Rarity::Rare;
        case RewardType::CommonShard: return Rarity::Common;
        default: return Rarity::None;
    }
}

// A currency is matched to the reward type of the same name, so each currency that comes here
// needs a namesake; value() throws without one. Anything else must be a shard reward, or std::get
// throws. Its rarity comes from the catalogue, and all but epic and rare count as common.
RewardType TypeOf(const Core::Reward& reward) {
    if (const auto* currency = std::get_if<Core::CurrencyReward>(&reward)) return EnumFromName<RewardType>(EnumName(currency->Currency)).value();
    const auto& catalogue = Common::MvvmRepo::GameDesignConfig().CosmeticConfig;
    const auto rarity = std::visit([&](auto item) { return catalogue.GetRarity(item); }, std::get<Core::ShardReward>(reward).Item);
    return rarity == Rarity::Epic ? RewardType::EpicShard : rarity == Rarity::Rare ? RewardType::RareShard : RewardType::CommonShard;
}

}  // namespace

RewardResultModalConfig ResultOf(const Core::Reward& reward, int ownedBefore) {
    auto look = LookOf(reward);
    return {{}, look.Amount, ownedBefore, std::move(look.Picture), TypeOf(reward), std::move(look.Name)};
}

void RewardResultModal::OnInitialize() {
    niceButton->onClick.Subscribe(*this, [this] { Close(); });
}

void RewardResultModal::OnShow() {
    Common::AudioPlayer::Instance().PlayHeroSoundEffect(Common::HeroSoundType::MasterBrambleCrossLineYes);
    uiLootBoxItem->StartAnimation();
}

void RewardResultModal::UpdateModal(const RewardResultModalConfig& resultModalConfig) {
    const auto rarity = GetRarity(resultModalConfig.RewardType);
    const int owned = resultModalConfig.OwnedAmount;
    WonReward reward{.Picture = resultModalConfig.RewardSprite,
                     .Rarity = rarity,
                     .IsCoins = resultModalConfig.RewardType == RewardType::Coin,
                     .Name = resultModalConfig.Name.empty() ? Texts::Get()("Reward_" + EnumName(resultModalConfig.RewardType)) : resultModalConfig.Name,
                     .Gathered = resultModalConfig.GatheredAmount};
    // The choice also decides how the item counts: 100 coins and 50 won run from 100 to 150, while
    // 3 rare shards and 2 won run from 3 to 5 of the required number. With a balance set, a reward
    // never passes for a new item.
    if (rarity == Rarity::None) {
        reward.Balance = owned;
    } else {
        reward.OwnedShards = owned;
        reward.MaxShards = GameDesignConfig().CosmeticConfig.RequiredShards;
    }
    uiLootBoxItem->UpdateUI(std::move(reward));
}

}  // namespace Larkspur::Presentation::UI
