/*
 * While the field is active, adds the frame's typed text to its string and shows the result in the
 * label, with a caret that blinks once a second. A click makes it active, a press that misses it
 * or Enter ends that. Typed text is taken before Backspace and Enter are looked at, so Enter
 * submits what came in the same frame.
 */
#include "Engine/Interface/InputField.h"

namespace Larkspur::Engine {

void InputField::OnUpdate() {
    const auto& input = Input::Current();
    const auto isElsewhere = [&](const Pointer& pointer) {
        if (!pointer.wasPressed) return false;
        const auto hits = Interface::HitsAt(pointer.position);
        return std::ranges::find(hits, &Object()) == hits.end();
    };
    if (_isActive && std::ranges::any_of(input.Pointers(), isElsewhere)) _isActive = false;
    if (_isActive) {
        Take(input.Text());
        if (input.WasPressed(Key::Backspace)) {
            while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();  // the rest of a letter of several bytes
            // Takes the first byte, after the loop has removed those that follow it: of "é", 0xA9
            // goes above and 0xC3 here.
            if (!text.empty()) text.pop_back();
        }
        if (input.WasPressed(Key::Enter)) {
            _isActive = false;
            onSubmit.Raise();
        }
    }
    constexpr double blink = 0.5;
    const bool showsCaret = _isActive && std::fmod(Time().Unscaled(), 2 * blink) < blink;
    if (label) label->SetText(text + (showsCaret ? "|" : ""));
}

void InputField::Take(std::string_view typed) {
    for (std::size_t from = 0; from < typed.size();) {
        auto to = from + 1;
        while (to < typed.size() && (typed[to] & 0xC0) == 0x80) ++to;
        const auto letter = typed.substr(from, to - from);
        const bool isWanted = characters.empty() || characters.find(letter) != std::string::npos;
        // A letter that does not fit is left out whole, and shorter ones after it may still fit.
        if (isWanted && text.size() + letter.size() <= static_cast<std::size_t>(longest)) text += letter;
        from = to;
    }
}

}  // namespace Larkspur::Engine
