/*
 * Holds the settings panel's widgets and declares how its three pages take turns: the main page,
 * the languages and the countries. The owner hands the view model to InitializeData and can bring
 * the main page back; OpenList serves both lists, since each brings its own page, scroll view and
 * chosen button. The sound switches belong to a SoundToggleHandler, and the panel asks it for
 * their state instead of keeping a copy.
 */
#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Interface/ScrollView.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"
#include "Presentation/UI/Settings/SelectionButtons.h"
#include "Presentation/UI/Settings/SoundToggleHandler.h"

namespace Larkspur::Presentation::UI {

/// All that can be set, on one page, and a page each with the languages and the countries.
class SettingsPanel : public Common::Panel {
public:
    struct FlagData {
        std::string Name;  // the language's own
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(FlagData, Name, Sprite)
    };

    // IsMusicOn and IsSfxOn go through this and its switches without a check, so it has to be set
    // before either is called.
    Engine::Ref<SoundToggleHandler> soundToggleHandler;
    Engine::Ref<Engine::SceneObject> settingsContainer, languageContainer, countryContainer;  // the pages
    Engine::Ref<Engine::Text> appVersionText;
    Engine::Ref<Engine::SceneObject> sleepingCat;  // there while it is quiet

    Engine::Ref<Engine::Button> faqButton, emailSupportButton, privacyPolicyButton, moreGamesButton;
    Engine::Ref<Engine::Button> androidLoginButton;  // none where there is nothing to sign in to
    Engine::Ref<Engine::Button> facebookLikeButton, facebookLikeMakerButton;
    Engine::Ref<Engine::SceneObject> visitors;  // they stand where buttons are missing

    std::vector<FlagData> flags;
    // GoBack taps closeLanguageButton first and stops at the first tap that answers true, so one
    // step back is handled by one close button at most.
    Engine::Ref<Engine::Button> languageButton, closeLanguageButton;
    Engine::Ref<Engine::Text> languageText;
    Engine::Ref<Engine::Image> languageImage;
    Engine::Ref<Engine::ScrollView> languageScrollRect;
    Engine::Asset<Engine::Template> languageSelectionButtonPrefab;

    // GoBack gets to closeCountryButton only after the tap on closeLanguageButton has answered
    // false; if both do, the base View decides.
    Engine::Ref<Engine::Button> countryButton, closeCountryButton;
    Engine::Ref<Engine::Text> countryText;
    Engine::Ref<Engine::Image> countryImage;
    Engine::Ref<Engine::ScrollView> countryScrollRect;
    Engine::Asset<Engine::Template> countrySelectionButtonPrefab;

    float scrollDuration = 0.5f;
    // Names each public field above and none of the private ones, which are filled while the panel
    // runs.
    DESCRIBE_DERIVED(SettingsPanel, View, soundToggleHandler, settingsContainer, languageContainer, countryContainer, appVersionText, sleepingCat,
                     faqButton, emailSupportButton, privacyPolicyButton, moreGamesButton, androidLoginButton, facebookLikeButton, facebookLikeMakerButton, visitors,
                     flags, languageButton, closeLanguageButton, languageText, languageImage, languageScrollRect, languageSelectionButtonPrefab,
                     countryButton, closeCountryButton, countryText, countryImage, countryScrollRect, countrySelectionButtonPrefab, scrollDuration)

    bool InitialShown() const override { return false; }
    void InitializeData(const InterfaceAdapter::SettingsViewModel& model);
    // SettingsScreen calls this at each showing, so a visit starts on the main page even if a list
    // was open before.
    void ShowSettingsContainer() { ShowPage(settingsContainer); }
    // Reads the switch itself, so the answer is its position at the time of the call.
    bool IsMusicOn() const { return soundToggleHandler->music->isOn; }
    bool IsSfxOn() const { return soundToggleHandler->sfx->isOn; }

    /// An open list closes before the player leaves the screen.
    bool GoBack() override { return closeLanguageButton->Tap() || closeCountryButton->Tap() || View::GoBack(); }

protected:
    void OnInitialize() override;

private:
    using EventPath = Core::AnalyticsConstants::EventPath;

    void ShowPage(const Engine::Ref<Engine::SceneObject>& page);
    /// Shows a page with a list, and what is chosen there in its middle.
    void OpenList(const Engine::Ref<Engine::SceneObject>& page, Engine::Ref<Engine::ScrollView> list, Engine::Ref<SelectionButton> selected);
    // Takes both references by value: a coroutine may go on after its caller has returned, and
    // parameters held by reference could be gone by then.
    Engine::Task<> ScrollToItemWithDelay(Engine::Ref<SelectionButton> item, Engine::Ref<Engine::ScrollView> list);

    void SetupLanguageList(const std::vector<InterfaceAdapter::LanguageDataView>& views, const std::string& selected);
    void SelectLanguage(const std::string& name);
    void OnLanguageChanged(const InterfaceAdapter::LanguageDataView& view);
    // A country is given by its ISO code, while SelectLanguage goes by a name.
    void SetupCountryList(const std::string& isoCode);
    void ShowCountry(const std::string& isoCode);

    void Report(const EventPath& event) { _analyticsController->NewDesignEvent(event); }
    void ShowText(const char* title, const char* body);

    std::vector<Engine::Ref<LanguageSelectionButton>> _languageButtons;
    std::vector<Engine::Ref<CountrySelectionButton>> _countrySelectionButtons;
    // Of the type that OpenList takes, so the one method can serve both lists.
    Engine::Ref<SelectionButton> _selectedLanguageItem, _selectedCountryItem;
    // Both controllers start as null. Report uses _analyticsController without a check, so it must
    // be set before the first event goes out.
    InterfaceAdapter::SettingsController* _settingsController = nullptr;
    InterfaceAdapter::AnalyticsController* _analyticsController = nullptr;
};

}  // namespace Larkspur::Presentation::UI
