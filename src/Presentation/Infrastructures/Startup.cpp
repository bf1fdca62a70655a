/*
 * Builds the adapters to the outside world, ties them together and registers them under their Core
 * interfaces. Run goes in three steps that must keep their order: create, bind, register. A single
 * game services object is shared by sign-in, boards and documents, and a single collector of
 * standard events by analytics and crash reports. Two adapters are also remembered in weak
 * pointers, through which later calls reach them; before Run those calls fall back to fixed
 * answers or do nothing.
 */
#include "Presentation/Infrastructures/Startup.h"

#include "Application/Outside/NotificationService.h"
#include "Application/Startup.h"
#include "Common/Utilities/Settings.h"
#include "Engine/Assets/Files.h"
#include "Engine/Text/Texts.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Presentation/Infrastructures/Achievement/GpgAchievement.h"
#include "Presentation/Infrastructures/Advertisement/Advertisement.h"
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkAdvertisement.h"
#include "Presentation/Infrastructures/Analytics/Analytics.h"
#include "Presentation/Infrastructures/Analytics/EcpmMonitorInfrastructure.h"
#include "Presentation/Infrastructures/Analytics/GameAnalyticsInfrastructure.h"
#include "Presentation/Infrastructures/Analytics/GoogleAnalyticsInfrastructure.h"
#include "Presentation/Infrastructures/AppStore/AppStoreInteraction.h"
#include "Presentation/Infrastructures/Authentication/FirebaseCore.h"
#include "Presentation/Infrastructures/Authentication/GamehostServicesCore.h"
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"
#include "Presentation/Infrastructures/Crashlytics/FirebaseCrashlytics.h"
#include "Presentation/Infrastructures/InGameAd/MockInGameAd.h"
#include "Presentation/Infrastructures/InstallReference/DefaultInstallReference.h"
#include "Presentation/Infrastructures/Leaderboard/Leaderboard.h"
#include "Presentation/Infrastructures/Leaderboard/PostDrivers.h"
#include "Presentation/Infrastructures/LocalNotification/GamehostLocalNotification.h"
#include "Presentation/Infrastructures/Localization/I2Localization.h"
#include "Presentation/Infrastructures/RemoteConfig/FirebaseRemoteConfig.h"
#include "Presentation/Infrastructures/Segmentation/BrambleSegmentation.h"
#include "Presentation/Infrastructures/Share/NativeSocialShareInfrastructure.h"
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "Presentation/Infrastructures/TimeProvider/LocalTimeProvider.h"
#include "Presentation/UI/Outside/FilmScreen.h"
#include "Services/ChallengeDocuments.h"
#include "Services/Films.h"

namespace Larkspur::Presentation::Infrastructures {

using Engine::DataFolder;

namespace {

// Weak, so that these globals do not keep an adapter alive; lock gives null before Run and once
// the adapter is gone.
std::weak_ptr<Core::IAdvertisement> advertisementAdapter;
std::weak_ptr<SecureFileStorage> fileStorageAdapter;

/// For services that stand on this device.
bool IsAlwaysReachable() { return true; }

// Nothing is opened until FirebaseRemoteConfig calls this, after Firebase has started.
std::shared_ptr<Services::RemoteValues> OpenRemoteValues() {
    constexpr auto name = "remote-config.json";
    return std::make_shared<Services::FileRemoteValues>(Engine::AssetFolder() / "outside" / name, DataFolder() / name);
}

// Each call makes a new collector, so whoever is to write into the same one must share the
// pointer, as is done with standardEvents.
std::shared_ptr<Services::EventCollector> CollectEvents(const char* file) {
    return std::make_shared<Services::EventFile>(DataFolder() / "analytics" / file);
}

/// All reports stay on this device, but for those to an address in the settings.
AnalyticsProvidersConfigs ReportTo(std::shared_ptr<Services::EventCollector> standardEvents) {
    using Type = Core::AnalyticsProviderType;
    // This collector is made by the caller and captured, since crash reports get it as well; that
    // of the design events is made only when its provider is.
    return {{{Type::Google, true, [standardEvents] { return std::make_shared<GoogleAnalyticsInfrastructure>(standardEvents); }},
             {Type::GameAnalytics, true, [] { return std::make_shared<GameAnalyticsInfrastructure>(CollectEvents("design-events.txt")); }},
             {Type::EcpmMonitor, true, [] { return std::make_shared<EcpmMonitorInfrastructure>(); }}}};
}

std::shared_ptr<Services::Achievements> OpenAchievements() { return std::make_shared<Services::FileAchievements>(DataFolder() / "achievements.json"); }

/// The notice lies where reminders do.
void TellOfAchievement(const std::string& id) {
    const auto& texts = Engine::Texts::Get();
    // Two lookups: the id "first" finds its name under "achieved_first", and that name then fills
    // the text "achieved".
    const Core::NotificationMetadata notice{.Key = "Achievement", .Text = texts("achieved", texts("achieved_" + id))};
    // The service is looked up at each call, not in Run, so it needs to be registered only by the
    // time of the first achievement.
    InterfaceAdapter::AppServices::Get<Application::NotificationService>()->onReceived.Raise(notice);
}

/// Whoever watches for a reward sees little films from the game's own world.
std::shared_ptr<Core::IAdsProvider> ShowFilms() {
    return std::make_shared<MaxSdkAdvertisement>(std::make_shared<Services::Films>(std::make_shared<UI::ScreenTheatre>()), IsAlwaysReachable);
}

std::shared_ptr<Services::DocumentStore> OpenDocuments(std::shared_ptr<Services::GameServices> gameServices) {
    const auto& boards = SocialLeaderboardConfig::Get();
    std::map<std::string, std::string> boardsOfLands;
    for (const auto& board : boards.Items) boardsOfLands[board.code] = board.socialId;
    // These two are not lands: from the codes "World", "ROW" and "DE" only "DE" stays in the map.
    // The world's board is passed on its own below.
    boardsOfLands.erase(SocialLeaderboardConfig::World);
    boardsOfLands.erase(SocialLeaderboardConfig::RestOfWorld);
    return std::make_shared<Services::ChallengeDocuments>(DataFolder() / "documents", gameServices, boards.GetId(SocialLeaderboardConfig::World), boardsOfLands);
}

}  // namespace

// The design must be complete when it comes in and must outlive the adapters: PostDrivers keeps
// references into it, and FirebaseRemoteConfig a pointer, through which it later changes the
// tables.
void Startup::Run(const Core::GameDesignConfig& gameDesignConfig) {
    // The drivers on the boards and the users of ITimeProvider share this clock, so that both go
    // by the same time.
    const auto timeProvider = std::make_shared<LocalTimeProvider>();
    const auto gameServices =
        std::make_shared<Services::FileGameServices>(DataFolder() / "game-services.json", std::make_shared<PostDrivers>(gameDesignConfig, timeProvider));
    const auto gamehostServicesCore = std::make_shared<GamehostServicesCore>(gameServices, Common::Settings::Get().gameServicesPrefix);
    const auto firebaseCore = std::make_shared<FirebaseCore>();
    const auto share = std::make_shared<NativeSocialShareInfrastructure>();
    const auto remoteConfig = std::make_shared<FirebaseRemoteConfig>(OpenRemoteValues);
    const auto installReference = std::make_shared<DefaultInstallReference>();
    const auto authentication = std::make_shared<GpgAuthentication>(
        std::make_shared<Services::FilePlatformSignIn>(DataFolder() / "account.json", Services::FirstNameOfUser()));
    const auto appStoreInteraction = std::make_shared<AppStoreInteraction>();
    const auto achievement = std::make_shared<GpgAchievement>(OpenAchievements, TellOfAchievement);
    const auto leaderboard = std::make_shared<Leaderboard>(GamehostLeaderboard(gameServices));
    // ShowFilms goes in as a function, so no film player is made at this point.
    const auto advertisement = std::make_shared<Advertisement>(AdsProvidersConfig{{{Core::AdsProviderType::MaxSDK, ShowFilms}}}, IsAlwaysReachable);
    const auto standardEvents = CollectEvents("standard-events.txt");
    const auto analytics = std::make_shared<Analytics>(ReportTo(standardEvents));
    const auto prefsStorage = std::make_shared<ObscuredPrefsStorage>();
    const auto localFileStorage = std::make_shared<SecureFileStorage>();
    const auto remoteFileStorage = std::make_shared<GoogleServiceDataStorage>();
    const auto localNotification = std::make_shared<GamehostLocalNotification>();
    const auto localization = std::make_shared<I2Localization>();
    const auto inGameAds = std::make_shared<MockInGameAd>();
    // The lambda holds its own share of gameServices, so the documents can be opened after Run has
    // returned, over the same services that the boards use.
    const auto onlineDataStorage = std::make_shared<FirestoreDataStorage>([gameServices] { return OpenDocuments(gameServices); });
    const auto crashlytics = std::make_shared<FirebaseCrashlytics>(standardEvents);
    const auto segmentation = std::make_shared<BrambleSegmentation>();
    advertisementAdapter = advertisement;
    fileStorageAdapter = localFileStorage;

    // Binding hands over references, which Leaderboard, FirebaseRemoteConfig and
    // BrambleSegmentation keep as plain pointers. They own nothing through these, so what is bound
    // must live as long as they use it.
    onlineDataStorage->BindDependency(*firebaseCore);
    onlineDataStorage->BinDependency(*remoteConfig);
    installReference->BindDependency(*remoteConfig);
    advertisement->BindDependencies(*prefsStorage, *installReference, *remoteConfig);
    authentication->BindDependency(*prefsStorage);
    achievement->BindDependency(*authentication);
    gamehostServicesCore->BindDependency(*authentication);
    leaderboard->BindDependency(*gamehostServicesCore);
    leaderboard->BindDependency(*firebaseCore);
    leaderboard->BindDependency(*onlineDataStorage);
    // Does more than keep a pointer: the design's own values are taken over here, so that the
    // remote config has them even if nothing is ever fetched.
    remoteConfig->BindDependency(gameDesignConfig);
    remoteConfig->BindDependency(*firebaseCore);
    remoteFileStorage->BindDependency(*authentication);
    segmentation->BindDependencies(*remoteConfig, *advertisement, *analytics, *prefsStorage);
    analytics->BindDependency(*remoteConfig, *installReference);

    using Application = Application::Startup;
    // Registering comes last, because an adapter started unbound would follow an empty pointer:
    // FirebaseRemoteConfig::Initialize asks its firebaseCore in the very first wait. The interface
    // in angle brackets is the type an adapter is registered under.
    Application::RegisterInfrastructure<Core::IFirebaseCore>(firebaseCore);
    Application::RegisterInfrastructure<Core::IRemoteConfig>(remoteConfig);
    Application::RegisterInfrastructure<Core::IAuthentication>(authentication);
    Application::RegisterInfrastructure<Core::IGamehostServicesCore>(gamehostServicesCore);
    Application::RegisterInfrastructure<Core::IInstallReference>(installReference);
    Application::RegisterInfrastructure<Core::IAnalytics>(analytics);
    Application::RegisterInfrastructure<Core::IAdvertisement>(advertisement);
    Application::RegisterInfrastructure<Core::ILocalPrefsStorage>(prefsStorage);
    Application::RegisterInfrastructure<Core::ILocalFileStorage>(localFileStorage);
    Application::RegisterInfrastructure<Core::IRemoteFileStorage>(remoteFileStorage);
    Application::RegisterInfrastructure<Core::IOnlineDataStorage>(onlineDataStorage);
    Application::RegisterInfrastructure<Core::IAppStoreInteraction>(appStoreInteraction);
    Application::RegisterInfrastructure<Core::IAchievement>(achievement);
    Application::RegisterInfrastructure<Core::ILeaderboard>(leaderboard);
    Application::RegisterInfrastructure<Core::ILocalNotification>(localNotification);
    Application::RegisterInfrastructure<Core::ILocalization>(localization);
    Application::RegisterInfrastructure<Core::ITimeProvider>(timeProvider);
    Application::RegisterInfrastructure<Core::IInGameAds>(inGameAds);
    Application::RegisterInfrastructure<Core::ISocialShare>(share);
    Application::RegisterInfrastructure<Core::ICrashlytics>(crashlytics);
    Application::RegisterInfrastructure<Core::ISegmentation>(segmentation);
}

// Asks the file storage class itself, not the adapter, so it does not depend on Run.
bool Startup::HasLocalUserData() { return SecureFileStorage::HasFile(Persistence::UserRepository::FileName); }

std::string Startup::FolderOfUnreadableUserData() {
    const auto storage = fileStorageAdapter.lock();
    // An empty text stands for two cases: the data is not marked unreadable, or there is no
    // adapter to ask.
    return storage && storage->IsUnreadable(Persistence::UserRepository::FileName) ? SecureFileStorage::Folder().string() : "";
}

bool Startup::CanStoreUserData() {
    const auto storage = fileStorageAdapter.lock();
    // Without an adapter nothing is known to be wrong, so the answer is true; otherwise the
    // storage decides.
    return !storage || storage->CanStore();
}

void Startup::RunPostProcess() {
    // Does nothing before Run or after the adapter is gone. Locking also keeps the adapter alive
    // for the length of the call.
    if (const auto advertisement = advertisementAdapter.lock()) advertisement->StartAdCaching();
}

}  // namespace Larkspur::Presentation::Infrastructures
