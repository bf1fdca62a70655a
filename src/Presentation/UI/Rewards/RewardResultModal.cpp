#include "Presentation/UI/Rewards/RewardResultModal.h"

#include "Common/GameAudio/AudioPlayer.h"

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

}  // namespace

void RewardResultModal::OnInitialize() {
    niceButton->onClick.Subscribe(*this, [this] { Close(); });
}

void RewardResultModal::OnShow() {
    Common::AudioPlayer::Instance().PlayHeroSoundEffect(Common::HeroSoundType::MasterBrambleCrossLineYes);
    uiLootBoxItem->StartAnimation();
}

void RewardResultModal::UpdateModal(const RewardResultModalConfig& resultModalConfig) {
    const auto rarity = GetRarity(resultModalConfig.RewardType);
    const int owned = std::stoi(resultModalConfig.OwnedAmount);
    WonReward reward{.Picture = resultModalConfig.RewardSprite,
                     .Rarity = rarity,
                     .IsCoins = resultModalConfig.RewardType == RewardType::Coin,
                     .Name = Texts::Get()(resultModalConfig.ItemId.empty() ? "Reward_" + EnumName(resultModalConfig.RewardType) : resultModalConfig.ItemId),
                     .Gathered = std::stoi(resultModalConfig.GatheredAmount)};
    if (rarity == Rarity::None) {
        reward.Balance = owned;
    } else {
        reward.OwnedShards = owned;
        reward.MaxShards = GameDesignConfig().CosmeticConfig.RequiredShards;
    }
    uiLootBoxItem->UpdateUI(std::move(reward));
}

}  // namespace Larkspur::Presentation::UI
