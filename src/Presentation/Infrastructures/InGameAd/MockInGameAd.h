#pragma once
#include "Core/Infrastructures/Advertisement.h"

namespace Larkspur::Presentation::Infrastructures {

/// Nothing is advertised beside the road.
class MockInGameAd : public Core::IInGameAds {
public:
    MockInGameAd() { FinishInitialization(true); }
};

}  // namespace Larkspur::Presentation::Infrastructures
