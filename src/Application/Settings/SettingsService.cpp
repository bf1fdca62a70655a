#include "Application/Settings/SettingsService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void SettingsService::OnInitialize() {}

Task<std::shared_ptr<const Core::UserSettings>> SettingsService::FetchAll() { co_return std::make_shared<const Core::UserSettings>(); }
Task<> SettingsService::SetSfx(bool) { return NotYet(); }
Task<> SettingsService::SetMusic(bool) { return NotYet(); }
std::vector<Core::Language> SettingsService::GetAllLanguages() const { return NotYet(); }
Core::Language SettingsService::GetCurrentLanguageData() const { return NotYet(); }
Task<> SettingsService::SetCurrentLanguage(std::string) { return NotYet(); }
Task<> SettingsService::SetUserCountry(std::string) { return NotYet(); }
bool SettingsService::IsAuthenticated() const { return NotYet(); }
void SettingsService::SocialSignIn() { NotYet(); }
void SettingsService::RateUs() { NotYet(); }

}  // namespace Larkspur::Application
