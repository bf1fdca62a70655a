/*
 * Carries out the choices made on the settings screen: SettingsService stores them, then the views
 * that show them are rebuilt. The sound switches also tell the audio player, and two calls open
 * web pages whose addresses come from the common settings.
 */
#include "InterfaceAdapter/Settings/SettingsController.h"

#include "Application/Settings/SettingsService.h"
#include "Common/GameAudio/AudioPlayer.h"
#include "Common/Utilities/Settings.h"
#include "Engine/Network/OpenLink.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::SettingsService;

Task<> SettingsController::ToggleMusic(bool isEnabled) {
    // The choice is stored before the player and the views hear of it. The screen speaks of
    // enabled and the audio player of muted, hence the negation: true here unmutes.
    co_await Service<SettingsService>().SetMusic(isEnabled);
    Common::AudioPlayer::Instance().SetMusicMuted(!isEnabled);
    co_await UpdateViews<SettingsViewModel, HomeViewModel>();
}
Task<> SettingsController::ToggleSfx(bool isEnabled) {
    co_await Service<SettingsService>().SetSfx(isEnabled);
    Common::AudioPlayer::Instance().SetSfxMuted(!isEnabled);
    co_await UpdateViews<SettingsViewModel, HomeViewModel>();
}
Task<> SettingsController::UpdateLanguage(LanguageDataView selectedLanguage) {
    // Just the language's code reaches the service. The layout is rebuilt along with the settings
    // view, after the new language is set.
    co_await Service<SettingsService>().SetCurrentLanguage(selectedLanguage.LanguageData.Code);
    co_await UpdateViews<SettingsViewModel, LayoutViewModel>();
}
// Refreshes no view: the task is the service's own.
Task<> SettingsController::UpdateCountry(std::string countryIsoCode) { return Service<SettingsService>().SetUserCountry(std::move(countryIsoCode)); }

Task<> SettingsController::LoginAndroid() {
    co_await Service<SettingsService>().SocialSignIn();
    // Runs whatever came of the sign-in, since the view asks afresh whether the player is
    // authenticated.
    co_await UpdateViews<SettingsViewModel>();
}
Task<> SettingsController::LoginFacebook() { return Finished(); }

void SettingsController::ShowRateUs() { Service<SettingsService>().RateUs(); }
Task<> SettingsController::FacebookLike() { co_await OpenLink(Common::Settings::Get().gamePageAddress); }
Task<> SettingsController::FacebookLikeMaker() { co_await OpenLink(Common::Settings::Get().makerPageAddress); }

}  // namespace Larkspur::InterfaceAdapter
