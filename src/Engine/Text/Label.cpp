/*
 * Setters only mark the label as old; the layout is made anew when a size or an arrangement is
 * next asked for, so several changes in a row cost one layout.
 */
#include "Engine/Text/Label.h"

namespace Larkspur::Engine {

void Label::SetText(std::string text) {
    // While a term is shown, even an equal text must go through, since it replaces the term.
    if (!_term && text == _text) return;
    _text = std::move(text);
    _term = {};
    _isOld = true;
}

void Label::SetTerm(std::string term, std::string suffix) {
    if (term == _term.name && suffix == _suffix) return;
    _term = {std::move(term)};
    _suffix = std::move(suffix);
    _isOld = true;
}

void Label::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    _style = style;
    _isOld = true;
}

void Label::Refresh() {
    // A plain text does not depend on the language.
    if (_term && _language != Texts::Get().Version()) _isOld = true;
    if (!_isOld) return;
    _language = Texts::Get().Version();
    _layout = TextLayout(Text(), _style);
    // A new layout has no places yet, even if the box is the same.
    _isOld = _isArranged = false;
}

Vector2 Label::SizeWithin(float width) {
    Refresh();
    return _layout.SizeWithin(width);
}

TextLayout& Label::In(Rect box) {
    Refresh();
    if (!_isArranged || box != _box) _layout.Arrange(_box = box);
    _isArranged = true;
    return _layout;
}

}  // namespace Larkspur::Engine
