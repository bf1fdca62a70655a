/*
 * Runs the internet checker and the geolocation lookup against a local HTTP server, so that both
 * make real requests. Each test owns a main loop and drives it by hand; probes and answers come
 * through only while that loop runs. The server's lambda chooses the answer, its list of asked
 * paths shows how many requests arrived, and the log capture shows what was reported.
 */
#include <gtest/gtest.h>

#include <atomic>

#include "Common/GeoLocation/GeoLocation.h"
#include "Common/Utilities/InternetChecker.h"
#include "Engine/Basics/Log.h"
#include "tests/LocalServer.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;

TEST(InternetChecker, ReportsEachChange) {
    // Atomic, since the test changes it while the server's lambda may be reading it.
    std::atomic<const char*> now = "/page";
    const LocalServer server([&](const std::string& path) -> std::string {
        // Only the root path follows the switch. A redirect that is followed comes back as /page
        // and gets the page, whatever the switch holds.
        const std::string place = path == "/" ? now.load() : path;
        if (place == "/page") return LocalServer::Answer("200 OK", "here");
        if (place == "/moved") return LocalServer::Answer("301 Moved Permanently", "", "Location: /page\r\n");
        if (place == "/silent") return "";
        return LocalServer::Answer("503 Service Unavailable");
    });
    LogCapture log;
    MainLoop loop;
    bool hasNetwork = true;
    auto& object = SceneObject::Create("InternetChecker");
    auto& checker = object.AddComponent<InternetChecker>(server.Address("/"), [&] { return hasNetwork; });
    std::vector<bool> changes;
    checker.onInternetStateChanged.Subscribe(changes, [&](bool isOnline) { changes.push_back(isOnline); });
    EXPECT_EQ(&InternetChecker::Instance(), &checker);

    // Switches the server's answer, runs the loop long enough for another probe to fall due, then
    // waits until a new request has arrived and exactly the given number of changes has been told.
    const auto waitForNextProbe = [&](const char* what, std::size_t changesThen) {
        now = what;
        const auto asked = server.Asked().size();
        loop.Run(10.1f, 0.1f);
        return RunUntil(loop, [&] { return server.Asked().size() > asked && changes.size() == changesThen; });
    };
    EXPECT_TRUE(RunUntil(loop, [&] { return server.Asked().size() == 1; }));
    EXPECT_TRUE(waitForNextProbe("/broken", 1));
    EXPECT_TRUE(waitForNextProbe("/moved", 2));
    // The count is still 2 here, because the request hangs without an answer. The third change
    // comes when the checker gives up on it during the 8.1 seconds below.
    EXPECT_TRUE(waitForNextProbe("/silent", 2));
    loop.Run(8.1f, 0.1f);
    EXPECT_TRUE(log.Has(LogLevel::Warning, "[InternetChecker] HttpClient Ping Canceled"));
    EXPECT_EQ(changes, (std::vector{false, true, false}));
    EXPECT_TRUE(waitForNextProbe("/page", 4));

    // Without a network the checker reports offline and asks nothing, so the server's count must
    // stand still.
    hasNetwork = false;
    const auto asked = server.Asked().size();
    loop.Run(10.5f, 0.1f);
    EXPECT_FALSE(checker.CurrentInternetState());
    EXPECT_EQ(server.Asked().size(), asked);

    // A second checker doesn't replace the first: its object is gone after one step, and the
    // instance is still the old one.
    const Ref<SceneObject> second = SceneObject::Create("Second");
    second->AddComponent<InternetChecker>();
    loop.Step(0.1f);
    EXPECT_FALSE(second);
    EXPECT_EQ(&InternetChecker::Instance(), &checker);
}

TEST(GeoLocation, AsksOnceAndTellsEverybody) {
    // An answer without a country counts as unreadable as a whole: its IP is dropped as well, and
    // callers get an empty IP and "Unknown".
    const struct {
        std::string answer, ip, country, logged;
        LogLevel level;
    } cases[] = {
        {LocalServer::Answer("200 OK", R"({"ip": "10.1.2.3", "countryCode": "IS", "city": "Vik"})"), "10.1.2.3", "IS", "Successfully fetched - IP: 10.1.2.3, Country: IS",
         LogLevel::Information},
        {LocalServer::Answer("200 OK", R"({"ip": "10.1.2.3"})"), "", "Unknown", "Failed to parse response: ", LogLevel::Error},
        {LocalServer::Answer("200 OK", "<html>"), "", "Unknown", "Failed to parse response: ", LogLevel::Error},
        {LocalServer::Answer("404 Not Found"), "", "Unknown", "Failed to fetch geo data: ", LogLevel::Warning},
    };
    for (const auto& each : cases) {
        LogCapture log;
        MainLoop loop;
        const LocalServer server([&](const std::string&) { return each.answer; });
        auto& geoLocation = SceneObject::Create("GeoLocation").AddComponent<GeoLocation>(server.Address("/geodetector.php"));
        std::string told;
        const auto tell = [&](const char* name) {
            return [&told, name](const std::string& ip, const std::string& country) { told += name + ip + country + " "; };
        };
        geoLocation.CheckGeoLocation(tell("first:"));
        // Stands between two others to show that a callback that throws doesn't keep the next one
        // from being told.
        geoLocation.CheckGeoLocation([](auto&, auto&) { throw std::runtime_error("somebody stumbles"); });
        geoLocation.CheckGeoLocation(tell("second:"));
        EXPECT_EQ(told, "");
        EXPECT_TRUE(RunUntil(loop, [&] { return !told.empty(); }));
        // Asked after the answer is in, so it is told at once, without another run of the loop.
        geoLocation.CheckGeoLocation(tell("late:"));
        const auto answer = each.ip + each.country + " ";
        EXPECT_EQ(told, "first:" + answer + "second:" + answer + "late:" + answer);
        // A failure is kept like a success: the late caller causes no second request.
        EXPECT_EQ(server.Asked().size(), 1u);
        EXPECT_TRUE(log.Has(each.level, "[GeoLocation] " + each.logged));
    }
}

}  // namespace
}  // namespace Larkspur::Common
