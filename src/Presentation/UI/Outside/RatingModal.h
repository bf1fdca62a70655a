#pragma once
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

struct RatingModalConfig : MessageModalConfig {
    int Stars = 0;  // that the player gave before
    std::function<void(int stars)> OnRated;
};

/// Asks how the player likes the game. A tap on a star is the answer, and is seen before the dialog goes.
class RatingModal : public BaseModal<RatingModalConfig> {
public:
    std::vector<Engine::Ref<Engine::Button>> starButtons;
    std::vector<Engine::Ref<Engine::Image>> starImages;
    Engine::Asset<Engine::Sprite> star, emptyStar;
    DESCRIBE_DERIVED(RatingModal, BaseModal, starButtons, starImages, star, emptyStar)

protected:
    void OnInitialize() override;
    void UpdateModal(const RatingModalConfig& config) override;

private:
    void ShowStars(int stars);
    Engine::Task<> Rate(int stars);

    bool _isRated = false;
};

}  // namespace Larkspur::Presentation::UI
