#include "Engine/Text/Texts.h"

#include <SDL.h>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {

namespace {

/// Where a language sets its marks apart, as French does, they stay with their word: no line begins with one.
void KeepMarksWithWords(std::string& text) {
    for (const std::string_view mark : {" !", " ?", " :", " ;", " %", " »", "« "}) {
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
    const auto [missing, isNew] = _missing.emplace(term, term);
    if (isNew) LogWarning("There is no text for \"{0}\"", term);
    return missing->second;
}

std::vector<std::string> Texts::Languages() {
    std::vector<std::string> codes;
    for (const auto& entry : std::filesystem::directory_iterator(AssetFolder() / "texts")) {
        if (entry.path().extension() == ".json") codes.push_back(entry.path().stem());
    }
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
    const std::unique_ptr<SDL_Locale, void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
    return locales && locales->language ? locales->language : "";
}

void Texts::ChangeLanguage(const std::string& code) {
    if (code == _language) return;
    _texts = code == "en" ? std::map<std::string, std::string>() : Read(code);
    _language = code;
    ++_version;
}

void ReadValue(DataReader& reader, const Value& value, Term& out) {
    ReadValue(reader, value, out.name);
    if (out && reader.IsStrict() && !Texts::Get().Has(out.name)) reader.Fail("assets/texts/en.json has no text for \"" + out.name + "\"");
}

}  // namespace Larkspur::Engine
