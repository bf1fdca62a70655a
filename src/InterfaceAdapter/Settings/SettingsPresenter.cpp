/*
 * Builds the settings screen's model from the stored settings and from the language and sign-in
 * state that SettingsService holds.
 */
#include "InterfaceAdapter/Settings/SettingsPresenter.h"

#include "Application/Settings/SettingsService.h"

namespace Larkspur::InterfaceAdapter {

Engine::Task<SettingsViewModel> SettingsPresenter::Fetch() {
    const auto& service = Service<Application::SettingsService>();
    const auto settings = co_await Service<Application::SettingsService>().FetchAll();
    // The store keeps mute flags while the view shows enabled ones, so both are turned round. A
    // missing country becomes an empty string.
    SettingsViewModel model{
        .IsMusicEnabled = !settings->IsMusicMute,
        .IsSfxEnabled = !settings->IsSfxMute,
        .SelectedLanguage = {service.GetCurrentLanguageData()},
        .SelectedCountryISOCode = settings->Country.value_or(""),
        .IsAndroidLoginButtonVisible = !service.IsAuthenticated(),
    };
    // The selected language is not taken out of this list.
    for (const auto& language : service.GetAllLanguages()) model.AvailableLanguages.push_back({language});
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
