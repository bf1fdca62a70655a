#include "Presentation/Startup.h"

#include "Application/Shop/UserService.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Interface/Image.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "InterfaceAdapter/Startup.h"
#include "Presentation/Infrastructures/Startup.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Startup.h"

namespace Larkspur::Presentation {
namespace {

bool IsStartingLevel() { return Common::MvvmRepo::GetScreen<UI::GameplayScreen>()->IsStartingLevel(); }

}  // namespace

bool Startup::IsFirstSession() const { return !Infrastructures::Startup::HasLocalUserData(); }
void Startup::RunPostProcess() const { Infrastructures::Startup::RunPostProcess(); }

Engine::Task<> Startup::Run(Engine::CancellationToken cancellationToken) {
    const bool isFirstSession = IsFirstSession();
    const auto gameDesignConfig = std::make_shared<const Core::GameDesignConfig>(gameDesignStartup->Run());
    Infrastructures::Startup::Run(*gameDesignConfig);
    const auto interface = UI::ListScreensAndModals();
    _router = co_await InterfaceAdapter::Startup::Run(interface, gameDesignConfig, cancellationToken);
    for (const auto& screen : interface.ScreensDict) {  // whoever covers a change of the screen need not uncover it; a run does when its road is ready
        if (screen.type == typeid(UI::GameplayScreen)) continue;
        Common::MvvmRepo::GetScreen(screen.type).onShow.Subscribe(*this, [] {
            if (!IsStartingLevel()) Common::MvvmRepo::GetModal<UI::LoadingModal>()->Hide().Forget();
        });
    }
    auto& home = *Common::MvvmRepo::GetScreen<UI::HomeScreen>();
    home.onShow.Subscribe(*this, [this] { WarnWhenNothingIsStored(); });
    if (!isFirstSession) Engine::ArtPage::LoadAhead(Engine::Image::TexturesOf(home.Object())).Forget();  // while the bar goes to its end
}

/// A new player does not see home: it leads on to his first road at once, behind the loading picture.
Engine::Task<> Startup::ShowFirstScreen() const {
    co_await TellOfUnreadableSave();
    co_await Engine::WaitUntil([] { return !Engine::ArtPage::IsLoadingAhead(); });  // or its first picture would hold up the game
    _router->ShowDefaultScreen();
    co_await Engine::WaitUntil([screen = Engine::Ref(_router->Current())] { return screen->HasAppeared() || !screen->IsShown(); });
    co_await Engine::WaitUntil([] { return !IsStartingLevel() || Common::MvvmRepo::GetModal<UI::LoadingModal>()->CanBeTouched(); });
}

/// Unless a copy from the cloud has taken its place.
Engine::Task<> Startup::TellOfUnreadableSave() {
    const auto folder = Infrastructures::Startup::FolderOfUnreadableUserData();
    const auto user = co_await InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData();
    if (folder.empty() || user->Progress.GameLevel > 0) co_return;
    const auto& texts = Engine::Texts::Get();
    co_await Common::MvvmRepo::GetModal<UI::GenericErrorModal>()->InternalShow(
        UI::DynamicModalConfig{{{}, texts("save_unreadable"), texts("save_unreadable_body", folder)}, {{texts("ok"), {}, UI::ButtonStyle::Ok}}});
}

/// Once a session, and not during a drive.
void Startup::WarnWhenNothingIsStored() {
    if (_hasWarned || Infrastructures::Startup::CanStoreUserData()) return;
    _hasWarned = true;
    const auto& texts = Engine::Texts::Get();
    Common::MvvmRepo::GetModal<UI::GenericErrorModal>()->InternalShow(
        UI::DynamicModalConfig{{{}, texts("nothing_stored"), texts("nothing_stored_body")}, {{texts("ok"), {}, UI::ButtonStyle::Ok}}});
}

}  // namespace Larkspur::Presentation
