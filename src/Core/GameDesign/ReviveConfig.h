#pragma once
// How a lost run can go on.
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

DEFINE_ENUM(RevivePanelType, Ads = 0, Coin = 1, None = 2)

/// What follows where there is no offer, or none any more.
DEFINE_ENUM(FallbackAction, Lose = 0, SaveBoosterOrRetry = 1)

DEFINE_ENUM(GameMode, Campaign = 0, Challenge = 1)

/// One offer of a run; the first has the number 1.
struct ReviveStageConfig {
    int ReviveNumber = 0;
    RevivePanelType PanelType = RevivePanelType::Ads;
    int CoinCost = 0;
    FallbackAction Fallback = FallbackAction::Lose;
    DESCRIBE(ReviveStageConfig, ReviveNumber, PanelType, CoinCost, Fallback)
};

struct ReviveConfig {
    std::vector<ReviveStageConfig> ChallengeStages{{1, RevivePanelType::Ads, 0, FallbackAction::Lose},
                                                   {2, RevivePanelType::Coin, 100, FallbackAction::Lose}};
    std::vector<ReviveStageConfig> CampaignStages{{1, RevivePanelType::Ads, 0, FallbackAction::SaveBoosterOrRetry},
                                                  {2, RevivePanelType::Coin, 25, FallbackAction::SaveBoosterOrRetry}};
    int ChallengeMaxRevives = 2;
    int CampaignMaxRevives = 2;
    DESCRIBE(ReviveConfig, ChallengeStages, CampaignStages, ChallengeMaxRevives, CampaignMaxRevives)

    const std::vector<ReviveStageConfig>& GetReviveStages(GameMode gameMode) const {
        return gameMode == GameMode::Challenge ? ChallengeStages : CampaignStages;
    }
    int GetMaxRevives(GameMode gameMode) const { return gameMode == GameMode::Challenge ? ChallengeMaxRevives : CampaignMaxRevives; }
};

}  // namespace Larkspur::Core
