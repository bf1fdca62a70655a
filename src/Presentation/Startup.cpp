#include "Presentation/Startup.h"

#include "InterfaceAdapter/Startup.h"
#include "Presentation/Infrastructures/Startup.h"
#include "Presentation/UI/Startup.h"

namespace Larkspur::Presentation {

bool Startup::IsFirstSession() const { return !Infrastructures::Startup::HasLocalUserData(); }
void Startup::RunPostProcess() const { Infrastructures::Startup::RunPostProcess(); }

Engine::Task<> Startup::Run(Engine::CancellationToken cancellationToken) {
    const auto gameDesignConfig = std::make_shared<const Core::GameDesignConfig>(gameDesignStartup->Run());
    Infrastructures::Startup::Run(*gameDesignConfig);
    _router = co_await InterfaceAdapter::Startup::Run(UI::ListScreensAndModals(), gameDesignConfig, cancellationToken);
}

void Startup::OnDestroyed() { Common::MvvmRepo::Clear(); }

}  // namespace Larkspur::Presentation
