#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

/// There is a newer game.
struct AppUpdateModal : BaseModal<MessageModalConfig> {
    DESCRIBE_DERIVED(AppUpdateModal, BaseModal)
};

/// There is a newer game; the player may go on with this one.
class SoftUpdateModal : public TwoButtonModal<TwoButtonWithAppVersionModalConfig> {
public:
    Engine::Ref<Engine::Text> appVersionText;
    DESCRIBE_DERIVED(SoftUpdateModal, TwoButtonModal, appVersionText)

protected:
    void UpdateModal(const TwoButtonWithAppVersionModalConfig& config) override {
        TwoButtonModal::UpdateModal(config);
        appVersionText->SetText(config.AppVersion);
    }
};

/// This game is too old to go on with. It stays after the tap: the player may come back from the store without the new one.
class ForceUpdateModal : public BaseModal<OneButtonWithAppVersionModalConfig> {
public:
    Engine::Ref<Engine::Text> appVersionText;
    Engine::Ref<Engine::Button> updateButton;
    DESCRIBE_DERIVED(ForceUpdateModal, BaseModal, appVersionText, updateButton)

protected:
    void OnInitialize() override {
        BaseModal::OnInitialize();
        updateButton->onClick.Subscribe(*this, [this] {
            if (const auto update = Config().OnConfirm) update();
        });
    }
    void UpdateModal(const OneButtonWithAppVersionModalConfig& config) override {
        BaseModal::UpdateModal(config);
        appVersionText->SetText(config.AppVersion);
    }
};

}  // namespace Larkspur::Presentation::UI
