#pragma once
// The game as a whole: what it is made of and how it runs.
#include <string>

namespace Larkspur::Game {

/// Makes every component type known that authored files may name. Once a process, before the first template.
void RegisterComponentTypes();

/// Ends all that the game has started, each before what it uses: screens, controllers and presenters, services, repositories, adapters.
/// Nothing waits any more afterwards. The loop must still be there.
void Close();

/// Opens the window and plays until it is closed: from the home screen, or one drive after the other on this course. "dialogs" shows a list
/// of all dialogs.
void Play(const std::string& course);

}  // namespace Larkspur::Game
