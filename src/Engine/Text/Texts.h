#pragma once
// Every text that players read, by its term, in the language of the moment. A language is a file assets/texts/CODE.json.
//
//   Texts::Get()("Skins_7")                     // "Hot delivery"
//   Texts::Get()("level_up", level, reward)     // the text's {0} and {1:N0} are filled in, as in Format.h
#include <map>
#include <string>
#include <vector>

#include "Engine/Basics/Format.h"

namespace Larkspur::Engine {

class Texts {
public:
    static Texts& Get();

    /// A term without a text is logged once and stands for itself.
    const std::string& operator()(const std::string& term) const;
    template <class... Values>
        requires(sizeof...(Values) > 0)
    std::string operator()(const std::string& term, const Values&... values) const { return Format((*this)(term), values...); }
    bool Has(const std::string& term) const { return _texts.contains(term); }

    /// The codes of all languages that there are, such as "en".
    static std::vector<std::string> Languages();
    const std::string& Language() const { return _language; }
    /// Throws DataError when there is no such language, and keeps the old one.
    void ChangeLanguage(const std::string& code);
    /// Grows with every change of the language: who shows texts sees by it that they are old.
    unsigned Version() const { return _version; }

private:
    Texts() { ChangeLanguage("en"); }

    std::string _language;
    unsigned _version = 0;
    std::map<std::string, std::string> _texts;
    mutable std::map<std::string, std::string> _missing;
};

}  // namespace Larkspur::Engine
