#pragma once
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// Plays a film for a reward. True when it is earned. A film that the player closed himself needs no word; one that cannot be shown gets one.
Engine::Task<bool> WatchFilm();
/// The dialog that says so.
void TellThatNoFilmCame();

}  // namespace Larkspur::Presentation::UI
