#pragma once
#include <deque>

#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Task.h"
#include "InterfaceAdapter/Run/ViewStuntReward.h"

namespace Larkspur::Presentation::UI {

/// Counts the seconds in the air, and calls out what a stunt has earned: one reward after the other.
class HUDStuntFeedback : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> airtimeBanner, rewardBanner;
    Engine::Ref<Engine::Text> airtimeText, rewardText;  // on them
    float minVisibleAirtime = 1, bigAirSeconds = 2, hugeAirSeconds = 3;
    float rewardDisplayDuration = 0.8f;
    DESCRIBE(HUDStuntFeedback, airtimeBanner, rewardBanner, airtimeText, rewardText, minVisibleAirtime, bigAirSeconds, hugeAirSeconds, rewardDisplayDuration)

    void SetAirtimeThresholds(float minVisible, float bigAir, float hugeAir);
    void OnAirborne();
    void OnLanded();
    void OnRewarded(const InterfaceAdapter::ViewStuntReward& reward);
    void ResetUI();

    void OnUpdate() override;

private:
    Engine::Task<> ShowRewards();

    std::deque<InterfaceAdapter::ViewStuntReward> _rewards;
    bool _isAirborne = false, _isShowingRewards = false;
    float _airborneTime = 0;
};

}  // namespace Larkspur::Presentation::UI
