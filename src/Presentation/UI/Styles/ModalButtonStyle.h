/*
 * Gives a dialog button its sprite and text colour according to what the button does. The lookup
 * walks the authored list and answers with a pointer into it, or null, so a caller has to test the
 * result before it reads the look.
 */
#pragma once
#include "Engine/Assets/Sprite.h"
#include "Presentation/UI/Styles/Style.h"

namespace Larkspur::Presentation::UI {

/// What a dialog's button does.
DEFINE_ENUM(ButtonStyle, Default = 10, Ok = 20, Cancel = 30, Confirm = 40, Yes = 50, No = 60)

struct ModalButtonStyle {
    struct OverlayButtonStyleConfig {
        ButtonStyle Style = ButtonStyle::Default;
        Engine::Asset<Engine::Sprite> OverlaySprite;
        Engine::Colour TextColor;
        DESCRIBE(OverlayButtonStyleConfig, Style, OverlaySprite, TextColor)
    };
    static constexpr const char* File = "modal-button";
    static constexpr const char* RepetitionMistake = "Duplicate styles found in OverlayConfigs: {0}";
    std::vector<OverlayButtonStyleConfig> OverlayConfigs;
    DESCRIBE(ModalButtonStyle, OverlayConfigs)

    /// None without an entry.
    const OverlayButtonStyleConfig* GetOverlayButtonStyleConfig(ButtonStyle style) const {
        // The pointer leads into OverlayConfigs and holds only while that vector stays unchanged.
        return FindEntry(OverlayConfigs, &OverlayButtonStyleConfig::Style, style);
    }
};

}  // namespace Larkspur::Presentation::UI
