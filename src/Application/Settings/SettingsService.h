#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Platform.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

/// What the player has set, and the ways out of the game that the settings screen offers.
class SettingsService : public AppService {
public:
    /// The save's own settings, not a copy.
    Engine::Task<std::shared_ptr<const Core::UserSettings>> FetchAll();
    /// Both only store it; whoever calls also tells the audio player.
    Engine::Task<> SetSfx(bool on);
    Engine::Task<> SetMusic(bool on);

    std::vector<Core::Language> GetAllLanguages() const;
    Core::Language GetCurrentLanguageData() const;
    /// Changes to the save's language: at the start, and when another save has taken its place.
    Engine::Task<> InitializeLocalization();
    Engine::Task<> SetCurrentLanguage(std::string languageCode);
    /// An ISO 3166 code of two capital letters.
    Engine::Task<> SetUserCountry(std::string countryIsoCode);

    /// To the platform's game services.
    bool IsAuthenticated() const;
    Engine::Task<> SocialSignIn();
    /// Opens the game's page in the store.
    void RateUs();

protected:
    void OnInitialize() override;

private:
    /// Asks, once a start, where the player is, until that is known.
    Engine::Task<> InitializeUserCountry();

    Persistence::UserRepository* _userRepository = nullptr;
    Core::ILocalization* _localization = nullptr;
};

}  // namespace Larkspur::Application
