#pragma once
#include "Core/Entities/NotificationMetadata.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"

namespace Larkspur::InterfaceAdapter {

class LayoutPresenter : public AppPresenter<LayoutViewModel> {
public:
    Engine::Event<Core::NotificationMetadata> onReminder;  // one to show as soon as it can be read
    /// What it says by then; nothing when it no longer holds.
    Engine::Task<std::string> GetReminderText(std::string key);

    Engine::Task<LayoutViewModel> Fetch() override;

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
