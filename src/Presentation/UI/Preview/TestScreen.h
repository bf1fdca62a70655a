#pragma once
#include "Common/MVVMBase/Screen.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::UI {

/// A button for every dialog, which opens it with made-up data: "bramble-post dialogs".
class TestScreen : public Common::Screen {
public:
    Engine::Ref<Engine::SceneObject> buttons;
    Engine::Asset<Engine::Template> buttonPrefab;
    DESCRIBE_DERIVED(TestScreen, View, buttons, buttonPrefab)

    /// In place of the home screen.
    static void Open();

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Presentation::UI
