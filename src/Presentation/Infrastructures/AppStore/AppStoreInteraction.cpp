/*
 * Asks for stars on a modal card and stores the answer in a review file, which is opened at its
 * first use. Both ways of asking go through ShowCard, but RequestInAppReview skips it once stars
 * are stored.
 */
#include "Presentation/Infrastructures/AppStore/AppStoreInteraction.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Presentation/UI/Outside/RatingModal.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

std::shared_ptr<Services::Reviews> AppStoreInteraction::OpenOnThisDevice() { return std::make_shared<Services::FileReviews>(DataFolder() / "review.json"); }

Services::Reviews& AppStoreInteraction::Reviews() {
    if (!_reviews) _reviews = _open();
    return *_reviews;
}

Task<> AppStoreInteraction::ShowCard() {
    UI::RatingModalConfig config;
    config.Stars = Reviews().Stars().value_or(0);
    // Holds a share of the reviews, since the card can outlast the wait and even this object.
    // `_reviews` is already set here, because Reviews() ran in the line above.
    config.OnRated = [reviews = _reviews](int stars) { reviews->Give(stars); };
    return Common::MvvmRepo::GetModal<UI::RatingModal>()->InternalShow(std::move(config)).GetTask();
}

Task<> AppStoreInteraction::RequestInAppReview() {
    constexpr double longestWait = 10;
    try {
        if (!Reviews().Stars()) co_await WithTimeout(ShowCard(), longestWait, Clock::Unscaled);
    } catch (const TimedOut&) {
        // the player takes his time
    } catch (const std::exception& error) {
        LogWarning("[AppStoreInteraction] In-app review failed: {0}", error);
    }
}

}  // namespace Larkspur::Presentation::Infrastructures
