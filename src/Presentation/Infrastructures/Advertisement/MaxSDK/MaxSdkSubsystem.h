#pragma once
// One format of advertisement: whether one is loaded, under which of its two ids, and what the network says about it. Waits for the network have
// limits, and run on while the game stands still.
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkConfig.h"
#include "Services/AdNetwork.h"

namespace Larkspur::Presentation::Infrastructures {

class MaxSdkSubsystem : public Core::IAdsEventHandler {
public:
    const Core::AdsType AdsType;
    Core::AdState State = Core::AdState::Idle;
    std::string CurrentUnitId;
    Core::AdsRequest CurrentRequest{AdsType, Core::AdvertiseZones::NOT_RECOGNIZED};  // the last that was shown

    /// Loads one ahead, with five attempts under the two ids in turn. Whoever has failed with all of them rests until a show is asked for.
    Engine::Task<> LoadAndWaitForResult();
    virtual Engine::Task<> TryLoadAds(bool isCaching) = 0;
    virtual Engine::Task<Core::AdsStatus> TryShowAd(Core::AdsRequest request) = 0;

protected:
    MaxSdkSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config, Core::AdsType adsType, Services::AdFormat format, double loadingTimeout);
    ~MaxSdkSubsystem() override;

    /// False when one is loaded, loading or on the screen.
    bool RequestLoad(bool isCaching);
    /// A load that has not succeeded is repeated once.
    Engine::Task<> RetryLoad(bool isCaching);
    /// Puts what is loaded on the screen. What keeps the network from it counts as a failed show.
    void Show(Core::AdsRequest request);

    virtual void OnLoadFailed(const std::string& /*error*/) { State = Core::AdState::LoadingFailed; }
    virtual void OnRewardReceived() {}
    virtual void OnHidden() {}
    void OnAdFailedToShow(const std::string& errorMessage);

    Services::AdNetwork& Network;
    static constexpr double showingTimeout = 30;  // much longer than any film

private:
    std::string HighUnitId() const { return _config.GetUnitId(AdsType, false); }
    std::string FallbackUnitId() const { return _config.GetUnitId(AdsType, true); }
    void SwitchToHighUnitId();
    void SwitchToFallbackUnitId();
    void ToggleSwitchCurrentUnitId();
    /// Where the player is when it is loaded or fails.
    std::string Placement() const;
    void OnNotice(const Services::AdNotice& notice);
    Engine::Task<> EndLoad(int load);

    const MaxSdkConfig& _config;
    Services::AdFormat _format;
    double _loadingTimeout;  // seconds
    int _load = 0;           // numbers the loads
    int _retryCounter = 0;
    bool _isCaching = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
