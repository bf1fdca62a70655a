/*
 * Declares the presenter that supplies SettingsViewModel; its one method gathers a fresh model at
 * each call.
 */
#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Settings/SettingsViewModel.h"

namespace Larkspur::InterfaceAdapter {

class SettingsPresenter : public AppPresenter<SettingsViewModel> {
public:
    Engine::Task<SettingsViewModel> Fetch() override;
};

}  // namespace Larkspur::InterfaceAdapter
