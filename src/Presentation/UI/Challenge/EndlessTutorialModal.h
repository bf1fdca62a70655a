/*
 * Brings the coins of the first places into the texts of a modal. A config reads them from the
 * game design and formats them as it is made, and UpdateModal writes them out with an "x" in
 * front.
 */
#pragma once
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct EndlessTutorialModalConfig : Common::ModalConfig {
    std::vector<std::string> CoinRewards = CoinsOfFirstPlaces();

private:
    static std::vector<std::string> CoinsOfFirstPlaces() {
        const auto& design = Common::MvvmRepo::GameDesignConfig().EndlessRewardConfig;
        std::vector<std::string> coins;
        // Places count from 1 and the list from 0, so coins[0] belongs to the first place.
        for (int place = 1; place <= design.PlacesInRules; ++place) coins.push_back(Engine::FormatForPlayer("{0:N0}", design.GetCoins(place)));
        return coins;
    }
};

/// What the weekly challenge is about, and what its first places win.
class EndlessTutorialModal : public TipModal<EndlessTutorialModalConfig> {
public:
    std::vector<Engine::Ref<Engine::Text>> leaderboardRewardTexts;
    DESCRIBE_DERIVED(EndlessTutorialModal, TipModal, leaderboardRewardTexts)

protected:
    void UpdateModal(const EndlessTutorialModalConfig& config) override {
        // The shorter list decides: with 3 texts and 5 rewards, only 3 are written.
        for (std::size_t place = 0; place < std::min(leaderboardRewardTexts.size(), config.CoinRewards.size()); ++place) {
            leaderboardRewardTexts[place]->SetText("x" + config.CoinRewards[place]);
        }
    }
};

}  // namespace Larkspur::Presentation::UI
