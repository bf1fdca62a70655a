/*
 * Limits a field to the characters of a number and raises what was typed when the button is
 * tapped.
 */
#include "Presentation/UI/Components/InputHandlers.h"

#include <charconv>

namespace Larkspur::Presentation::UI {

void NumericInputHandler::OnCreated() {
    inputField->characters = "-.0123456789";
    submitButton->onClick.Subscribe(*this, [this] {
        const auto& text = inputField->text;
        float number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        // "12-3" reads as 12 but ends early, so it is not raised.
        if (error == std::errc() && end == text.data() + text.size()) onSubmit.Raise(number);
    });
}

}  // namespace Larkspur::Presentation::UI
