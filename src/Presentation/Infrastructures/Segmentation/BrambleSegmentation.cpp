/*
 * Sorts the player into a group by the eCPM of the first interstitial. Initialize waits for the
 * remote table, then starts two independent tasks: one reports the group stored by an earlier
 * session, the other waits for an ad, picks the band, stores the group for the next session and
 * reports it. Both end in Report, which sets SegmentGroup and tells analytics.
 */
#include "Presentation/Infrastructures/Segmentation/BrambleSegmentation.h"

#include "Core/Infrastructures/Analytics.h"
#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

namespace {

constexpr auto segmentGroupData = "SegmentGroupData";

}  // namespace

void BrambleSegmentation::BindDependencies(Core::IRemoteConfig& remoteConfig, Core::IAdvertisement& advertisement, Core::IAnalytics& analytics,
                                           Core::ILocalPrefsStorage& localPrefsStorage) {
    _remoteConfig = &remoteConfig;
    _advertisement = &advertisement;
    _analytics = &analytics;
    _localPrefsStorage = &localPrefsStorage;
}

Task<> BrambleSegmentation::Initialize() {
    co_await WaitUntil([this] { return _remoteConfig->IsInitializeFinished(); });
    const auto& table = _remoteConfig->RemoteConfigData().SegmentationRemoteConfig.SegmentationDataJson;
    try {
        if (!table.empty()) _segmentationData = ReadStored<Core::SegmentationData>(table, "segmentation_data");
    } catch (const DataError& error) {
        LogError("[BrambleSegmentation] {0}", error);  // the last session's group still counts
    }
    // The start counts as finished before any group is known, so nobody has to wait for an
    // advertisement that may not come.
    FinishInitialization(true);
    AssignCachedSegment().Forget();
    AssignFreshSegment().Forget();
}

Task<> BrambleSegmentation::AssignCachedSegment() {
    co_await WaitUntil([this] { return _localPrefsStorage->IsInitializeFinished(); });
    const auto group = EnumFromName<Core::SegmentGroup>(_localPrefsStorage->GetString(segmentGroupData, ""));
    if (group) co_await Report(*group);
}

Task<> BrambleSegmentation::AssignFreshSegment() {
    // Without bands nothing is stored, so the group from before stays for the next session.
    if (_segmentationData.SegmentGroups.empty()) co_return;
    co_await WaitUntil([this] { return _advertisement->IsInitializeFinished() && _advertisement->GetFirstInterstitialEcpm() > 0; });
    const double ecpm = _advertisement->GetFirstInterstitialEcpm();
    auto group = Core::SegmentGroup::None;
    for (const auto& band : _segmentationData.SegmentGroups) {
        // A band includes its lower bound but not its upper: with bands 0 to 5 and 5 to 20, an
        // eCPM of 5 falls into the second, and 20 into neither, which leaves None.
        if (ecpm < band.MinEcpm || ecpm >= band.MaxEcpm) continue;
        group = band.SegmentGroup;
        break;
    }
    _localPrefsStorage->SetString(segmentGroupData, EnumName(group));
    LogInformation("[{0}] Assigned segment {1} for eCPM {2}", "BrambleSegmentation", group, ecpm);
    co_await Report(group);
}

Task<> BrambleSegmentation::Report(Core::SegmentGroup group) {
    // Set before the wait, so it can be read while analytics is still starting.
    SegmentGroup = group;
    co_await WaitUntil([this] { return _analytics->IsInitializeFinished(); });
    _analytics->SetSegmentGroup(group);
}

}  // namespace Larkspur::Presentation::Infrastructures
