/*
 * Turns presses on the booster buttons into calls to the GameplayController and shows what came of
 * them. A press reaches Use through onPressed, and only when the controller accepts it does the
 * button lose one and become Pressed. Reports of elapsed time empty its ring, and a report of the
 * end makes it Ready or Finished, depending on what is left. A button that is switched off counts
 * as a free place, so Find passes over it.
 */
#include "Presentation/UI/Run/Hud/HudBoosters.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Input/Input.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::MvvmRepo;
using Shared::BoosterType;

// ---- a button

namespace {

constexpr float restingAlpha = 0.4f;  // nothing to press

}  // namespace

void BoosterHUDButton::OnCreated() {
    button->onClick.Subscribe(*this, [this] { onPressed.Raise(*this); });
}

// Without a booster the object goes off, which also frees the place for UpdateBoosters. The
// booster has to be stored before the setters run, because they read and change it.
void BoosterHUDButton::Initialize(const std::optional<GameplayViewBooster>& booster) {
    Object().SetActive(booster.has_value());
    if (!booster) return;
    _booster = *booster;
    icon->sprite = Style<BoosterShopStyle>().Get(_booster.Type).Icon;
    SetTutorial(false);
    SetCount(_booster.Count);
    SetState(_booster.Count > 0 ? BoosterState::Ready : BoosterState::Finished);
}

void BoosterHUDButton::SetCount(int count) {
    _booster.Count = count;
    countText->SetText(std::to_string(count));
}

// The hand is decided at the moment of the call and does not follow later changes of state, which
// is why Press takes it away itself.
void BoosterHUDButton::SetTutorial(bool isShown) { pokeyHand->SetActive(isShown && _booster.IsShowTutorial && _state == BoosterState::Ready); }

void BoosterHUDButton::Press() {
    SetCount(_booster.Count - 1);
    SetTutorial(false);
    SetState(BoosterState::Pressed);
}

void BoosterHUDButton::SetElapsedTime(float elapsed) {
    // The time comes as a share: at 0.25 the ring is still three quarters full. From 1 on the
    // button is dimmed but stays Pressed until SetFinished.
    circleFill->fill = 1 - elapsed;
    group->alpha = elapsed < 1 ? 1 : restingAlpha;
}

void BoosterHUDButton::SetFinished() { SetState(_booster.Count > 0 ? BoosterState::Ready : BoosterState::Finished); }

void BoosterHUDButton::SetState(BoosterState state) {
    // Has to be worked out before _state is overwritten. The icon jumps when a button comes back
    // to Ready, but not when Ready is merely set again.
    const bool isBack = _state != BoosterState::Ready && state == BoosterState::Ready;
    _state = state;
    button->interactable = state == BoosterState::Ready;
    group->alpha = state == BoosterState::Finished ? restingAlpha : 1;
    circleFill->fill = state == BoosterState::Pressed ? 1 : 0;
    if (isBack || state == BoosterState::Pressed) PunchScale(icon->Object(), 0.15f, {.seconds = 0.3f});
}

// ---- the column

void HudBoosters::OnCreated() {
    for (const auto& button : boosterHUDButtons) button->onPressed.Subscribe(*this, [this](BoosterHUDButton& pressed) { Use(pressed); });
}

void HudBoosters::SetupBoosters(const std::vector<GameplayViewBooster>& boosters, int levelIndex) {
    _levelIndex = levelIndex;
    // All places are emptied first, so that Find meets no booster of the run before and the new
    // ones fill the column from the top.
    for (const auto& button : boosterHUDButtons) button->Initialize({});
    UpdateBoosters(boosters);
}

void HudBoosters::UpdateBoosters(const std::vector<GameplayViewBooster>& boosters) {
    for (const auto& booster : boosters) {
        if (auto* known = Find(booster.Type)) {
            known->SetCount(booster.Count);
            // A Pressed button keeps its ring here. A Finished one is judged again: a new count of
            // 2 makes it Ready, 0 leaves it as it is.
            if (known->State() == BoosterState::Finished) known->SetFinished();
            continue;
        }
        const auto free = std::ranges::find_if(boosterHUDButtons, [](const auto& button) { return !button->Object().IsActiveSelf(); });
        // When all places are taken, the booster is left out.
        if (free != boosterHUDButtons.end()) (*free)->Initialize(booster);
    }
}

BoosterHUDButton* HudBoosters::Find(BoosterType type) const {
    const auto found = std::ranges::find_if(boosterHUDButtons, [&](const auto& button) { return button->Object().IsActiveSelf() && button->BoosterType() == type; });
    return found == boosterHUDButtons.end() ? nullptr : found->Get();
}

void HudBoosters::Use(BoosterHUDButton& button) {
    // Both are tested, because UpdateBoosters can set the count of a Ready button to zero without
    // changing its state.
    if (button.State() != BoosterState::Ready || button.Count() == 0) return;
    if (!ActivateBooster(button.BoosterType())) return;
    const bool isLesson = button.IsShowTutorial();
    button.Press();
    if (isLesson) MvvmRepo::GetController<TutorialController>()->InformTutorialBoosterClicked();
}

bool HudBoosters::ActivateBooster(BoosterType type) {
    // Raised before the controller is asked, so listeners hear of refused presses, too. Only
    // accepted ones are logged. The button itself is changed in Use, not here.
    OnBoosterPressed.Raise();
    const bool isFired = MvvmRepo::GetController<GameplayController>()->UseBooster(type);
    if (isFired) LogBoosterUsage(type);
    return isFired;
}

void HudBoosters::LogBoosterUsage(BoosterType type) const {
    auto& analytics = *MvvmRepo::GetController<AnalyticsController>();
    analytics.NewDesignEvent(Core::AnalyticsConstants::InGameBooster::BoosterPressed(type));
    analytics.NewDesignEvent(Core::AnalyticsConstants::PlayData::UsedBooster(_levelIndex, type));
}

bool HudBoosters::TryUseBooster(BoosterType type) const {
    const auto* button = Find(type);
    // Only a question: nothing is used up, and a booster that is working right now still counts if
    // more are left.
    return button && button->Count() > 0;
}

void HudBoosters::SetBoosterElapsedTime(BoosterType type, float elapsed) {
    // A report may come after FinishPressedBoosters. Without the test for Pressed it would draw a
    // ring on a button that is Ready again.
    if (auto* button = Find(type); button && button->State() == BoosterState::Pressed) button->SetElapsedTime(elapsed);
}

void HudBoosters::SetBoosterFinished(BoosterType type) {
    if (auto* button = Find(type); button && button->State() == BoosterState::Pressed) button->SetFinished();
}

void HudBoosters::FinishPressedBoosters() {
    for (const auto& button : boosterHUDButtons) {
        if (button->Object().IsActiveSelf() && button->State() == BoosterState::Pressed) button->SetFinished();
    }
}

bool HudBoosters::ShowTutorialForBoosters(bool isShown) {
    for (const auto& button : boosterHUDButtons) {
        if (button->Object().IsActiveSelf()) button->SetTutorial(isShown);
    }
    // Asks the hands themselves, since SetTutorial may have refused to show some of them.
    return std::ranges::any_of(boosterHUDButtons, [](const auto& button) { return button->Object().IsActiveSelf() && button->pokeyHand->IsActiveSelf(); });
}

void HudBoosters::OnUpdate() {
    constexpr std::array keys{Key::Digit1, Key::Digit2, Key::Digit3, Key::Digit4};
    // The smaller of the two sizes is the limit: with three buttons the fourth key does nothing,
    // and a fifth button has no key.
    for (std::size_t index = 0; index < std::min(keys.size(), boosterHUDButtons.size()); ++index) {
        if (Input::Current().WasPressed(keys[index]) && boosterHUDButtons[index]->Object().IsActive()) boosterHUDButtons[index]->button->Tap();
    }
}

}  // namespace Larkspur::Presentation::UI
