#pragma once
// A line that players type into. A tap begins it; Enter, or a tap elsewhere, ends it.
#include "Engine/Interface/Interface.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Engine {

class InputField : public Component, public Touchable {
public:
    Event<> onSubmit;  // Enter

    std::string text;
    Ref<Text> label;             // shows it
    std::string characters;      // that are taken, such as "0123456789."; empty: all
    int longest = 40;            // in bytes
    DESCRIBE(InputField, text, label, characters, longest)

    bool IsActive() const { return _isActive; }

    bool TakesPresses() const override { return true; }
    void OnRelease(const Touch&, bool isClick) override { _isActive = _isActive || isClick; }
    void OnUpdate() override;
    void OnDisabled() override { _isActive = false; }

private:
    void Take(std::string_view typed);

    bool _isActive = false;
};

}  // namespace Larkspur::Engine
