#pragma once
// The game's services as the game starts them: on the real design tables, with stand-ins for everything outside.
//
//   GameServices game;
//   game.files.Put("WXUserData", save);             // before Start: what the player comes with, and changes of `design`
//   game.Start();
//   game.Await(game.Get<UserService>().TryDecreaseResource(...));
//   EXPECT_EQ(game.User().Resources.Coins, 20);
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Startup.h"
#include "Core/Infrastructures/Analytics.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/Infrastructures/Advertisement/MockAdvertisement.h"
#include "tests/Application/NeutralAdapters.h"
#include "tests/Persistence/StandInStorages.h"

namespace Larkspur::Application {

/// Keeps reports as lines: "Hook_Seen/Upgrade_Hint", "Source coin 120 game level_end".
class StandInAnalytics : public Presentation::Infrastructures::NeutralAdapter<Core::IAnalytics> {
public:
    // Tests compare this as a whole, so the order of reports matters as much as their text.
    std::vector<std::string> events;
    // Makes each report that would be kept throw instead, to show how the game copes with failing
    // analytics.
    bool isBroken = false;

    /// Those since the last call.
    std::vector<std::string> Take() { return std::exchange(events, {}); }

    void BindDependency(Core::IRemoteConfig&, Core::IInstallReference&) override {}
    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId) override {
        Add("{0} {1} {2} {3} {4}", flowType, currency, amount, itemType, itemId);
    }
    void NewProgressionEvent(Core::AnalyticsProgressionStatus status, Core::AnalyticsProgressionType type, const std::string& workOrderId) override {
        Add("{0} {1} {2}", status, type, workOrderId);
    }
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus status, const std::string& type, const std::string& title, std::optional<int> score) override {
        Add("{0} {1} {2} {3}", status, type, title, score);
    }
    void NewDesignEvent(const std::vector<std::string>& hierarchy) override { Add("{0}", Path(hierarchy)); }
    // The value is the first argument but comes last in the line: 300 with Endless_v2, Lose and
    // Score becomes "Endless_v2/Lose/Score 300".
    void NewDesignEvent(float value, const std::vector<std::string>& hierarchy) override { Add("{0} {1}", Path(hierarchy), value); }
    void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) override {
        Add("{0} {1}", eventName, Engine::WriteJson(parameters, Engine::JsonLayout::Compact));
    }
    // Reports on advertisements and segments are dropped: they leave no line and do not throw when
    // `isBroken` is set.
    void SendAdImpression(const std::string&, const std::string&, const std::string&, double, const std::string&, const std::string&) override {}
    void NewAdEvent(Core::AnalyticsAdAction, Core::AnalyticsAdType, const std::string&, const std::string&) override {}
    void ReportAdInfo(const Core::BrambleAdInfo&) override {}
    void SetSegmentGroup(Core::SegmentGroup) override {}

private:
    template <class... Values>
    void Add(std::string_view pattern, const Values&... values) {
        // Thrown before anything is stored, so a failed report leaves no line behind.
        if (isBroken) throw std::runtime_error("nobody listens");
        events.push_back(Engine::Format(pattern, values...));
    }
    static std::string Path(const std::vector<std::string>& hierarchy) {
        std::string path;
        // The slash is left out while the path is still empty, so "a", "b" and "c" give "a/b/c"
        // and an empty hierarchy gives an empty path.
        for (const auto& name : hierarchy) path += (path.empty() ? "" : "/") + name;
        return path;
    }
};

class StandInClock : public Presentation::Infrastructures::NeutralAdapter<Core::ITimeProvider> {
public:
    // In the middle of a week, so a test that does not move the clock stays clear of the change of
    // week on Monday, 15 March.
    Engine::DateTime utcNow = Engine::DateTime(2027, 3, 10, 12, 0, 0, Engine::DateTimeKind::Utc);  // a Wednesday

    Engine::DateTime UtcNow() const override { return utcNow; }
    // The same as UTC, so results do not depend on the time zone of the machine.
    Engine::DateTime LocalNow() const override { return utcNow; }
};

class StandInSignIn : public Presentation::Infrastructures::NeutralAdapter<Core::IAuthentication> {
public:
    void BindDependency(Core::ILocalPrefsStorage&) override {}
    std::string GetUserId() override { return "driver-7"; }
    std::string GetDisplayName() override { return "Ada"; }
    Engine::Task<> SignIn() override { co_return; }
};

class StandInLanguages : public Presentation::Infrastructures::NeutralAdapter<Core::ILocalization> {
public:
    // Empty until a language is chosen.
    std::string code;

    std::vector<Core::Language> AllLanguages() const override { return {{"English", "en"}, {"Deutsch", "de"}}; }
    // Only the code is filled in; the name, such as "English" in the list above, stays empty.
    Core::Language CurrentLanguage() const override { return {"", code}; }
    void ChangeLanguage(const std::string& languageCode) override { code = languageCode; }
};

class GameServices : public Persistence::StandInStorages {
public:
    // Declared before the other members here, so it is still there while they are destroyed.
    Engine::LogCapture log;
    Engine::MainLoop loop;
    // A copy of the asset's tables, so a test can change its own without touching those of other
    // tests.
    Presentation::GameDesign::GameDesignStartupConfig design = *Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design");
    StandInAnalytics analytics;
    StandInClock clock;
    StandInSignIn signIn;
    StandInLanguages languages;
    Presentation::Infrastructures::NeutralAppStoreInteraction store;
    Presentation::Infrastructures::MockAdvertisement advertisement;  // grants every film
    // Held by pointer, unlike the members above, so that a test can put an adapter of its own here
    // and in `boards` before Start.
    std::shared_ptr<Core::ILocalNotification> notifications = std::make_shared<Presentation::Infrastructures::NeutralLocalNotification>();
    std::shared_ptr<Core::ILeaderboard> boards = std::make_shared<Presentation::Infrastructures::NeutralLeaderboard>();

    GameServices() {
        // Removes what an earlier test may have left in the shared registrations.
        Startup::Clear();
        Register<Core::ILocalFileStorage>(files);
        Register<Core::IRemoteFileStorage>(cloud);
        Register<Core::ILocalPrefsStorage>(preferences);
        Register<Core::IOnlineDataStorage>(documents);
        Register<Core::IAnalytics>(analytics);
        Register<Core::ITimeProvider>(clock);
        Register<Core::IAuthentication>(signIn);
        Register<Core::ILocalization>(languages);
        Register<Core::IAppStoreInteraction>(store);
        Register<Core::IAdvertisement>(advertisement);
        using namespace Presentation::Infrastructures;
        // No member holds these four, so they are handed over as owning pointers.
        Startup::RegisterInfrastructure<Core::IGamehostServicesCore>(std::make_shared<NeutralGamehostServicesCore>());
        Startup::RegisterInfrastructure<Core::IAchievement>(std::make_shared<NeutralAchievement>());
        Startup::RegisterInfrastructure<Core::ISocialShare>(std::make_shared<NeutralSocialShare>());
        Startup::RegisterInfrastructure<Core::ICrashlytics>(std::make_shared<NeutralCrashlytics>());
    }
    // The registered pointers lead to members of this object and do not keep them alive. The
    // destructor's body runs before the members go, so the registrations are cleared in time.
    ~GameServices() { Startup::Clear(); }

    void Start() {
        // Registered here and not in the constructor, or an adapter assigned in between would be
        // ignored.
        Startup::RegisterInfrastructure<Core::ILocalNotification>(notifications);
        Startup::RegisterInfrastructure<Core::ILeaderboard>(boards);
        auto services = Startup::MakeServices();
        // Started together with the real services, so that tests reach the repositories through
        // it.
        services.push_back(_insight);
        _gameDesign = std::make_shared<const Core::GameDesignConfig>(design.Run());
        _services = Await(Startup::Run(_gameDesign, services));
        loop.Run(0.1f);  // what the services do at first
        // Drops the reports of the start, so `events` begins with what the test itself sets off.
        analytics.Take();
    }

    // Needs Start to have run, since `_services` is null until then.
    template <class TService>
    TService& Get() const { return *_services->Get<TService>(); }
    template <class TRepository>
    TRepository& GetRepository() const { return *_insight->Repositories().Get<TRepository>(); }
    /// The player's save.
    Core::UserData& User() { return *Await(GetRepository<Persistence::UserRepository>().Load()); }

    /// Lets the game go on until the task is done.
    template <class T>
    T Await(Engine::Task<T> task) {
        // Gives up after 1000 frames of 0.02, which is 20 on the loop's time, so a task that never
        // ends cannot hang the test. A task that is already done costs no frame.
        for (int frame = 0; frame < 1000 && !task.IsDone(); ++frame) loop.Run(0.02f);
        return task.GetResult();
    }

protected:
    std::shared_ptr<const Core::GameDesignConfig> _gameDesign;
    std::shared_ptr<AppServiceLocator> _services;

private:
    // A service without work of its own. The using declaration opens Repositories to GameServices,
    // which is all it is for.
    struct Insight : AppService {
        using AppService::Repositories;
        void OnInitialize() override {}
    };

    /// The stand-ins belong to this object.
    template <class TPort>
    static void Register(Core::IInfrastructure& standIn) {
        Startup::RegisterInfrastructure<TPort>(std::shared_ptr<Core::IInfrastructure>(std::shared_ptr<void>(), &standIn));
    }

    std::shared_ptr<Insight> _insight = std::make_shared<Insight>();
};

}  // namespace Larkspur::Application
