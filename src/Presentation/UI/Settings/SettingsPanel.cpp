/*
 * Connects the settings page and its language and country lists to the settings controller.
 * OnInitialize subscribes the buttons once; InitializeData then fills the panel from a view model
 * and can be called again, since the rows of both lists are built only while there are none. A tap
 * on a row moves the tick first and then hands the choice to the controller without waiting for
 * it. The selected rows are remembered, so that opening a list can scroll to them.
 */
#include "Presentation/UI/Settings/SettingsPanel.h"

#include "Common/Utilities/Settings.h"
#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Network/OpenLink.h"
#include "Presentation/UI/Components/ScrollToItem.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Outside/WriteToSupport.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
namespace Events = Core::AnalyticsConstants;

void SettingsPanel::OnInitialize() {
    _settingsController = GetController<SettingsController>();
    _analyticsController = GetController<AnalyticsController>();
    soundToggleHandler->onToggleMusic.Subscribe(*this, [this](bool isOn) { _settingsController->ToggleMusic(isOn).Forget(); });
    soundToggleHandler->onToggleSfx.Subscribe(*this, [this](bool isOn) {
        // The cat sleeps while sound effects are off. InitializeData sets it by the same rule from
        // the model.
        sleepingCat->SetActive(!isOn);
        _settingsController->ToggleSfx(isOn).Forget();
    });

    // Buttons that are not assigned are passed over, so a layout may leave some of them out.
    const auto on = [this](const Ref<Button>& button, std::function<void()> answer) {
        if (button) button->onClick.Subscribe(*this, std::move(answer));
    };
    // The selected row is read at the tap, so the list scrolls to the latest choice and not to the
    // one at start-up.
    on(languageButton, [this] { OpenList(languageContainer, languageScrollRect, _selectedLanguageItem); });
    on(countryButton, [this] {
        Report(Events::Settings::YourFlagPressed());
        OpenList(countryContainer, countryScrollRect, _selectedCountryItem);
    });
    on(closeLanguageButton, [this] { ShowSettingsContainer(); });
    on(closeCountryButton, [this] { ShowSettingsContainer(); });

    on(faqButton, [this] {
        Report(Events::Settings::FAQPressed());
        ShowText("settings_faq", "settings_faq_body");
    });
    on(privacyPolicyButton, [this] {
        Report(Events::Settings::PrivacyPolicyPressed());
        ShowText("settings_privacy", "settings_privacy_body");
    });
    on(emailSupportButton, [this] {
        Report(Events::Settings::EmailSupportPressed());
        WriteToSupport("Mr Bramble Larkspur In-App Support").Forget();
    });
    on(moreGamesButton, [this] {
        Report(Events::Settings::MoreGamesPressed());
        OpenLink(Common::Settings::Get().moreGamesAddress).Forget();
    });
    on(androidLoginButton, [this] {
        Report(Events::Settings::GooglePlayGamesLoginPressed());
        _settingsController->LoginAndroid().Forget();
    });
    on(facebookLikeButton, [this] { _settingsController->FacebookLike().Forget(); });
    on(facebookLikeMakerButton, [this] { _settingsController->FacebookLikeMaker().Forget(); });
}

// Safe to repeat: labels, toggles and visibility are set afresh, while existing rows only get a
// new selection.
void SettingsPanel::InitializeData(const SettingsViewModel& model) {
    // Returns to the main page if the language list was left open.
    if (languageContainer->IsActiveSelf()) ShowSettingsContainer();
    soundToggleHandler->InitializeData(model.IsMusicEnabled, model.IsSfxEnabled);
    sleepingCat->SetActive(!model.IsSfxEnabled);
    appVersionText->SetText(Texts::Get()("settings_version", ApplicationVersion()));
    SetupLanguageList(model.AvailableLanguages, model.SelectedLanguage.LanguageData.Name);
    SetupCountryList(model.SelectedCountryISOCode);

    // A page that does not exist has no button.
    const auto& addresses = Common::Settings::Get();
    emailSupportButton->Object().SetActive(!addresses.supportAddress.empty());
    moreGamesButton->Object().SetActive(!addresses.moreGamesAddress.empty());
    if (androidLoginButton) androidLoginButton->Object().SetActive(model.IsAndroidLoginButtonVisible);
    facebookLikeButton->Object().SetActive(!addresses.gamePageAddress.empty());
    facebookLikeMakerButton->Object().SetActive(!addresses.makerPageAddress.empty());
    const Ref<Button> lowerButtons[] = {moreGamesButton, androidLoginButton, facebookLikeButton, facebookLikeMakerButton};
    // Shown only when none of the four buttons is, which is why it comes after they have been
    // switched. An unassigned button counts as hidden.
    visitors->SetActive(std::ranges::none_of(lowerButtons, [](const auto& button) { return button && button->Object().IsActiveSelf(); }));
}

// ---- the pages

void SettingsPanel::ShowPage(const Ref<SceneObject>& page) {
    // Shows one page and hides the other two in a single pass, so two are never left open
    // together.
    for (const auto& each : {settingsContainer, languageContainer, countryContainer}) each->SetActive(each == page);
}

void SettingsPanel::OpenList(const Ref<SceneObject>& page, Ref<ScrollView> list, Ref<SelectionButton> selected) {
    ShowPage(page);
    // Before a row has been selected there is nothing to scroll to, and the list just opens.
    if (selected) ScrollToItemWithDelay(selected, list).Forget();
}

/// The list has its sizes only after it was laid out.
Task<> SettingsPanel::ScrollToItemWithDelay(Ref<SelectionButton> item, Ref<ScrollView> list) {
    co_await NextFrame();
    co_await NextFrame();
    // The unscaled clock keeps the scrolling at its normal pace even if game time is slowed or
    // stopped.
    ScrollToItem(*list, Rectangle::Of(item->Object()), {.seconds = scrollDuration, .ease = Ease::CubicOut, .clock = Clock::Unscaled});
}

// ---- languages

void SettingsPanel::SetupLanguageList(const std::vector<LanguageDataView>& views, const std::string& selected) {
    // A language without an entry yields an empty sprite, which hides the image here and in the
    // row.
    const auto flagOf = [this](const std::string& name) {
        const auto* flag = FindEntry(flags, &FlagData::Name, name);
        return flag ? flag->Sprite : Asset<Sprite>();
    };
    languageText->SetText(selected);
    languageImage->sprite = flagOf(selected);
    languageImage->Object().SetActive(static_cast<bool>(languageImage->sprite));
    // Built on the first call only. Later calls skip this, so a changed set of languages would not
    // alter the rows.
    if (_languageButtons.empty()) {
        for (const auto& view : views) {
            auto& button = *Instantiate(*languageSelectionButtonPrefab, &languageScrollRect->content->Object()).GetComponent<LanguageSelectionButton>();
            button.UpdateUI(view, flagOf(view.LanguageData.Name));
            // Subscribed once with the row's creation; doing it on each call would report a single
            // tap several times.
            button.onLanguageChanged.Subscribe(*this, &SettingsPanel::OnLanguageChanged);
            _languageButtons.emplace_back(button);
        }
    }
    SelectLanguage(selected);
}

// Goes through all rows instead of stopping at the match, because the row selected before has to
// lose its tick.
void SettingsPanel::SelectLanguage(const std::string& name) {
    for (const auto& button : _languageButtons) {
        const bool isSelected = button->LanguageName() == name;
        button->Select(isSelected);
        if (isSelected) _selectedLanguageItem = *button;
    }
}

// Moves the tick at once. The label and flag on the main page are left alone here;
// SetupLanguageList sets them from the model.
void SettingsPanel::OnLanguageChanged(const LanguageDataView& view) {
    SelectLanguage(view.LanguageData.Name);
    Report(Events::SettingsState::Language(view.LanguageData.Name));
    _settingsController->UpdateLanguage(view).Forget();
}

// ---- countries

void SettingsPanel::SetupCountryList(const std::string& isoCode) {
    // One row for each entry of the style's database, made once as with the languages.
    if (_countrySelectionButtons.empty()) {
        for (const auto& entry : Style<CountryFlagStyle>().Database) {
            auto& button = *Instantiate(*countrySelectionButtonPrefab, &countryScrollRect->content->Object()).GetComponent<CountrySelectionButton>();
            button.UpdateUI(entry);
            button.onCountryChanged.Subscribe(*this, [this](const std::string& code) {
                // Unlike a language, a country updates its label and flag on the main page right
                // away, without a new model.
                ShowCountry(code);
                _settingsController->UpdateCountry(code).Forget();
            });
            _countrySelectionButtons.emplace_back(button);
        }
    }
    ShowCountry(isoCode);
}

// Serves both the model and a tap on a row, so the main page and the ticks in the list agree.
void SettingsPanel::ShowCountry(const std::string& isoCode) {
    const auto& style = Style<CountryFlagStyle>();
    countryImage->sprite = style.GetFlag(isoCode);
    // No country chosen yet: a translated term stands in for the name, and no row is ticked unless
    // its code is empty too.
    if (isoCode.empty()) countryText->SetTerm("settings_no_country");
    else countryText->SetText(style.GetCountryName(isoCode));
    for (const auto& button : _countrySelectionButtons) {
        const bool isSelected = button->IsoCode() == isoCode;
        button->Select(isSelected);
        if (isSelected) _selectedCountryItem = *button;
    }
}

// ---- what there is to read

void SettingsPanel::ShowText(const char* title, const char* body) {
    // The keys are looked up each time a text is opened, not when the buttons are set up.
    const auto& texts = Texts::Get();
    // FAQ and privacy policy share this modal and differ only in title and body; its one button
    // just says that it was read.
    ShowModal<GenericLargeModal>(DynamicModalConfig{{{}, texts(title), texts(body)}, {{texts("i_see"), {}, ButtonStyle::Ok}}});
}

}  // namespace Larkspur::Presentation::UI
