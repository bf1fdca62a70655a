#pragma once
// Every text that players read, by its term, in the language of the moment. A language is a file assets/texts/CODE.json; what it lacks
// shows in English.
//
//   Texts::Get()("Skins_7")                     // "Hot delivery"
//   Texts::Get()("level_up", level, reward)     // the text's {0} and {1:N0} are filled in, as in Format.h
//   FormatForPlayer("{0:N0} M", distance)       // for what needs no words: "4,608 M" in English, "4.608 M" in German
#include <map>
#include <string>
#include <vector>

#include "Engine/Basics/Format.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Engine {

class Texts {
public:
    static Texts& Get();

    /// A term without a text is logged once and stands for itself.
    const std::string& operator()(const std::string& term) const;
    template <class... Values>
        requires(sizeof...(Values) > 0)
    std::string operator()(const std::string& term, const Values&... values) const { return FormatWith(Signs(), (*this)(term), values...); }
    bool Has(const std::string& term) const { return _texts.contains(term) || _english.contains(term); }

    /// The codes of all languages that there are, such as "en".
    static std::vector<std::string> Languages();
    /// All texts of one language's file, by their terms. Throws DataError when there is no such language.
    static std::map<std::string, std::string> Read(const std::string& code);
    const std::string& Language() const { return _language; }
    /// In the numbers that players read.
    NumberSigns Signs() const { return {(*this)("number_group"), (*this)("number_point")}; }
    /// Throws DataError when there is no such language, and keeps the old one.
    void ChangeLanguage(const std::string& code);
    /// The English name of the language that the device is set to: "German". "Unknown" when it does not say.
    static std::string DeviceLanguage();
    /// Grows with every change of the language: who shows texts sees by it that they are old.
    unsigned Version() const { return _version; }

private:
    Texts() : _english(Read("en")) {}

    std::string _language = "en";
    unsigned _version = 1;
    std::map<std::string, std::string> _english, _texts;  // the latter are empty in English
    mutable std::map<std::string, std::string> _missing;
};

/// As Format, with the chosen language's signs in the numbers: for all that players read, and for nothing else.
template <class... Values>
std::string FormatForPlayer(std::string_view pattern, const Values&... values) { return FormatWith(Texts::Get().Signs(), pattern, values...); }

/// A term in an authored file: that it has a text is checked when the file is read.
struct Term {
    std::string name;
    explicit operator bool() const { return !name.empty(); }
    const std::string& Text() const { return Texts::Get()(name); }
    friend bool operator==(const Term&, const Term&) = default;
};
void ReadValue(DataReader& reader, const Value& value, Term& out);

}  // namespace Larkspur::Engine
