/*
 * Translates reports into events for a shared EventCollector. Resources, progressions and
 * advertisements go out under fixed names with parameters, while design events and free events are
 * paths that serve as the event name themselves. FreeEventPath builds such a path in its
 * constructor, and LogEvent sends only the path. Custom dimensions become properties of the
 * collector. A value that is not allowed, or a missing ad zone, ends in std::invalid_argument,
 * which Analytics::Tell catches and logs.
 */
#pragma once
#include <algorithm>
#include <cctype>

#include "Core/Infrastructures/RemoteConfig.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/DocumentFields.h"
#include "Presentation/Infrastructures/Analytics/AnalyticsProvider.h"
#include "Services/EventCollector.h"

namespace Larkspur::Presentation::Infrastructures {

/// The path under which a free event is reported: its name, and for some events what happened in particular.
class FreeEventPath {
public:
    // Events not named here keep their bare name, and their parameters are not reported at all.
    // For the known ones the order of the calls to Add is the order of the parts in the path.
    FreeEventPath(const std::string& eventName, const Engine::Value::Record& parameters) : _path(eventName), _parameters(parameters) {
        if (eventName == "shop_viewed") {
            // Only the presence of "scroll" matters, not its value, and only after a page: page
            // "skins" with any scroll gives "shop_viewed:skins:scrolled".
            if (Add("page") && Find("scroll")) _path += ":scrolled";
        } else if (eventName == "work_order_interaction") {
            // A missing part is left out without a substitute, so the interaction type moves up if
            // there is no id.
            Add("work_order_id");
            Add("interaction_type");
        } else if (eventName == "work_order_completed") {
            Add("work_order_id");
            _path += ":COMPLETED";
        } else if (eventName == "lootbox_open") {
            Add("lootbox_type");
        } else if (eventName == "cosmetic_equipped") {
            // Substitutes keep every part in its place: type, rarity and name are always the
            // second, third and fourth.
            if (!Add("cosmetic_type")) _path += ":TYPE_NOT_AVAILABLE";
            if (!Add("cosmetic_rarity")) _path += ":RARITY_NOT_AVAILABLE";
            _path += ":" + CosmeticName();
        } else if (eventName == "rewarded_ad_completed" || eventName == "rewarded_ad_tapped") {
            // Without its zone the event is not reported at all.
            if (!Add("ingame_ad_zone")) throw std::invalid_argument(eventName + " needs its ingame_ad_zone");
        }
    }
    const std::string& Text() const { return _path; }

private:
    // Gives the first parameter of that name, or null. The pointer leads into the caller's record.
    const Engine::Value* Find(const char* name) const {
        const auto found = std::ranges::find(_parameters, name, &Engine::Value::Member::name);
        return found == _parameters.end() ? nullptr : &found->value;
    }
    // Adds the value to the path if there is one, and tells whether there was.
    bool Add(const char* name) {
        const auto* value = Find(name);
        if (value) _path += ":" + Engine::TextOf(*value);
        return value != nullptr;
    }
    /// What follows the last stroke of "Skins/Flames", if it is a plain name.
    std::string CosmeticName() const {
        // "Skins/Old Gold 2" gives "Old Gold 2". "Flames" has no stroke, "Skins/" has nothing
        // behind it and "Skins/Red_Hot" has an underscore, so all three give NAME_NOT_AVAILABLE.
        const auto* value = Find("cosmetic_name");
        const auto whole = value ? Engine::TextOf(*value) : "";
        const auto stroke = whole.rfind('/');
        const auto name = stroke == std::string::npos ? "" : whole.substr(stroke + 1);
        // Taken as unsigned char because std::isalnum and std::isspace are undefined for negative
        // values.
        const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || std::isspace(letter); };
        return !name.empty() && std::ranges::all_of(name, isPlain) ? name : "NAME_NOT_AVAILABLE";
    }

    std::string _path;
    // A reference, not a copy: the record must live as long as this object.
    const Engine::Value::Record& _parameters;
};

/// Reports for those who design the game: most events are paths, such as "UI:Main_Menu:Show_Screen".
class GameAnalyticsInfrastructure : public AnalyticsProvider {
public:
    explicit GameAnalyticsInfrastructure(std::shared_ptr<Services::EventCollector> events) : _events(std::move(events)) {}
    std::string Name() const override { return "GameAnalyticsInfrastructure"; }

    Engine::Task<bool> Initialize() override {
        // A service that is running is not started again; after a failed start, another call tries
        // anew.
        if (_isInitialized) Engine::LogWarning("[{0}] The service had already been initialized", Name());
        else _isInitialized = co_await _events->Start();
        co_return _isInitialized;
    }

    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override {
        _events->Add("resource", {{"flow", Engine::EnumName(flowType)}, {"currency", currency}, {"amount", amount}, {"item_type", itemType}, {"item_id", itemId}});
    }
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType progressionType,
                             const std::string& workOrderId) override {
        // The older form is the newer one without a score, with the name of the type as
        // progressType.
        NewProgressionEventV2(progressionStatus, Engine::EnumName(progressionType), workOrderId, {});
    }
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score) override {
        Engine::Value::Record parameters{{"status", Engine::EnumName(progressionStatus)}, {"progression", progressType + ":" + progressTitle}};
        // Left out when there is none, so that a score of 0 stays distinct from no score.
        if (score) parameters.push_back({"score", *score});
        _events->Add("progression", parameters);
    }
    void NewDesignEvent(const std::string& hierarchy) override {
        Engine::LogInformation(" NewDesignEvent ,  {0}", hierarchy);
        _events->Add(hierarchy, {});
    }
    void NewDesignEvent(float value, const std::string& hierarchy) override {
        Engine::LogInformation(" NewDesignEvent {0} ,  {1}", value, hierarchy);
        _events->Add(hierarchy, {{"value", value}});
    }
    void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) override {
        // The temporary path lives until Add returns, which is as long as the reference from
        // Text() is needed.
        _events->Add(FreeEventPath(eventName, parameters).Text(), {});
    }
    void NewAdEvent(Core::AnalyticsAdAction adAction, Core::AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) override {
        // Advertisements are reported only once the service runs. The other reports go to the
        // collector regardless.
        if (!_isInitialized) return;
        _events->Add("ad", {{"action", Engine::EnumName(adAction)}, {"type", Engine::EnumName(adType)}, {"sdk", adSdkName}, {"placement", adPlacement}});
    }

    // The first dimension takes every value; the others only those that the service knows.
    void SetCustomDimensions1(const std::string& dimName) override { _events->SetProperty("custom_01", dimName); }
    void SetCustomDimensions2(const std::string& dimName) override {
        static const std::vector<std::string> known{"None", "Seg_01", "Seg_02", "Seg_03", "Seg_04", "Seg_05"};
        // Refuse throws, so the property keeps its former value. The comparison is exact: "Seg_01"
        // passes, "seg_01" does not.
        if (std::ranges::find(known, dimName) == known.end()) Refuse(dimName, "CustomDimensions02");
        _events->SetProperty("custom_02", dimName);
    }
    void SetCustomDimensions3(const std::string& dimName) override { Refuse(dimName, "CustomDimensions03"); }  // it knows none yet
    // The names of the enumeration must be in the list above; any other segment is refused.
    void SetSegmentGroup(Core::SegmentGroup segmentGroup) override { SetCustomDimensions2(Engine::EnumName(segmentGroup)); }
    void TryAbTestMode() override {
        const auto& test = _remoteConfig->RemoteConfigData().ABTestRemoteConfig;
        // While no test runs nothing is set, and a group set earlier is not cleared.
        if (test.IsABTestRunning) SetCustomDimensions1(test.ABTestGroup);
    }

private:
    // Never returns, so callers need no return of their own behind it.
    [[noreturn]] static void Refuse(const std::string& dimName, const char* list) {
        throw std::invalid_argument(Engine::Format("The {0} is not found in {1} list.", dimName, list));
    }

    std::shared_ptr<Services::EventCollector> _events;
    bool _isInitialized = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
