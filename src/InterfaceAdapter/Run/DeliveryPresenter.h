/*
 * Declares the presenter of the delivery result: Fetch builds the whole model, and separate
 * getters look up the player's present holdings and a skin's icon on request.
 */
#pragma once
#include "Core/GameDesign/RewardConfigs.h"
#include "Engine/Assets/Sprite.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Run/DeliveryViewModel.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::InterfaceAdapter {

class DeliveryPresenter : public AppPresenter<DeliveryViewModel> {
public:
    Engine::Task<DeliveryViewModel> Fetch() override;

    // What the player has already of a prize
    Engine::Task<int> GetUserCoinAmountAsync();
    Engine::Task<int> GetUserSkinShardAmountAsync(Shared::SkinItems skin);
    Engine::Task<int> GetUserBoosterAmountAsync(Shared::BoosterType boosterType);
    Engine::Asset<Engine::Sprite> GetSkinIcon(Shared::Rarity rarity, Shared::SkinItems awardedSkin);

private:
    // Fetch awaits this before it fills the model. The list is taken by value so that it can be
    // moved on into the draw.
    Engine::Task<SlotMachineRewardsView> MapSlotMachine(std::vector<Core::SlotItemConfig> slotMachineItems, int nextLevel);
};

}  // namespace Larkspur::InterfaceAdapter
