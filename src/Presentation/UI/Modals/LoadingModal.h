/*
 * Declares a loading dialog that the player can't close, and dresses its vehicle in the equipped
 * cosmetics whenever it is given a record.
 */
#pragma once
#include "Common/MVVMBase/Modal.h"
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

struct LoadingModalConfig : Common::ModalConfig {
    // Set in a constructor because the field belongs to the base record, whose default stays as it
    // is for other dialogs.
    LoadingModalConfig() { IsClosable = false; }  // by the player
};

/// Hides a change of the screen. Whoever shows it hides it.
class LoadingModal : public Common::Modal<LoadingModalConfig> {
public:
    using Config = LoadingModalConfig;

    Engine::Ref<UIVehicle> uiVehicle;
    DESCRIBE_DERIVED(LoadingModal, IModal, uiVehicle)

protected:
    // Nobody waits for the cosmetics, so the dialog may be seen before they have come.
    void UpdateModal(const Config&) override { Dress().Forget(); }

private:
    Engine::Task<> Dress() {
        const auto cosmetics = co_await GetController<InterfaceAdapter::CustomizeController>()->GetEquippedCosmetics();
        uiVehicle->SetAllCosmetics(cosmetics, true);
    }
};

}  // namespace Larkspur::Presentation::UI
