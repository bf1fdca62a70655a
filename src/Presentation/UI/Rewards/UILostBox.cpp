/*
 * Shows how many stars are gathered for the next box, and lets new ones fly to the counter.
 * DisplayLostBox chooses between the ready and the not ready button by the number of stars.
 * PlayStarAnimation begins at the old number, sends off a FlyStar for each new star, waits for
 * them all and ends in DisplayLostBox with the sum.
 */
#include "Presentation/UI/Rewards/UILostBox.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Presentation/UI/Components/ArcAnimation.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::AudioPlayer;
using Common::UISoundType;

void UILostBox::Initialize(Core::LootBoxType type) {
    _lootBoxType = type;
    lostBoxImage->sprite = Style<LootBoxStyle>().GetStyle(type).CloseIcon;
    ChangeGodRayState(false);
    ChangePointerState(false);
}

void UILostBoxButtonDisplay::OnCreated() {
    lostBoxReadyButton->onClick.Subscribe(*this, [this] { onLostBoxReadyPressed.Raise(); });
    lostBoxNotReadyButton->onClick.Subscribe(*this, [this] { onLostBoxNotReadyPressed.Raise(); });
}

void UILostBoxButtonDisplay::DisplayLostBox(int collectedStars, Core::LootBoxType nextLootBoxType) {
    const bool isReady = collectedStars >= Core::LootBoxConfig::StarsForLostBox;
    lostBoxReadyButton->Object().SetActive(isReady);
    lostBoxNotReadyButton->Object().SetActive(!isReady);
    ShowAmount(collectedStars);
    if (isReady) lostBoxReady->Initialize(nextLootBoxType);
}

Task<> UILostBoxButtonDisplay::PlayStarAnimation(Ref<SceneObject> start, int newStars, int initialStarNumber, Core::LootBoxType nextLootBoxType) {
    constexpr float secondsBetween = 0.2f;
    ShowAmount(initialStarNumber);
    if (newStars > 0 && start) {
        AudioPlayer::Instance().PlayUISoundEffect(UISoundType::StarWhoosh);
        // The flights are gathered first and awaited afterwards, so that they overlap. From 4
        // stars, three new ones leave after 0, 0.2 and 0.4 seconds and set the counter to 5, 6 and
        // 7.
        std::vector<Task<>> flights;
        for (int star = 0; star < newStars; ++star) {
            flights.push_back(FlyStar(start->Position(), secondsBetween * static_cast<float>(star), initialStarNumber + star + 1));
        }
        for (const auto& flight : flights) co_await flight;
    }
    // This also runs when nothing flew, so the sum and the right button show without a start
    // object too.
    DisplayLostBox(initialStarNumber + newStars, nextLootBoxType);
}

Task<> UILostBoxButtonDisplay::FlyStar(Vector3 start, float delay, int starsThen) {
    co_await Delay(delay);
    AudioPlayer::Instance().PlayUISoundEffect(UISoundType::ExpandTab);
    const Ref<SceneObject> star = Instantiate(*starPrefab, &Object());
    auto& counter = *lostBoxAmountText->Object().Parent();
    // The start is a position in the world and is brought into the space of this object, under
    // which the star is created.
    co_await FlyInArc(*star, Object().ToLocal(start), counter.LocalPosition(), {.seconds = 1.35f, .height = 1});
    // The star may be gone by the end of its flight.
    if (star) star->Destroy();
    ShowAmount(starsThen);
    AudioPlayer::Instance().PlayUISoundEffect(UISoundType::GenericPurchase);
    // Neither movement is awaited: the flight counts as over when the star lands.
    PunchScale(counter, 0.25f, {.seconds = 0.3f});
    ShakeAngle(counter, 15, {.seconds = 0.3f});
}

}  // namespace Larkspur::Presentation::UI
