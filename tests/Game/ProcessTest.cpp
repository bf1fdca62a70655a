// The game as a process of its own: it plays, whatever its streams lead to.
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {
namespace {

struct Session {
    int end = 0;                   // 0 is in order
    std::filesystem::path errors;  // where its stream for errors led to
};

/// Starts the game, and asks it to end once it has something to tell.
Session PlayAWhile(void (*prepareStreams)()) {
    Session session;
    const TemporaryDataFolder folder;
    const auto program = std::filesystem::canonical("/proc/self/exe").replace_filename("bramble-post");
    const pid_t game = fork();
    if (game == 0) {
        prepareStreams();
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        execl(program.c_str(), "bramble-post", nullptr);
        _exit(127);
    }
    const auto log = folder.path / "bramble-post" / "log.txt";
    std::error_code ignored;
    const auto hasSpoken = [&] { return std::filesystem::exists(log) && std::filesystem::file_size(log, ignored) > 0; };
    for (int attempt = 0; attempt < 6000 && !hasSpoken(); ++attempt) {
        if (waitpid(game, &session.end, WNOHANG) != 0) return session;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    session.errors = std::filesystem::read_symlink("/proc/" + std::to_string(game) + "/fd/2", ignored);
    kill(game, SIGTERM);
    waitpid(game, &session.end, 0);
    return session;
}

TEST(Process, OutlivesWhoeverReadsItsOutput) {
    const auto session = PlayAWhile([] {
        int ends[2];
        if (pipe(ends) != 0) _exit(126);
        close(ends[0]);
        for (const int stream : {1, 2}) dup2(ends[1], stream);
    });
    EXPECT_EQ(session.end, 0);
}

TEST(Process, WritesIntoNoFileInPlaceOfAClosedStream) {
    const auto session = PlayAWhile([] {
        for (const int stream : {0, 1, 2}) close(stream);
    });
    EXPECT_EQ(session.end, 0);
    EXPECT_EQ(session.errors, "/dev/null");
}

}  // namespace
}  // namespace Larkspur::Game
