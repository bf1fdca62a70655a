#pragma once
#include "Core/Infrastructures/RemoteConfig.h"

namespace Larkspur::Presentation::Infrastructures {

/// Tells analytics what the player is worth to advertisers: the group of the last session at once, this session's after its first interstitial.
class BrambleSegmentation : public Core::ISegmentation {
public:
    void BindDependencies(Core::IRemoteConfig& remoteConfig, Core::IAdvertisement& advertisement, Core::IAnalytics& analytics,
                          Core::ILocalPrefsStorage& localPrefsStorage) override;
    Engine::Task<> Initialize() override;

    Core::SegmentGroup SegmentGroup = Core::SegmentGroup::None;

private:
    Engine::Task<> AssignCachedSegment();
    Engine::Task<> AssignFreshSegment();
    Engine::Task<> Report(Core::SegmentGroup group);

    Core::IRemoteConfig* _remoteConfig = nullptr;
    Core::IAdvertisement* _advertisement = nullptr;
    Core::IAnalytics* _analytics = nullptr;
    Core::ILocalPrefsStorage* _localPrefsStorage = nullptr;
    Core::SegmentationData _segmentationData;
};

}  // namespace Larkspur::Presentation::Infrastructures
