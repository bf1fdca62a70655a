/*
 * Checks that a request for an ad ends with the right status and in bounded time, whatever the
 * network does. The fixture joins the ads to a scripted network and an online switch, which tests
 * change between requests. Watch starts a rewarded request, and Await steps the loop until it is
 * answered and measures the time. A request also starts the ads when nobody has called Initialize,
 * and several tests rely on that.
 */
#include "Presentation/Infrastructures/Advertisement/Advertisement.h"

#include "Engine/Scenes/MainLoop.h"
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkAdvertisement.h"
#include "Presentation/Infrastructures/InstallReference/DefaultInstallReference.h"
#include "Presentation/Infrastructures/RemoteConfig/MockRemoteConfig.h"
#include "tests/Persistence/StandInStorages.h"
#include "tests/Services/ScriptedAdNetwork.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Engine;
using Core::AdsStatus;
using Core::AdvertiseZones;
using Network = Services::ScriptedAdNetwork;

struct AdvertisementTest : testing::Test {
    AdvertisementTest() {
        installReference.BindDependency(remoteConfig);
        ads.BindDependencies(preferences, installReference, remoteConfig);
        remoteConfig.Initialize().Forget();
        installReference.Initialize().Forget();
    }
    // Requests may still be waiting when a test ends. They are ended in the body, while loop,
    // network and ads still exist; members are destroyed only afterwards.
    ~AdvertisementTest() override {
        ads.EndLife();
        TaskPromiseBase::EndAllFree();
    }

    Task<AdsStatus> Watch() {
        const auto answer = co_await ads.ShowRewarded(Core::RewardedAdsRequest(AdvertiseZones::REVIVE));
        co_return answer.Status;
    }
    /// What came of it, and how long that took.
    std::pair<AdsStatus, double> Await(Task<AdsStatus> task) {
        // Unscaled time goes on when the game stands still, so the duration is right at scale 0
        // too. Nothing limits the loop: the request has to end by itself.
        const double start = loop.time.Unscaled();
        while (!task.IsDone()) loop.Step(0.05f);
        return {task.GetResult(), loop.time.Unscaled() - start};
    }

    LogCapture log;
    MainLoop loop;
    std::shared_ptr<Network> network = std::make_shared<Network>();
    Persistence::StandInPreferences preferences;
    MockRemoteConfig remoteConfig;
    DefaultInstallReference installReference;
    bool isOnline = true;
    // Both lambdas read isOnline at each call, so a test can go offline after the ads are built.
    Advertisement ads{AdsProvidersConfig{{{Core::AdsProviderType::MaxSDK, [this] { return std::make_shared<MaxSdkAdvertisement>(network, [this] { return isOnline; }); }}}},
                      [this] { return isOnline; }};
};

/// A revive is asked for while the game stands still.
TEST_F(AdvertisementTest, EveryRequestEndsAlsoInAStandingGame) {
    ads.Initialize().Forget();
    loop.Run(0.5f);
    ASSERT_TRUE(ads.IsInitialized());
    loop.time.scale = 0;
    // The answers follow the order of the rows below. The reward after the silence shows that an
    // ad that timed out does not block the next request.
    network->answers = {Network::Reward, Network::Close, Network::Failure, Network::Error, Network::Silence, Network::Reward};
    const struct {
        AdsStatus status;
        double most;  // seconds
    } table[] = {{AdsStatus::RewardReceived, 1}, {AdsStatus::Closed, 2.5}, {AdsStatus::Failed, 1.5}, {AdsStatus::Failed, 1.5}, {AdsStatus::Timeout, 32}, {AdsStatus::RewardReceived, 1.5}};
    for (const auto& [status, most] : table) {
        const auto [answer, seconds] = Await(Watch());
        EXPECT_EQ(answer, status) << network->shows;
        EXPECT_LT(seconds, most) << network->shows;
    }
    network->load = {};
    const auto [answer, seconds] = Await(Watch());
    EXPECT_EQ(answer, AdsStatus::Timeout);
    EXPECT_NEAR(seconds, 9, 0.5);
}

// Both are asked for in the same frame. When the first is done, the waiting one still counts as
// ongoing, and it then needs about a second of its own.
TEST_F(AdvertisementTest, OneComesAfterTheOther) {
    const auto first = Watch(), second = Watch();
    EXPECT_EQ(Await(first).first, AdsStatus::RewardReceived);
    EXPECT_TRUE(ads.AnyOngoingAds());
    EXPECT_EQ(network->shows, 1);
    const auto [answer, seconds] = Await(second);
    EXPECT_EQ(answer, AdsStatus::RewardReceived);
    EXPECT_NEAR(seconds, 1, 0.2);
    loop.Run(1);
    EXPECT_FALSE(ads.AnyOngoingAds());
}

TEST_F(AdvertisementTest, ARefusedStartIsTriedAgain) {
    isOnline = false;
    EXPECT_EQ(Await(Watch()).first, AdsStatus::Timeout);
    isOnline = true;
    network->start = false;
    const auto [refused, seconds] = Await(Watch());
    EXPECT_EQ(refused, AdsStatus::Timeout);
    EXPECT_LT(seconds, 1);
    // When the start gives no answer, the request gives up after about 10 seconds: 2 have run
    // before the check, so about 8 remain.
    network->start = {};
    const auto waiting = Watch();
    loop.Run(2);
    EXPECT_FALSE(waiting.IsDone());
    EXPECT_NEAR(Await(waiting).second, 8, 0.5);
    network->start = true;
    ads.StartAdCaching();  // remembered until the provider is there
    EXPECT_EQ(Await(Watch()).first, AdsStatus::RewardReceived);
    loop.Run(6);
    EXPECT_TRUE(std::ranges::count(network->loads, "interstitial-high") == 1);
}

TEST_F(AdvertisementTest, LoadsUnderBothIdsInTurnAndThenRests) {
    network->load = false;
    ads.StartAdCaching();
    ads.Initialize().Forget();
    // Loads fail for 100 seconds. Then the list is cleared, and a further minute has to pass
    // without a single load, so the retries must come to an end.
    loop.Run(100, 0.1f);
    const auto isInterstitial = [](const std::string& unitId) { return unitId.starts_with("interstitial"); };
    std::vector<std::string> loads;
    std::ranges::copy_if(network->loads, std::back_inserter(loads), isInterstitial);
    EXPECT_EQ(loads.front(), "interstitial-high");
    const auto count = loads.size();
    network->loads.clear();
    loop.Run(60, 0.1f);
    EXPECT_TRUE(network->loads.empty()) << count;
    network->load = true;
    EXPECT_EQ(Await(Watch()).first, AdsStatus::RewardReceived);  // whoever asks wakes it
}

/// Nobody is greeted with one; the rules for it hold all the same.
TEST_F(AdvertisementTest, CountsTheStartsForThoseAtTheOpening) {
    ads.Initialize().Forget();
    loop.Run(1);
    const auto open = [&] { return ads.ShowOpenApp(Core::AppOpenAdsRequest(false)); };
    open().Forget();
    EXPECT_EQ(preferences.GetInt("GameLaunchCount", 0), 0);  // too early
    // The calls lie 31 seconds apart. The first two are counted and answered at once; the third is
    // counted and still waits when it is checked.
    for (int launch = 1; launch <= 3; ++launch) {
        loop.Run(31, 0.1f);
        const auto answer = open();
        EXPECT_EQ(answer.IsDone(), launch < 3);
        EXPECT_EQ(preferences.GetInt("GameLaunchCount", 0), launch);
    }
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
