#pragma once
// What a component needs to show a text: the text itself or its term, its style, and the layout, made anew only after a change.
#include "Engine/Text/TextLayout.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::Engine {

class Label {
public:
    std::string Text() const { return _term ? _term.Text() + _suffix : _text; }
    void SetText(std::string text);
    /// Shows the text of a term, in whatever language, with something behind it.
    void SetTerm(std::string term, std::string suffix = {});
    const TextStyle& Style() const { return _style; }
    void SetStyle(const TextStyle& style);

    Vector2 SizeWithin(float width);
    /// Stays as it is while text, style and box do, so its letters may be moved.
    TextLayout& In(Rect box);
    /// Sets it again, even if nothing has changed.
    void Renew() { _isOld = true; }

    /// The authored fields: text, term and those of the style, all side by side.
    template <class Visitor>
    void VisitFields(Visitor& visit) {
        VisitNamed(visit, "text, term", _text, _term);
        _style.VisitFields(visit);
    }
    template <class Visitor>
    void VisitFields(Visitor& visit) const { const_cast<Label&>(*this).VisitFields(visit); }

private:
    void Refresh();

    Term _term;  // goes first
    std::string _text, _suffix;
    TextStyle _style;

    TextLayout _layout;
    Rect _box;
    unsigned _language = 0;
    bool _isOld = true, _isArranged = false;
};

}  // namespace Larkspur::Engine
