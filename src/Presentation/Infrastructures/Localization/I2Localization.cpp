#include "Presentation/Infrastructures/Localization/I2Localization.h"

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

namespace {

Core::Language LanguageOf(const std::string& code) {
    const auto texts = ReadAuthoredFile("texts/" + code + ".json");
    const auto* name = texts.Find("language_name");
    return {name && name->As<std::string>() ? *name->As<std::string>() : code, code, 0};
}

}  // namespace

std::vector<Core::Language> I2Localization::AllLanguages() const {
    std::vector<Core::Language> languages;
    for (const auto& code : Texts::Languages()) languages.push_back(LanguageOf(code));
    return languages;
}

Core::Language I2Localization::CurrentLanguage() const { return LanguageOf(Texts::Get().Language()); }

void I2Localization::ChangeLanguage(const std::string& languageCode) {
    try {
        Texts::Get().ChangeLanguage(languageCode);
    } catch (const DataError& error) {
        LogError("[I2Localization] The language stays as it is: {0}", error);
    }
}

}  // namespace Larkspur::Presentation::Infrastructures
