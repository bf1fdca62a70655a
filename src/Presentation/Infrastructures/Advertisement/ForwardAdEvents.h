/*
 * Passes the advertisement events of one handler on to another, so that listeners of the outer one
 * need not know which object raised them.
 */
#pragma once
#include "Core/Infrastructures/Advertisement.h"

namespace Larkspur::Presentation::Infrastructures {

/// What one tells, the other tells as well. Both must live equally long.
inline void ForwardAdEvents(Core::IAdsEventHandler& from, Core::IAdsEventHandler& to) {
    // The argument types are deduced from both events, so a pair whose types differ does not
    // compile.
    const auto forward = [&to]<class... Args>(Engine::Event<Args...>& event, Engine::Event<Args...>& next) {
        // Holds a reference to the target event, not a copy of it, so that it also reaches whoever
        // subscribes there later.
        event.Subscribe(to, [&next](Args... args) { next.Raise(args...); });
    };
    forward(from.onAdDisplayed, to.onAdDisplayed);
    forward(from.onAdRewardReceived, to.onAdRewardReceived);
    forward(from.onAdRevenuePaid, to.onAdRevenuePaid);
    forward(from.onAdRequested, to.onAdRequested);
    forward(from.onAdLoaded, to.onAdLoaded);
    forward(from.onAdFailedToShow, to.onAdFailedToShow);
    forward(from.onAdClicked, to.onAdClicked);
    forward(from.onAdClosed, to.onAdClosed);
    forward(from.onAdInfoReady, to.onAdInfoReady);
}

}  // namespace Larkspur::Presentation::Infrastructures
