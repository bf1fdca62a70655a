#pragma once
#include "Core/User/UserData.h"
#include "Persistence/LegacyDataRecovery/LegacyRecords.h"

namespace Larkspur::Persistence::LegacyDataMapper {

/// A new save with everything that the previous one can give: progress, money, purchases, cosmetics, claimed rewards, settings. The rest
/// is as a new player has it. The two counts were preferences of their own.
Core::UserData Map(const LegacyGamePlayerData& gamePlayerData, const LegacyUserItemsData& userItemsData,
                   const LegacyAnalyticsUserData& userAnalyticsData, int completedDeliveriesCount, int deliveredBoxesCount);

}  // namespace Larkspur::Persistence::LegacyDataMapper
