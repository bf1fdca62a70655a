#pragma once
#include "InterfaceAdapter/Rewards/ViewLiveOps.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct LuckyBrambleModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLuckyBrambleReward> Rewards;  // a segment each
    std::function<void(Core::LuckyBrambleAwardResult)> OnRewardChosen;
    std::function<Engine::Task<std::string>()> OnTimer;  // until the next spin, as it reads
    std::function<Engine::Task<bool>()> IsLuckyBrambleAvailable;

    // ---- what the player owns
    std::function<Engine::Task<int>()> CoinAmount, GemAmount;
    std::function<Engine::Task<int>(Shared::SkinItems)> SkinShardAmount;
    std::function<Engine::Task<int>(Shared::TrailItems)> TrailShardAmount;
    std::function<Engine::Task<int>(Shared::WheelItems)> WheelShardAmount;
    std::function<Engine::Task<int>(Shared::TopperItems)> TopperShardAmount;
};

/// The prize wheel.
struct LuckyBrambleModal : StandInModal<LuckyBrambleModalConfig> {
    DESCRIBE_DERIVED(LuckyBrambleModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
