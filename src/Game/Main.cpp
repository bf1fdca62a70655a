// Starts the game in a window. A course's name may follow: "bramble-post practice"; "endless" is one too. "bramble-post dialogs" lists all
// dialogs, each with made-up data.
#include <fcntl.h>

#include <cstdio>
#include <exception>
#include <string_view>

#include "Engine/Basics/Log.h"
#include "Engine/Graphics/Window.h"
#include "Game/Game.h"

namespace {

constexpr auto help = R"(bramble-post            plays the game
bramble-post COURSE     drives on one course, without levels and rewards

Right arrow, D          gas; in the air it lifts the nose
Left arrow, A           brake, then backwards; in the air it lowers the nose
1 to 4                  boosters, from the top
Escape, P               pause
F11, Alt and Enter      full screen, and back
)";

/// What is opened next gets the number of a closed one, and the log would be written into the save.
void OpenClosedStreams() {
    for (const int stream : {0, 1, 2}) {
        if (fcntl(stream, F_GETFD) == -1) open("/dev/null", O_RDWR);
    }
}

}  // namespace

int main(int count, char** arguments) {
    OpenClosedStreams();
    if (count > 1 && (arguments[1] == std::string_view("--help") || arguments[1] == std::string_view("-h"))) {
        std::fputs(help, stdout);
        return 0;
    }
    try {
        Larkspur::Game::Play(count > 1 ? arguments[1] : "");
        Larkspur::Engine::LogInformation("The game has ended in order.");
        return 0;
    } catch (const std::exception& error) {
        Larkspur::Engine::LogError("{0}", error);
        if (count == 1) Larkspur::Engine::Window::ShowMessage("Bramble Post", error.what());  // who has clicked on it sees no terminal
        return 1;
    }
}
