#pragma once
#include "Common/MVVMBase/Router.h"
#include "Presentation/GameDesign/Startup.h"

namespace Larkspur::Presentation {

/// The chain of start-ups: design tables, outside services, then everything between them and the screens.
class Startup : public Engine::Component {
public:
    Engine::Ref<GameDesign::Startup> gameDesignStartup;
    DESCRIBE(Startup, gameDesignStartup)

    /// True until the player has a save. To be asked before Run.
    bool IsFirstSession() const;
    Engine::Task<> Run(Engine::CancellationToken cancellationToken);
    void RunPostProcess() const;
    /// Ends when there is something to see.
    Engine::Task<> ShowFirstScreen() const;

private:
    static Engine::Task<> TellOfUnreadableSave();
    void WarnWhenNothingIsStored();

    Common::Router* _router = nullptr;
    bool _hasWarned = false;
};

}  // namespace Larkspur::Presentation
