// Starts the game in a window.
#include <cstdio>
#include <exception>

#include "Game/Game.h"

int main() {
    try {
        Larkspur::Game::Play();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "error: %s\n", error.what());
        return 1;
    }
}
