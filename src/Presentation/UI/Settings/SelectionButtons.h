/*
 * Provides the rows of the two selection lists, each of which remembers its own value and reports
 * it when tapped. The shared base handles the tick and the flag; the derived rows fill in the text
 * and raise their event. A row does not mark itself as selected on a tap: whoever listens has to
 * call Select on all rows, so that the former tick goes out.
 */
#pragma once
// What the lists of languages and countries are made of.
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Settings/SettingsViewModel.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"

namespace Larkspur::Presentation::UI {

class SelectionButton : public Engine::Component {
public:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Text> text;
    Engine::Ref<Engine::Image> flagImage;
    // Select switches this on and off; whether a row is selected is not stored anywhere else in
    // it.
    Engine::Ref<Engine::SceneObject> selectedTickObject;
    DESCRIBE(SelectionButton, button, text, flagImage, selectedTickObject)

    void Select(bool isSelected) { selectedTickObject->SetActive(isSelected); }

protected:
    /// An image without a sprite would be a plain rectangle.
    void ShowFlag(const Engine::Asset<Engine::Sprite>& flag) {
        flagImage->sprite = flag;
        flagImage->SetEnabled(static_cast<bool>(flag));
    }
};

class LanguageSelectionButton : public SelectionButton {
public:
    Engine::Event<const InterfaceAdapter::LanguageDataView&> onLanguageChanged;
    DESCRIBE_DERIVED(LanguageSelectionButton, SelectionButton)

    void OnCreated() override {
        // The data is read at the tap, not when subscribing, so UpdateUI may come later or be
        // called again.
        button->onClick.Subscribe(*this, [this] { onLanguageChanged.Raise(_languageDataView); });
    }
    void UpdateUI(const InterfaceAdapter::LanguageDataView& data, const Engine::Asset<Engine::Sprite>& flag) {
        // A copy, so the row does not depend on the caller's list. It has to be stored before the
        // next line, which reads the name from it.
        _languageDataView = data;
        text->SetText(LanguageName());
        ShowFlag(flag);
    }
    // Also serves as the key by which the settings panel finds the selected row.
    const std::string& LanguageName() const { return _languageDataView.LanguageData.Name; }

private:
    InterfaceAdapter::LanguageDataView _languageDataView;
};

class CountrySelectionButton : public SelectionButton {
public:
    Engine::Event<const std::string&> onCountryChanged;  // its ISO code
    DESCRIBE_DERIVED(CountrySelectionButton, SelectionButton)

    void OnCreated() override {
        button->onClick.Subscribe(*this, [this] { onCountryChanged.Raise(_isoCode); });
    }
    /// The name follows the language: the list is made only once.
    void UpdateUI(const CountryFlagStyle::FlagEntry& entry) {
        // Matched against the selected country and sent with the event; the visible name plays no
        // part in either.
        _isoCode = entry.isoCode;
        text->SetTerm(entry.countryName.name);
        ShowFlag(entry.flagSprite);
    }
    const std::string& IsoCode() const { return _isoCode; }

private:
    std::string _isoCode;
};

}  // namespace Larkspur::Presentation::UI
