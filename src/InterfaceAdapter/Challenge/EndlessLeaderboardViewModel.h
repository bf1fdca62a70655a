#pragma once
// The boards of the endless challenge. Places count from 1.
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"

namespace Larkspur::InterfaceAdapter {

struct BaseScoreView {
    int Position = 0;
    std::string Score;
};

struct CountryScoreView : BaseScoreView {
    std::string CountryIsoCode;
};

struct WorldScoreView : BaseScoreView {
    std::string PlayerName, PlayerId;
};

/// A player of the own country.
struct LocalScoreView : BaseScoreView {
    std::string PlayerName, PlayerId;
    std::string CountryIsoCode;
};

struct EndlessLeaderboardViewModel : Common::ViewModel {
    std::string SelfUserId;         // empty when the player is not signed in
    int PreviousSelfPosition = 0;   // 0 is none
    int CurrentSelfPosition = 0;
    std::string SelfCountryIsoCode;
    bool IsEndlessRewardValid = false;  // it can be claimed now
    std::vector<WorldScoreView> WorldScores;
    std::vector<CountryScoreView> CountryScores;
    std::vector<LocalScoreView> LocalScores;

    bool HasRankChanged() const { return PreviousSelfPosition > 0 && PreviousSelfPosition != CurrentSelfPosition; }
    bool IsUserRankedUp() const { return PreviousSelfPosition > 0 && CurrentSelfPosition < PreviousSelfPosition; }
};

}  // namespace Larkspur::InterfaceAdapter
