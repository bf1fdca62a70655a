// Tries to lose a player's progress. It ends the process, cuts the power or lets the system refuse at every single step that writing
// takes, and damages the files byte by byte. Each time the next start must find a complete text: the newest, or the one before it. What
// it cannot read it must leave somewhere.
// Prints what it tried, and ends with 1 if anything was lost.
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <iostream>
#include <thread>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Storage/Preferences.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "Services/SavedGames.h"
#include "WritingSteps.h"
#include "tests/Persistence/Players.h"
#include "tests/TemporaryDataFolder.h"

namespace fs = std::filesystem;
using namespace Larkspur;
using namespace Larkspur::Engine;

namespace {

/// A start of the game that keeps a number among its data.
class Keeper {
public:
    virtual ~Keeper() = default;
    /// Whether it is safe.
    virtual bool Write(int number) = 0;
    /// 0 for a new player, -1 for something that was never written.
    virtual int Read() = 0;
};

class SaveKeeper : public Keeper {
public:
    static constexpr const char* Name = "save";
    static constexpr const char* File = "Data/WXUserData_Config.kfx";

    bool Write(int number) override {
        _files.SaveFile("WXUserData", PlayerWith(number), true);
        return _files.Flush("WXUserData");
    }
    int Read() override {
        const auto user = _files.TryLoadFile<Core::UserData>("WXUserData", true);
        return !user ? 0 : *user == PlayerWith(user->Resources.Coins) ? user->Resources.Coins : -1;
    }

private:
    static Core::UserData PlayerWith(int coins) {
        auto user = PlayerAtLevel(12);
        user.Resources.Coins = coins;
        for (int level = 0; level < 12; ++level) user.Progress.UpdateGameLevelProgress(level, 31.57f, 3);
        user.Upgrades.FreeUpgradeVouchers = {{Core::CarFeature::Grip, 1, false}};
        return user;
    }
    Presentation::Infrastructures::SecureFileStorage _files;
};

class PreferencesKeeper : public Keeper {
public:
    static constexpr const char* Name = "preferences";
    static constexpr const char* File = "preferences.json";

    bool Write(int number) override {
        _preferences.Set("number", number);
        return _preferences.Flush();
    }
    int Read() override { return _preferences.GetInt("number").value_or(0); }

private:
    Preferences _preferences{DataFolder() / File};
};

class CloudKeeper : public Keeper {
public:
    static constexpr const char* Name = "saved game";
    static constexpr const char* File = "saved-games/WXUserData";

    bool Write(int number) override {
        MainLoop loop;
        const auto commit = _games.Commit("WXUserData", "a trial", TextOf(number));
        for (; !commit.IsDone(); std::this_thread::sleep_for(std::chrono::microseconds(100))) loop.Step(0.01f);
        return commit.GetResult() == Services::SavedGameStatus::Success;
    }
    int Read() override {
        const auto text = _games.Read("WXUserData").GetResult().bytes;
        const int number = std::atoi(text.c_str());
        return text.empty() || text == TextOf(number) ? number : -1;
    }

private:
    static std::string TextOf(int number) { return std::to_string(number) + std::string(1000, '.'); }
    Services::FileSavedGames _games{DataFolder() / "saved-games"};
};

/// Runs something in a process of its own. Its answer; -1 when it was ended.
template <class Function>
int InAnotherProcess(Function function) {
    const pid_t child = fork();
    if (child == 0) _exit(function());
    int status = 0;
    waitpid(child, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

void Overwrite(const fs::path& path, std::string_view text) { std::ofstream(path, std::ios::binary | std::ios::trunc) << text; }

template <class TKeeper>
class Trial {
public:
    /// Whether nothing was lost.
    bool Run() {
        InAnotherProcess([] { return TKeeper().Write(1) && TKeeper().Write(2); });
        Expect("the first two texts", {2});
        fs::copy(DataFolder(), _before, fs::copy_options::recursive);

        int steps = 0, bytes = 0;
        for (const auto trouble : {Trouble::ProcessEnds, Trouble::PowerFails, Trouble::StepFails}) {
            for (const bool isDamaged : {false, true}) {
                for (int step = 1; TryStep(trouble, step, isDamaged); ++step) ++steps;
            }
        }
        TakeBack();
        const auto text = ReadFile(_file);
        constexpr std::size_t piece = 64;  // three blocks of the cipher: after such damage the rest can still be read
        for (; bytes < static_cast<int>(text.size()); ++bytes) {
            const auto place = static_cast<std::size_t>(bytes);
            auto damaged = text;
            damaged[place] ^= 1;
            Overwrite(_file, damaged);
            Expect(Format("byte {0} changed", bytes), {1, 2});
            Overwrite(_file, text.substr(0, place));
            Expect(Format("cut after {0} bytes", bytes), {1, 2});
            Overwrite(_file, text.substr(0, place) + text.substr(std::min(place + piece, text.size())));
            Expect(Format("a piece missing after {0} bytes", bytes), {1, 2});
            Overwrite(_file, text.substr(0, place + piece) + text.substr(place));
            Expect(Format("a piece doubled after {0} bytes", bytes), {1, 2});
        }
        std::cout << TKeeper::Name << ": trouble at " << steps << " steps, damage at " << bytes << " bytes, " << _losses << " losses\n";
        return _losses == 0;
    }

private:
    /// Writes the third text, with trouble at this step; false when writing has fewer steps.
    bool TryStep(Trouble trouble, int step, bool isDamaged) {
        TakeBack();
        if (isDamaged) Overwrite(_file, "damaged");
        const int before = isDamaged ? 1 : 2;
        enum { Untroubled, Safe, Unsafe };
        const int answer = InAnotherProcess([&] {
            TKeeper keeper;
            if (keeper.Read() != before) return int{Unsafe};
            SetTrouble(trouble, step);
            const bool isSafe = keeper.Write(3);
            return int{!HasMetTrouble() ? Untroubled : isSafe ? Safe : Unsafe};
        });
        const auto name = Format("{0} at step {1}{2}", trouble == Trouble::ProcessEnds ? "end" : trouble == Trouble::PowerFails ? "power cut" : "refusal", step,
                                 isDamaged ? " over a damaged file" : "");
        if (answer == Untroubled || answer == Safe) Expect(name, {3});
        else Expect(name, {before, 3});
        if (isDamaged && !HasDamagedFile()) Lose(name + ": the damaged file is gone");
        InAnotherProcess([] { return TKeeper().Write(4); });
        Expect(name + ", then another text", {4});
        return answer != Untroubled;
    }

    void TakeBack() {
        fs::remove_all(DataFolder());
        fs::copy(_before, DataFolder(), fs::copy_options::recursive);
    }

    /// What the next start must find: one of these.
    void Expect(const std::string& trouble, std::initializer_list<int> numbers) {
        const int found = TKeeper().Read();
        if (std::ranges::find(numbers, found) != numbers.end()) return;
        Lose(Format("{0}: found {1}", trouble, found));
    }
    void Lose(const std::string& what) {
        ++_losses;
        std::cerr << "lost: " << TKeeper::Name << ", " << what << "\n";
    }
    bool HasDamagedFile() const {
        return std::ranges::any_of(fs::directory_iterator(_file.parent_path()), [](const auto& entry) { return ReadFile(entry.path()) == "damaged"; });
    }

    TemporaryDataFolder _folder;
    fs::path _before = _folder.path / "before";
    fs::path _file = DataFolder() / TKeeper::File;
    int _losses = 0;
};

}  // namespace

int main() {
    const LogCapture log;  // the game tells of every trouble
    if (fs::exists("/dev/shm")) setenv("TMPDIR", "/dev/shm", 0);  // what counts are the steps, not how long a disk takes for them
    const bool isSafe[] = {Trial<SaveKeeper>().Run(), Trial<PreferencesKeeper>().Run(), Trial<CloudKeeper>().Run()};
    return std::ranges::find(isSafe, false) != std::end(isSafe);
}
