/*
 * Looks up the words that players read: first in the chosen language, then in English, and failing
 * both the term stands for itself. One shared object holds the tables. English is read when that
 * object is first asked for, another language by ChangeLanguage, which replaces the first table
 * and raises the version. Both come through Read, which also ties spaced marks to their words.
 */
#include "Engine/Text/Texts.h"

#include <SDL.h>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {

namespace {

/// Where a language sets its marks apart, as French does, they stay with their word: no line begins with one.
void KeepMarksWithWords(std::string& text) {
    for (const std::string_view mark : {" !", " ?", " :", " ;", " %", " »", "« "}) {
        // Only the space is swapped: in " !" it is the first byte, in "« " it follows the two
        // bytes of «. The search goes on at the same place, where the mark no longer matches.
        for (auto at = text.find(mark); at != std::string::npos; at = text.find(mark, at)) text.replace(at + mark.find(' '), 1, "\u00A0");
    }
}

}  // namespace

Texts& Texts::Get() {
    static Texts texts;
    return texts;
}

const std::string& Texts::operator()(const std::string& term) const {
    for (const auto* texts : {&_texts, &_english}) {
        if (const auto found = texts->find(term); found != texts->end()) return found->second;
    }
    // A map keeps its entries in place, so the reference stays good as more terms are added.
    // Emplacing a known term does nothing, hence one warning for each.
    const auto [missing, isNew] = _missing.emplace(term, term);
    if (isNew) LogWarning("There is no text for \"{0}\"", term);
    return missing->second;
}

std::vector<std::string> Texts::Languages() {
    std::vector<std::string> codes;
    for (const auto& entry : std::filesystem::directory_iterator(AssetFolder() / "texts")) {
        if (entry.path().extension() == ".json") codes.push_back(entry.path().stem());
    }
    // A directory is listed in no fixed order.
    std::ranges::sort(codes);
    return codes;
}

std::map<std::string, std::string> Texts::Read(const std::string& code) {
    const auto file = "texts/" + code + ".json";
    auto texts = ReadAuthored<std::map<std::string, std::string>>(ReadAuthoredFile(file), "assets/" + file);
    for (auto& [term, text] : texts) KeepMarksWithWords(text);
    return texts;
}

std::string Texts::DeviceLanguage() {
    static const std::map<std::string, std::string> names{
        {"ar", "Arabic"}, {"bg", "Bulgarian"}, {"bn", "Bengali"}, {"ca", "Catalan"}, {"cs", "Czech"}, {"da", "Danish"}, {"de", "German"},
        {"el", "Greek"}, {"en", "English"}, {"es", "Spanish"}, {"et", "Estonian"}, {"eu", "Basque"}, {"fa", "Persian"}, {"fi", "Finnish"},
        {"fr", "French"}, {"he", "Hebrew"}, {"hi", "Hindi"}, {"hr", "Croatian"}, {"hu", "Hungarian"}, {"id", "Indonesian"}, {"is", "Icelandic"},
        {"it", "Italian"}, {"ja", "Japanese"}, {"ko", "Korean"}, {"lt", "Lithuanian"}, {"lv", "Latvian"}, {"nb", "Norwegian"}, {"nl", "Dutch"},
        {"no", "Norwegian"}, {"pl", "Polish"}, {"pt", "Portuguese"}, {"ro", "Romanian"}, {"ru", "Russian"}, {"sk", "Slovak"}, {"sl", "Slovenian"},
        {"sr", "Serbian"}, {"sv", "Swedish"}, {"th", "Thai"}, {"tr", "Turkish"}, {"uk", "Ukrainian"}, {"vi", "Vietnamese"}, {"zh", "Chinese"}};
    const std::unique_ptr<SDL_Locale, void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return "Unknown";
    const auto name = names.find(locales->language);
    return name == names.end() ? locales->language : name->second;
}

void Texts::ChangeLanguage(const std::string& code) {
    if (code == _language) return;
    // Read may throw, so it runs before anything is changed. English leaves this table empty and
    // is found in the second one.
    _texts = code == "en" ? std::map<std::string, std::string>() : Read(code);
    _language = code;
    ++_version;
}

void ReadValue(DataReader& reader, const Value& value, Term& out) {
    ReadValue(reader, value, out.name);
    // Has is asked because looking the text up would log the term as missing. An empty name
    // passes.
    if (out && reader.IsStrict() && !Texts::Get().Has(out.name)) reader.Fail("assets/texts/en.json has no text for \"" + out.name + "\"");
}

}  // namespace Larkspur::Engine
