#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Settings/SettingsViewModel.h"

namespace Larkspur::InterfaceAdapter {

class SettingsController : public AppController {
public:
    Engine::Task<> ToggleMusic(bool isEnabled);
    Engine::Task<> ToggleSfx(bool isEnabled);
    Engine::Task<> UpdateLanguage(LanguageDataView selectedLanguage);
    /// An ISO 3166 code of two capital letters.
    Engine::Task<> UpdateCountry(std::string countryIsoCode);

    /// Ends with the attempt, which may take some seconds.
    Engine::Task<> LoginAndroid();
    Engine::Task<> LoginFacebook();

    // Pages outside the game
    void ShowRateUs();
    Engine::Task<> FacebookLike();
    Engine::Task<> FacebookLikeMaker();
};

}  // namespace Larkspur::InterfaceAdapter
