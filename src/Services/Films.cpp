/*
 * Turns requests for advertisements into calls on the theatre and tells the outcome through
 * onNotice. Load raises Loaded before it returns. A film is told as Displayed and then ends in
 * DisplayFailed or Hidden, while showing a banner raises no notice.
 */
#include "Services/Films.h"

#include "Engine/Basics/Format.h"

namespace Larkspur::Services {

void Films::Load(AdFormat format, const std::string& unitId) {
    onNotice.Raise({.format = format, .kind = AdNotice::Loaded, .unitId = unitId, .ad = AdDetails{.unitId = unitId, .format = Engine::EnumName(format)}});
}

void Films::Show(AdFormat format, const std::string& unitId) {
    if (format == AdFormat::Banner) _theatre->ShowBanner(true);
    else Play(format, unitId).Forget();
}

// The id is taken by value, since the film may outlast the caller's string.
Engine::Task<> Films::Play(AdFormat format, std::string unitId) {
    Tell(format, unitId, AdNotice::Displayed);
    bool isSeen = false;
    std::string error;
    try {
        isSeen = co_await _theatre->PlayNextFilm();
    } catch (const std::exception& exception) {
        error = Engine::Format("{0}", exception);
    }
    if (!error.empty()) {
        Tell(format, unitId, AdNotice::DisplayFailed, error);
        co_return;
    }
    // The reward is told before Hidden, and a film broken off early brings Hidden alone.
    if (isSeen && format == AdFormat::Rewarded) Tell(format, unitId, AdNotice::RewardReceived);
    Tell(format, unitId, AdNotice::Hidden);
}

void Films::Tell(AdFormat format, const std::string& unitId, AdNotice::Kind kind, std::string error) const {
    onNotice.Raise({.format = format, .kind = kind, .unitId = unitId, .error = std::move(error)});
}

}  // namespace Larkspur::Services
