#include "Presentation/UI/Outside/RatingModal.h"

namespace Larkspur::Presentation::UI {

void RatingModal::OnInitialize() {
    BaseModal::OnInitialize();
    for (int place = 0; place < std::ssize(starButtons); ++place) {
        starButtons[static_cast<std::size_t>(place)]->onClick.Subscribe(*this, [this, stars = place + 1] {
            ShowStars(stars);
            Answer([onRated = Config().OnRated, stars] {
                if (onRated) onRated(stars);
            });
        });
    }
}

void RatingModal::UpdateModal(const RatingModalConfig& config) {
    BaseModal::UpdateModal(config);
    ShowStars(config.Stars);
}

void RatingModal::ShowStars(int stars) {
    for (int place = 0; place < std::ssize(starImages); ++place) starImages[static_cast<std::size_t>(place)]->sprite = place < stars ? star : emptyStar;
}

}  // namespace Larkspur::Presentation::UI
