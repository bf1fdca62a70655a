/*
 * Answers questions about languages from the game's texts and passes a change of language on to
 * them; the list of languages is built once and then reused.
 */
#include "Presentation/Infrastructures/Localization/I2Localization.h"

#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

std::vector<Core::Language> I2Localization::AllLanguages() const {
    if (_languages.empty()) {
        for (const auto& code : Texts::Languages()) _languages.push_back({Texts::Read(code).at("language_name"), code, 0});
    }
    return _languages;
}

Core::Language I2Localization::CurrentLanguage() const {
    // The list needs a name of its own here: find returns an iterator into it, which must stay
    // valid until the entry is copied out.
    const auto languages = AllLanguages();
    return *std::ranges::find(languages, Texts::Get().Language(), &Core::Language::Code);
}

void I2Localization::ChangeLanguage(const std::string& languageCode) {
    try {
        Texts::Get().ChangeLanguage(languageCode);
    } catch (const DataError& error) {
        LogError("[I2Localization] The language stays as it is: {0}", error);
    }
}

}  // namespace Larkspur::Presentation::Infrastructures
