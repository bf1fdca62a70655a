/*
 * Turns screens, modals, buttons, advertisements and changes of focus into short paths. They all
 * meet in Leave, which writes the path to the log and then adds it as an event.
 */
#pragma once
#include "Core/Infrastructures/Analytics.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Services/EventCollector.h"

namespace Larkspur::Presentation::Infrastructures {

/// Leaves its breadcrumbs in the game's log, where they lead to whatever went wrong, and among the events of the analytics.
class FirebaseCrashlytics : public Core::ICrashlytics {
public:
    explicit FirebaseCrashlytics(std::shared_ptr<Services::EventCollector> events) : _events(std::move(events)) {
        // The handler holds a bare `this`, so it must not be called once this object is gone.
        Engine::MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool isFocused) { Leave(isFocused ? "ApplicationGotFocus" : "ApplicationLostFocus"); });
    }

    void LogScreen(const std::string& screenName) override { Leave("Screen/" + screenName); }
    void LogModal(const std::string& modalName) override { Leave("Modal/" + modalName); }
    // "Screen." or "Modal." keeps buttons of equal names apart: "Close" on the screen "Home" gives
    // "Button/Screen.Home.Close".
    void LogScreenButton(const std::string& screenName, const std::string& buttonName) override { Leave("Button/Screen." + screenName + "." + buttonName); }
    void LogModalButton(const std::string& modalName, const std::string& buttonName) override { Leave("Button/Modal." + modalName + "." + buttonName); }
    void LogAdvertisement(Core::AdsProviderType adsProviderType, Core::AdsType adsType, const std::string& placement) override {
        Leave(Engine::Format("Advertise/{0}.{1}.{2}", adsProviderType, adsType, placement));
    }

private:
    void Leave(const std::string& breadcrumb) {
        // The path is passed as an argument and not as the format, so braces in a name stay plain
        // text. Logging comes first, which keeps the breadcrumb even when adding the event fails.
        Engine::LogInformation("{0}", breadcrumb);
        try {
            _events->Add("screen_view", {{"screen_name", breadcrumb}, {"screen_class", "BrambleGamehostActivity"}});
        } catch (const std::exception& error) {
            // The error ends here, so a failed event does not disturb the screen or button that
            // reported it.
            Engine::LogWarning("[Crashlytics] {0}", error);
        }
    }

    std::shared_ptr<Services::EventCollector> _events;
};

}  // namespace Larkspur::Presentation::Infrastructures
