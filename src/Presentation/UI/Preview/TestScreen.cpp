/*
 * Replaces the home screen with a page of buttons, one for each dialog sample, labelled with its
 * name.
 */
#include "Presentation/UI/Preview/TestScreen.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Preview/DialogSamples.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void TestScreen::Open() {
    Common::MvvmRepo::GetScreen<HomeScreen>()->Hide().Forget();
    Instantiate(*Asset<Template>("screens/test")).GetComponent<TestScreen>()->Initialize(true);
}

void TestScreen::OnInitialize() {
    for (const auto& sample : ListDialogSamples()) {
        auto& button = Instantiate(*buttonPrefab, buttons.Get());
        button.Find("Label")->GetComponent<Text>()->SetText(sample.Name);
        // The opener is copied into the handler, because the list that it comes from is a
        // temporary and gone after the loop.
        button.GetComponent<Button>()->onClick.Subscribe(*this, [open = sample.Open] { open(); });
    }
}

}  // namespace Larkspur::Presentation::UI
