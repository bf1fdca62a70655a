#pragma once
#include "Core/Infrastructures/Platform.h"

namespace Larkspur::Presentation::Infrastructures {

/// The languages that the game has texts in. A language's own name is its text "language_name".
class I2Localization : public Core::ILocalization {
public:
    std::vector<Core::Language> AllLanguages() const override;
    Core::Language CurrentLanguage() const override;
    /// An unknown code is refused with an error in the log.
    void ChangeLanguage(const std::string& languageCode) override;

private:
    mutable std::vector<Core::Language> _languages;  // read at first use
};

}  // namespace Larkspur::Presentation::Infrastructures
