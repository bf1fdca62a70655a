/*
 * Plays an ad network for tests: Start and Load raise the outcome held in `start` and `load`, or
 * nothing when it is empty, and Show takes its outcome from `answers`. Notices are raised from
 * inside the call, so listeners must expect one before Load or Show has returned. `loads` and
 * `shows` record what was asked for.
 */
#pragma once
#include "Services/AdNetwork.h"

namespace Larkspur::Services {

/// Does what the test says, in the order of its answers; the last one goes on.
class ScriptedAdNetwork : public AdNetwork {
public:
    enum Answer { Reward, Close, Failure, Error, Silence };
    std::optional<bool> start = true;     // none: silence
    std::optional<bool> load = true;
    std::vector<Answer> answers = {Reward};
    std::vector<std::string> loads;  // the ids
    int shows = 0;

    void Start() override {
        if (start) onStarted.Raise(*start);
    }
    void Load(AdFormat format, const std::string& unitId) override {
        loads.push_back(unitId);
        if (load) onNotice.Raise({.format = format, .kind = *load ? AdNotice::Loaded : AdNotice::LoadFailed, .unitId = unitId});
    }
    void Show(AdFormat format, const std::string& unitId) override {
        // With {Failure, Reward} the first call fails and later ones reward, as the index stops at
        // size - 1. `answers` needs at least one entry, or size - 1 wraps around. Banners use up
        // an answer too.
        const auto answer = answers[std::min(answers.size() - 1, static_cast<std::size_t>(shows++))];
        const auto tell = [&](AdNotice::Kind kind) { onNotice.Raise({.format = format, .kind = kind, .unitId = unitId}); };
        if (answer == Error) throw std::runtime_error("out of order");
        if (answer == Failure) tell(AdNotice::DisplayFailed);
        if (answer == Silence || answer == Failure || format == AdFormat::Banner) return;
        tell(AdNotice::Displayed);
        if (answer == Reward) tell(AdNotice::RewardReceived);
        tell(AdNotice::Hidden);
    }
    void HideBanner(const std::string&) override {}
};

}  // namespace Larkspur::Services
