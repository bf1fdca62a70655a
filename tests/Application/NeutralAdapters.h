#pragma once
// Adapters of outside services for tests of something else: each does nothing and answers nothing.
#include "Core/Infrastructures/Analytics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Leaderboard.h"
#include "Core/Infrastructures/Platform.h"
#include "Core/Infrastructures/RemoteConfig.h"

namespace Larkspur::Presentation::Infrastructures {

// Derives from the port itself, so an adapter fits wherever the port is expected. A subclass can
// be created once it has overridden the port's remaining pure virtual calls.
template <class TPort>
class NeutralAdapter : public TPort {
public:
    // Done on construction, so an adapter counts as finished even if nobody calls Initialize. The
    // `this->` is needed because the base depends on the template parameter and the plain name
    // would not be looked up there.
    NeutralAdapter() { this->FinishInitialization(false); }
    Engine::Task<> Initialize() override { co_return; }
};

class NeutralGamehostServicesCore : public NeutralAdapter<Core::IGamehostServicesCore> {
public:
    void BindDependency(Core::IAuthentication&) override {}
    std::string PlayerId() const override { return {}; }
};

class NeutralAppStoreInteraction : public NeutralAdapter<Core::IAppStoreInteraction> {
public:
    void ShowRateUs() override {}
    Engine::Task<> RequestInAppReview() override { co_return; }
    bool HasReview() override { return hasReview; }
    // What HasReview answers. Asking for a review does not change it; a test sets it directly.
    bool hasReview = false;
};

class NeutralAchievement : public NeutralAdapter<Core::IAchievement> {
public:
    void BindDependency(Core::IAuthentication&) override {}
    // Tells the caller that nothing was unlocked.
    Engine::Task<bool> UnlockAchievement(std::string) override { co_return false; }
};

// Also the base for boards that do answer: they override a few calls and keep the empty answers
// for the rest.
class NeutralLeaderboard : public NeutralAdapter<Core::ILeaderboard> {
    using Users = std::vector<Core::LeaderboardUserData>;

public:
    void BindDependency(Core::IGamehostServicesCore&) override {}
    void BindDependency(Core::IFirebaseCore&) override {}
    void BindDependency(Core::IOnlineDataStorage&) override {}
    Engine::Task<> UpdateLeaderboard(std::string, int) override { co_return; }
    Engine::Task<std::vector<Core::LeaderboardCountryData>> GetTopCountries(int) override { co_return std::vector<Core::LeaderboardCountryData>(); }
    Engine::Task<Users> GetTopUsers(Core::Leaderboards, std::string, int) override { co_return Users(); }
    // No value means a player without a rank, which a caller can tell apart from every real place.
    Engine::Task<std::optional<Core::LeaderboardUserData>> GetPlayerRank(Core::Leaderboards, std::string) override { co_return std::nullopt; }
    Engine::Task<Users> GetSurroundingPlayers(Core::Leaderboards, std::string, int) override { co_return Users(); }
    Engine::Task<std::vector<Shared::EndlessFlagData>> GetEndlessFlagData() override { co_return std::vector<Shared::EndlessFlagData>(); }
};

class NeutralLocalNotification : public NeutralAdapter<Core::ILocalNotification> {
public:
    // Every notification gets the id 0, so a test that must tell them apart needs an adapter of
    // its own.
    int ScheduleNotification(const std::string&, Engine::DateTime, const std::string&) override { return 0; }
    void CancelNotification(int) override {}
    Engine::Task<> RequestPermission() override { co_return; }
};

class NeutralSocialShare : public NeutralAdapter<Core::ISocialShare> {
public:
    /// A failure, so that nobody is paid for it.
    Engine::Task<> ShareFileAsync(std::string, std::string, std::string) override {
        throw std::runtime_error("there is nobody to share with yet");
        // Never reached, but it makes the function a coroutine. The exception then goes to the
        // task's promise instead of leaving the call directly, as it would from an ordinary
        // function.
        co_return;
    }
};

// Drops all traces of screens, dialogs and buttons, so nothing can be checked through it.
class NeutralCrashlytics : public NeutralAdapter<Core::ICrashlytics> {
public:
    void LogScreen(const std::string&) override {}
    void LogModal(const std::string&) override {}
    void LogScreenButton(const std::string&, const std::string&) override {}
    void LogModalButton(const std::string&, const std::string&) override {}
    void LogAdvertisement(Core::AdsProviderType, Core::AdsType, const std::string&) override {}
};

}  // namespace Larkspur::Presentation::Infrastructures
