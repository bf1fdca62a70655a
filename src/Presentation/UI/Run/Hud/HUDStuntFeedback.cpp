/*
 * Two banners run side by side here. Between OnAirborne and OnLanded the frame update adds up the
 * time in the air and rewrites the airtime text. Rewards go into a queue instead, which a single
 * ShowRewards task empties, so that they never cover each other. ResetUI empties the queue, and a
 * task that is still waiting then ends after its delay.
 */
#include "Presentation/UI/Run/Hud/HUDStuntFeedback.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Busy.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::StuntType;
using InterfaceAdapter::ViewStuntReward;

namespace {

// A clean delivery has no words of its own, so 50 coins read " +50". With no coins the number is
// left out.
std::string GetRewardText(const ViewStuntReward& reward) {
    const auto& texts = Texts::Get();
    auto words = reward.Type == StuntType::CleanDelivery ? std::string() : texts(Format("Stunt_{0}", reward.Type));
    if (reward.IsCombo) words = texts("stunt_combo", words);
    return words + (reward.Coins > 0 ? Format(" +{0}", reward.Coins) : "");
}

}  // namespace

void HUDStuntFeedback::SetAirtimeThresholds(float minVisible, float bigAir, float hugeAir) {
    minVisibleAirtime = minVisible;
    bigAirSeconds = bigAir;
    hugeAirSeconds = hugeAir;
}

void HUDStuntFeedback::OnAirborne() {
    _airborneTime = 0;
    _isAirborne = true;
}

void HUDStuntFeedback::OnLanded() {
    _isAirborne = false;
    airtimeBanner->SetActive(false);
}

void HUDStuntFeedback::OnUpdate() {
    if (!_isAirborne) return;
    _airborneTime += Time().FrameTime();
    if (_airborneTime < minVisibleAirtime) return;
    airtimeBanner->SetActive(true);
    // The highest threshold is tested first: with the defaults, 2.4 seconds are below 3 but not
    // below 2, and give "airtime_big".
    airtimeText->SetText(Texts::Get()(_airborneTime >= hugeAirSeconds ? "airtime_huge" : _airborneTime >= bigAirSeconds ? "airtime_big" : "airtime", _airborneTime));
}

void HUDStuntFeedback::OnRewarded(const ViewStuntReward& reward) {
    _rewards.push_back(reward);
    // A running task finds the new entry in its own loop; a second one would write over the same
    // banner.
    if (!_isShowingRewards) ShowRewards().Forget();
}

Task<> HUDStuntFeedback::ShowRewards() {
    const Busy busy(_isShowingRewards);
    auto& banner = *rewardBanner;
    while (!_rewards.empty()) {
        const auto reward = _rewards.front();
        _rewards.pop_front();
        rewardText->SetText(GetRewardText(reward));
        banner.SetActive(true);
        banner.SetLocalScale({1, 1, 1});
        PunchScale(banner, 0.3f, {.seconds = 0.25f});
        Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::StarPop, reward.IsCombo ? 1.2f : 1);
        co_await Delay(rewardDisplayDuration);
    }
    banner.SetActive(false);
}

void HUDStuntFeedback::ResetUI() {
    _rewards.clear();
    OnLanded();
    rewardBanner->SetActive(false);
}

}  // namespace Larkspur::Presentation::UI
