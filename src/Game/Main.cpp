// Starts the game in a window. A course's name may follow: "bramble-post practice"; "endless" is one too. "bramble-post dialogs" lists all
// dialogs, each with made-up data.
#include <cstdio>
#include <exception>

#include "Game/Game.h"

int main(int count, char** arguments) {
    try {
        Larkspur::Game::Play(count > 1 ? arguments[1] : "");
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "error: %s\n", error.what());
        return 1;
    }
}
