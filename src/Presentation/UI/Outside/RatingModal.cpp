/*
 * Turns a tap on a star button into a rating. The stars are redrawn up to the tapped one, a short
 * unscaled delay follows, and then the dialog is answered with the number.
 */
#include "Presentation/UI/Outside/RatingModal.h"

#include <utility>

namespace Larkspur::Presentation::UI {

using namespace Engine;

void RatingModal::OnInitialize() {
    BaseModal::OnInitialize();
    for (int place = 0; place < std::ssize(starButtons); ++place) {
        starButtons[static_cast<std::size_t>(place)]->onClick.Subscribe(*this, [this, stars = place + 1] { Rate(stars).Forget(); });
    }
}

void RatingModal::UpdateModal(const RatingModalConfig& config) {
    BaseModal::UpdateModal(config);
    ShowStars(config.Stars);
    _isRated = false;
}

Task<> RatingModal::Rate(int stars) {
    constexpr double secondsToSeeIt = 0.6;
    // The first tap wins and later ones end here, until UpdateModal clears the flag for the next
    // showing.
    if (std::exchange(_isRated, true)) co_return;
    ShowStars(stars);
    co_await Delay(secondsToSeeIt, Clock::Unscaled);
    Answer([onRated = Config().OnRated, stars] {
        if (onRated) onRated(stars);
    });
}

void RatingModal::ShowStars(int stars) {
    for (int place = 0; place < std::ssize(starImages); ++place) starImages[static_cast<std::size_t>(place)]->sprite = place < stars ? star : emptyStar;
}

}  // namespace Larkspur::Presentation::UI
