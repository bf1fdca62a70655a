#include "InterfaceAdapter/Settings/SettingsController.h"

#include "Application/Settings/SettingsService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::SettingsService;
using Shared::NotYet;

Task<> SettingsController::ToggleMusic(bool) { return NotYet(); }
Task<> SettingsController::ToggleSfx(bool) { return NotYet(); }
Task<> SettingsController::UpdateLanguage(LanguageDataView) { return NotYet(); }
Task<> SettingsController::UpdateCountry(std::string countryIsoCode) { return Service<SettingsService>().SetUserCountry(std::move(countryIsoCode)); }

Task<> SettingsController::LoginAndroid() { return NotYet(); }
Task<> SettingsController::LoginFacebook() { return Finished(); }

void SettingsController::ShowRateUs() { Service<SettingsService>().RateUs(); }
Task<> SettingsController::FacebookLike() { return NotYet(); }
Task<> SettingsController::FacebookLikeMaker() { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
