// What is given only once: depots, the VIP pass and exclusive vehicles.
#include "Application/Shop/UserService.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Engine;

namespace {

// Compares one entry after the other; an empty list holds nothing.
template <class T>
bool Holds(const std::vector<T>& list, T value) { return std::ranges::find(list, value) != list.end(); }

}  // namespace

Task<> UserService::GiveDepot(int depotIndex) {
    const auto user = co_await _userRepository->Load();
    // A reference into the player's data: a copy would take the new depot without the save ever
    // seeing it.
    auto& depots = user->Resources.Depots;
    // A repeated gift ends with a warning and without a save, so each index is added here once at
    // most.
    if (Holds(depots, depotIndex)) {
        LogWarning("The depot has already given to the user");
        co_return;
    }
    depots.push_back(depotIndex);
    co_await _userRepository->Save(user);
}

Task<> UserService::GiveVipPass() {
    const auto user = co_await _userRepository->Load();
    // The flag serves as the memory of the gift: once it is set, further calls leave the data
    // alone.
    if (user->Resources.VipPass) {
        LogWarning("VIP Pass has already given to the player");
        co_return;
    }
    user->Resources.VipPass = true;
    co_await _userRepository->Save(user);
}

Task<> UserService::AddExclusiveCosmetic(Shared::ExclusiveGarageVehicles exclusiveCosmetic) {
    const auto user = co_await _userRepository->Load();
    // Tested before the set is added, so a vehicle that is given again does not bring its set a
    // second time.
    if (Holds(user->Cosmetics.OwnedExclusiveVehicles, exclusiveCosmetic)) {
        LogWarning("Exclusive cosmetic {0} has already given to the player", exclusiveCosmetic);
        co_return;
    }
    user->Cosmetics.AddToOwnedExclusives(exclusiveCosmetic, GameDesignConfig().CosmeticConfig.GetExclusiveSet(exclusiveCosmetic));
    co_await _userRepository->Save(user);
}

Task<> UserService::EquipExclusiveCosmetic(Shared::ExclusiveGarageVehicles exclusiveCosmetic) {
    const auto user = co_await _userRepository->Load();
    // The test is the reverse of the one for giving: what is not owned cannot be put on, and what
    // is worn stays as it was.
    if (!Holds(user->Cosmetics.OwnedExclusiveVehicles, exclusiveCosmetic)) {
        LogWarning("Exclusive cosmetic {0} not given to player", exclusiveCosmetic);
        co_return;
    }
    // The vehicle stands for a whole set from the catalogue, and that set is what gets equipped.
    user->Cosmetics.EquipExclusiveCosmetics(GameDesignConfig().CosmeticConfig.GetExclusiveSet(exclusiveCosmetic));
    co_await _userRepository->Save(user);
}

}  // namespace Larkspur::Application
