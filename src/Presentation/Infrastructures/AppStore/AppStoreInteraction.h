#pragma once
#include "Core/Infrastructures/Platform.h"
#include "Services/Reviews.h"

namespace Larkspur::Presentation::Infrastructures {

/// There is no store to open: both roads lead to a card with five stars. Who has answered is not asked again, but may change the answer.
class AppStoreInteraction : public Core::IAppStoreInteraction {
public:
    explicit AppStoreInteraction(std::function<std::shared_ptr<Services::Reviews>()> open = OpenOnThisDevice) : _open(std::move(open)) {}

    void ShowRateUs() override { ShowCard().Forget(); }
    /// Ends with the card, but after 10 s at the latest; the card stays.
    Engine::Task<> RequestInAppReview() override;
    bool HasReview() override { return Reviews().Stars().has_value(); }

private:
    static std::shared_ptr<Services::Reviews> OpenOnThisDevice();
    Services::Reviews& Reviews();
    Engine::Task<> ShowCard();

    std::function<std::shared_ptr<Services::Reviews>()> _open;
    std::shared_ptr<Services::Reviews> _reviews;
};

}  // namespace Larkspur::Presentation::Infrastructures
