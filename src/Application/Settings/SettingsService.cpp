/*
 * Reads and changes the player's settings in the save, and hands sign-in and rating on to the
 * platform. Each setter loads the user, changes one value and saves. At the start two tasks run on
 * their own: one applies the saved language, the other looks up the country if the save has none.
 */
#include "Application/Settings/SettingsService.h"

#include "Common/GeoLocation/GeoLocation.h"
#include "Core/Infrastructures/Analytics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

void SettingsService::OnInitialize() {
    _userRepository = Repositories().Get<Persistence::UserRepository>();
    _localization = Infrastructures().Get<ILocalization>();
    // Both tasks use the pointers set above, so those come first. Neither is awaited:
    // initialization can return before the language or country is settled.
    InitializeLocalization().Forget();
    InitializeUserCountry().Forget();
}

Task<> SettingsService::InitializeLocalization() { _localization->ChangeLanguage((co_await _userRepository->Load())->Settings.Language); }

Task<> SettingsService::InitializeUserCountry() {
    const auto user = co_await _userRepository->Load();
    if (user->TryGetUserCountry() || Common::Settings::Get().countryAddress.empty()) co_return;
    // Turns the callback into something that can be awaited. The lambda's copy of the completion
    // delivers the result to the task awaited below.
    Completion<std::string> answer;
    Common::GeoLocation::Instance().CheckGeoLocation(
        [answer](const std::string&, const std::string& countryCode) mutable { answer.SetResult(countryCode); });
    const auto country = co_await answer.GetTask();
    if (user->TryGetUserCountry()) co_return;  // the player was faster
    // Nothing is stored in this case, so the country stays open and a later start asks again.
    if (country.empty() || country == "Unknown") {
        LogWarning("Failed to detect user country or country is Unknown");
        co_return;
    }
    user->SetUserCountry(country);
    co_await _userRepository->Save(user);
    LogInformation("User country set to: {0}", country);
}

Task<std::shared_ptr<const UserSettings>> SettingsService::FetchAll() {
    const auto user = co_await _userRepository->Load();
    // The pointer leads to the settings but shares ownership of the whole user, which therefore
    // lives as long as the caller holds it.
    co_return std::shared_ptr<const UserSettings>(user, &user->Settings);
}

Task<> SettingsService::SetSfx(bool on) {
    const auto user = co_await _userRepository->Load();
    // The save keeps the opposite of the argument: on is stored as not muted.
    user->Settings.IsSfxMute = !on;
    co_await _userRepository->Save(user);
}

Task<> SettingsService::SetMusic(bool on) {
    const auto user = co_await _userRepository->Load();
    user->Settings.IsMusicMute = !on;
    co_await _userRepository->Save(user);
}

std::vector<Language> SettingsService::GetAllLanguages() const { return _localization->AllLanguages(); }
Language SettingsService::GetCurrentLanguageData() const { return _localization->CurrentLanguage(); }

// The code is taken by value because it is still needed after the awaits, when a caller's string
// could be gone.
Task<> SettingsService::SetCurrentLanguage(std::string languageCode) {
    const auto user = co_await _userRepository->Load();
    // Choosing the current language again sends no event and saves nothing.
    if (user->Settings.Language == languageCode) co_return;
    user->Settings.Language = languageCode;
    co_await _userRepository->Save(user);
    Infrastructures().Get<IAnalytics>()->LogEvent(
        EnumName(AnalyticsEventNames::LANGUAGE_CHANGE),
        {{"language_selection", languageCode}, {"device_language", Texts::DeviceLanguage()}});
    _localization->ChangeLanguage(languageCode);
}

// Replaces a country that is already set, unlike the lookup at the start, which gives way to it.
Task<> SettingsService::SetUserCountry(std::string countryIsoCode) {
    const auto user = co_await _userRepository->Load();
    user->SetUserCountry(countryIsoCode);
    co_await _userRepository->Save(user);
}

bool SettingsService::IsAuthenticated() const { return Infrastructures().Get<IAuthentication>()->IsInitialized(); }
Task<> SettingsService::SocialSignIn() { return Infrastructures().Get<IAuthentication>()->SignIn(); }
void SettingsService::RateUs() { Infrastructures().Get<IAppStoreInteraction>()->ShowRateUs(); }

}  // namespace Larkspur::Application
