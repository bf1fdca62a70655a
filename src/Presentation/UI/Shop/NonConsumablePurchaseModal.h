/*
 * Confirms a lasting purchase by showing the picture that belongs to its kind, on top of the
 * message that the base modal handles.
 */
#pragma once
#include "Engine/Basics/Enum.h"
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

DEFINE_ENUM(NonConsumableType, VipPass = 10, RemoveAdd = 20)

struct NonConsumablePurchaseConfig : MessageModalConfig {
    NonConsumableType Type = NonConsumableType::VipPass;
};

/// Says that something was bought that the player keeps for good.
class NonConsumablePurchaseModal : public BaseModal<NonConsumablePurchaseConfig> {
public:
    Engine::Ref<Engine::SceneObject> removeAddObject, vipPassObject;
    DESCRIBE_DERIVED(NonConsumablePurchaseModal, BaseModal, removeAddObject, vipPassObject)

protected:
    void UpdateModal(const NonConsumablePurchaseConfig& config) override {
        BaseModal::UpdateModal(config);
        // Both pictures are set on each update, so one left from an earlier purchase goes away.
        removeAddObject->SetActive(config.Type == NonConsumableType::RemoveAdd);
        vipPassObject->SetActive(config.Type == NonConsumableType::VipPass);
        // An enum can hold a number without a name, such as 15 after a cast. Both pictures are off
        // by then, and the exception tells which value it was.
        if (!Engine::IsDefined(config.Type)) throw std::out_of_range(Engine::Format("there is no kind {0} of things that are kept", config.Type));
    }
};

}  // namespace Larkspur::Presentation::UI
