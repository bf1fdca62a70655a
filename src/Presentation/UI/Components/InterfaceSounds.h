#pragma once
#include "Common/GameAudio/SoundTypes.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Presentation::UI {

/// Makes every tap on the button of its object heard. The kit's buttons have one.
class ButtonAudio : public Engine::Component {
public:
    Common::UISoundType uiSoundType = Common::UISoundType::GenericPositiveButton;
    DESCRIBE(ButtonAudio, uiSoundType)
    void OnCreated() override;
};

/// Plays a sound whenever the view of its object comes.
class ViewAudioPlayer : public Engine::Component {
public:
    Common::UISoundType uiSoundType = Common::UISoundType::ExpandTab;
    bool shouldPlay = true;
    DESCRIBE(ViewAudioPlayer, uiSoundType, shouldPlay)
    void OnCreated() override;
    void OnStart() override;
};

}  // namespace Larkspur::Presentation::UI
