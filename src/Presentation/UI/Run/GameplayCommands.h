#pragma once
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

/// Ends and restarts runs, and asks what interrupts them. Whatever fails is logged, and then the player stands at home with time running.
class GameplayCommands : public GameplayPart {
public:
    using GameplayPart::GameplayPart;

    /// Books the delivery at the line, and goes to the result after the confetti.
    Engine::Task<> WinGame();
    /// Books the loss, unless that has happened, and leaves the road.
    Engine::Task<> LoseGame(bool quitFromPausePanel);
    /// The same level from its start.
    Engine::Task<> RestartGame();
    Engine::Task<> ShowSaveBoosterOrRetryPanel();
    Engine::Task<> ShowEndlessTutorial();
    /// Before the shop: the run would be lost.
    Engine::Task<> AskToLeaveForShop();

    /// Ends when nothing is left of a run whose result is shown already.
    Engine::Task<> RoadIsGone() const { return _stopping; }

private:
    Engine::Task<> ShowWin(Engine::Task<> booking);
    Engine::Task<> ShowOutro();
    Engine::Task<> StopBehind(Engine::Ref<Common::View> cover);
    Engine::Task<> BookLossAndLeave(bool quitFromPausePanel);
    Engine::Task<> BookQuitAndRestart();

    bool _isLeaving = false;
    Engine::Task<> _stopping = Engine::Finished();
};

}  // namespace Larkspur::Presentation::UI
