#pragma once
// The boards of the weekly challenge. Places count from 1.
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Engine/Assets/Sprite.h"

namespace Larkspur::InterfaceAdapter {

struct BaseScoreView {
    int Position = 0;
    std::string Score;
    std::string CountryIsoCode;  // empty: of no land
};

struct CountryScoreView : BaseScoreView {};

struct WorldScoreView : BaseScoreView {
    std::string PlayerName, PlayerId;
    Engine::Asset<Engine::Sprite> Van;  // none for somebody whom only the board knows
};

/// A player of the own land.
using LocalScoreView = WorldScoreView;

struct EndlessLeaderboardViewModel : Common::ViewModel {
    std::string SelfUserId;
    int PreviousSelfPosition = 0;  // on the world's board, where the player saw himself last; before the first time he comes from its end
    int CurrentSelfPosition = 0;   // 0: he has not driven this week
    std::string SelfCountryIsoCode;
    bool IsEndlessRewardValid = false;  // his last run has raised his score
    bool CanDrive = false;              // the challenge is open, and he may enter
    std::vector<WorldScoreView> WorldScores;
    std::vector<CountryScoreView> CountryScores;
    std::vector<LocalScoreView> LocalScores;

    bool HasRankChanged() const { return PreviousSelfPosition > 0 && CurrentSelfPosition != PreviousSelfPosition; }
    bool IsUserRankedUp() const { return CurrentSelfPosition > 0 && CurrentSelfPosition < PreviousSelfPosition; }
};

}  // namespace Larkspur::InterfaceAdapter
