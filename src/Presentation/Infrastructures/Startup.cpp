#include "Presentation/Infrastructures/Startup.h"

#include "Application/Startup.h"
#include "Presentation/Infrastructures/Advertisement/MockAdvertisement.h"
#include "Presentation/Infrastructures/Analytics/MockAnalytics.h"
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"
#include "Presentation/Infrastructures/FirebaseCore.h"
#include "Presentation/Infrastructures/Localization/I2Localization.h"
#include "Presentation/Infrastructures/RemoteConfig/MockRemoteConfig.h"
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "Presentation/Infrastructures/TimeProvider/LocalTimeProvider.h"

namespace Larkspur::Presentation::Infrastructures {

namespace {

std::weak_ptr<Core::IAdvertisement> advertisementAdapter;

}  // namespace

void Startup::Run(const Core::GameDesignConfig& gameDesignConfig) {
    const auto firebaseCore = std::make_shared<FirebaseCore>();
    const auto remoteConfig = std::make_shared<MockRemoteConfig>();
    const auto authentication = std::make_shared<GpgAuthentication>();
    const auto analytics = std::make_shared<MockAnalytics>();
    const auto advertisement = std::make_shared<MockAdvertisement>();
    const auto prefsStorage = std::make_shared<ObscuredPrefsStorage>();
    const auto localFileStorage = std::make_shared<SecureFileStorage>();
    const auto remoteFileStorage = std::make_shared<GoogleServiceDataStorage>();
    const auto onlineDataStorage = std::make_shared<FirestoreDataStorage>();
    const auto localization = std::make_shared<I2Localization>();
    const auto timeProvider = std::make_shared<LocalTimeProvider>();
    advertisementAdapter = advertisement;

    onlineDataStorage->BindDependency(*firebaseCore);
    onlineDataStorage->BinDependency(*remoteConfig);
    authentication->BindDependency(*prefsStorage);
    remoteConfig->BindDependency(gameDesignConfig);
    remoteFileStorage->BindDependency(*authentication);

    using Application = Application::Startup;
    Application::RegisterInfrastructure<Core::IFirebaseCore>(firebaseCore);
    Application::RegisterInfrastructure<Core::IRemoteConfig>(remoteConfig);
    Application::RegisterInfrastructure<Core::IAuthentication>(authentication);
    Application::RegisterInfrastructure<Core::IAnalytics>(analytics);
    Application::RegisterInfrastructure<Core::IAdvertisement>(advertisement);
    Application::RegisterInfrastructure<Core::ILocalPrefsStorage>(prefsStorage);
    Application::RegisterInfrastructure<Core::ILocalFileStorage>(localFileStorage);
    Application::RegisterInfrastructure<Core::IRemoteFileStorage>(remoteFileStorage);
    Application::RegisterInfrastructure<Core::IOnlineDataStorage>(onlineDataStorage);
    Application::RegisterInfrastructure<Core::ILocalization>(localization);
    Application::RegisterInfrastructure<Core::ITimeProvider>(timeProvider);
}

bool Startup::HasLocalUserData() { return SecureFileStorage::HasFile("WXUserData"); }

void Startup::RunPostProcess() {
    if (const auto advertisement = advertisementAdapter.lock()) advertisement->StartAdCaching();
}

}  // namespace Larkspur::Presentation::Infrastructures
