/*
 * Simulates whole endless runs without a screen, one for each pair of week and driving style, and
 * sums up how far they came. A WeekDriver owns the loop, the run and the driver of one job; events
 * of the run tell it of losses, distance and checkpoints while DriveOn steps the frames. Its Drive
 * goes on after a loss with a revive, and TryWeeks gathers the results, names the places where a
 * run did not end in a loss, and prints the averages.
 */
#include "tools/driver/WeekTrial.h"

#include <cstdio>
#include <map>

#include "CrestlineSystem/Map/EndlessRoute.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "tools/driver/AtOnce.h"
#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {
namespace {

using namespace Engine;

constexpr float frameTime = 0.02f;  // a frame
// The hour covers the whole run, revives included, since _seconds is not set back between
// attempts.
constexpr float longestRun = 3600, longestHalt = 60;  // seconds
constexpr int mostRevives = 2;

struct EndlessDrive {
    enum class End { Lost, Stuck, StillGoing } end = End::Lost;
    /// By the number of revives that were used until then.
    std::array<float, mostRevives + 1> distances{}, seconds{};
    float x = 0;  // where it ended
};

class WeekDriver {
public:
    WeekDriver(std::uint64_t week, DrivingStyle style) {
        // The week seeds the shared random numbers before the start, and also the course and the
        // driver, so that a week can be driven again under the same conditions.
        Randomness() = Random(week);
        _loop.Add<PhysicsWorld>();
        _loop.scenes.Create("Driver");
        _testDrive.course = "endless";
        _testDrive.seed = week;
        const auto start = _testDrive.Start();
        while (!start.IsDone()) _loop.Step(frameTime);
        _run = start.GetResult();
        _driver.emplace(*_run, style, week);
        // The handlers hold `this`, so a WeekDriver has to stay where it was built as long as the
        // run can raise events.
        const auto lose = [this] { _isLost = true; };
        _run->Events().onLoseGame().Subscribe(*_run, lose);
        _run->Events().onEnterFailZone().Subscribe(*_run, lose);
        _run->Events().onTravelledDistanceCalculated().Subscribe(*_run, [this](int distance) {
            // What is reported after the loss, or while a revive is under way, does not count.
            if (!_isLost) _distance = std::max(_distance, static_cast<float>(distance));
        });
        _run->Events().onCheckPointReached().Subscribe(*_run, [this](SceneObject& point) { _checkpoint = point.Position(); });
    }

    EndlessDrive Drive() {
        EndlessDrive drive;
        for (std::size_t revives = 0; revives <= mostRevives && drive.end == EndlessDrive::End::Lost; ++revives) {
            if (revives > 0 && !Revive()) break;
            drive.end = DriveOn();
            drive.x = X();
            // Also fills the places of later revives, so an attempt that never comes leaves the
            // last result there. Lost at 300, then at 450 with no second revive possible: 300,
            // 450, 450.
            for (auto later = revives; later <= mostRevives; ++later) {
                drive.distances[later] = _distance;
                drive.seconds[later] = _seconds;
            }
        }
        return drive;
    }

private:
    float X() const { return _run->vehicleSubsystem->Vehicle().GetPosition().x; }

    EndlessDrive::End DriveOn() {
        // Starting one unit back, the first movement forwards already counts as progress. From
        // then on the halt goes back to 0 for each further unit, and 60 s without one, 3000
        // frames, mean stuck.
        float farthest = X() - 1, halt = 0;
        for (; !_isLost; _seconds += frameTime) {
            if (_seconds > longestRun) return EndlessDrive::End::StillGoing;
            if (halt > longestHalt) return EndlessDrive::End::Stuck;
            _driver->Drive();
            _loop.Step(frameTime);
            halt = X() > farthest + 1 ? 0 : halt + frameTime;
            if (halt == 0) farthest = X();
        }
        return EndlessDrive::End::Lost;
    }

    bool Revive() {
        // Before the first checkpoint there is no place to revive, and the drive ends as lost.
        if (!_checkpoint) return false;
        _run->Actions().Restart();
        _loop.Step(frameTime);
        const auto revival = _run->Actions().ReviveVehicle(*_checkpoint, 0);
        while (!revival.IsDone()) _loop.Step(frameTime);
        // Cleared last: a fail event raised in the steps above would otherwise end the next
        // attempt before it began.
        _isLost = false;
        return true;
    }

    // Members are destroyed from the last to the first, so the driver, which refers to the run,
    // goes before it, and the loop goes after both.
    MainLoop _loop;
    CrestlineSystem::TestDrive _testDrive;
    Ref<CrestlineSystem::CrestlineFacade> _run;
    std::optional<ScriptedDriver> _driver;
    std::optional<Vector3> _checkpoint;
    bool _isLost = false;
    float _distance = 0, _seconds = 0;
};

/// "dunes, at 120.4": the course that lies there on this week's road.
std::string NamePlace(std::uint64_t week, float x) {
    static const auto levels = Shared::EndlessLevelDataList::Load();
    // The same seed lays the same chain of courses again, and x is walked along it: with lengths
    // of 100 and 150, x = 130 lies in the second course, at 30.0.
    Random chance(week);
    CrestlineSystem::EndlessRoute route(levels.GetRandomLevelData(chance), week);
    while (true) {
        const auto course = route.Next();
        const float length = course->splineData.controlPoints.back().x;
        if (x < length) return Format("{0}, at {1:F1}", course->id, x);
        x -= length;
    }
}

}  // namespace

bool TryWeeks(std::uint64_t firstWeek, int weeks, int atOnce) {
    constexpr std::array styles{DrivingStyle::HoldsGas, DrivingStyle::Hasty, DrivingStyle::Clumsy, DrivingStyle::Learner, DrivingStyle::Careful, DrivingStyle::Timid};
    constexpr int count = static_cast<int>(styles.size());
    // All styles of a week lie side by side. With six styles, job 8 is the second week and the
    // third style, Clumsy.
    const auto weekOf = [&](int job) { return firstWeek + static_cast<std::uint64_t>(job / count); };
    const auto styleOf = [&](int job) { return styles[static_cast<std::size_t>(job % count)]; };
    const auto results = DoAtOnce(weeks * count, atOnce, [&](int job) { return WeekDriver(weekOf(job), styleOf(job)).Drive(); });
    std::map<DrivingStyle, std::vector<EndlessDrive>> drives;
    bool isFair = true;
    for (int job = 0; job < weeks * count; ++job) {
        const auto& drive = drives[styleOf(job)].emplace_back(results[static_cast<std::size_t>(job)]);
        // A loss is how an endless run is meant to end; being stuck or still on the road after an
        // hour makes the result false.
        if (drive.end == EndlessDrive::End::Lost) continue;
        isFair = false;
        std::printf("week %llu, %s: %s, %s\n", static_cast<unsigned long long>(weekOf(job)), EnumName(styleOf(job)).c_str(),
                    drive.end == EndlessDrive::End::Stuck ? "stuck" : "still going after an hour", NamePlace(weekOf(job), drive.x).c_str());
    }
    // Steps from 0 straight to mostRevives, so the runs with one revive are not printed.
    for (std::size_t revives = 0; revives <= mostRevives; revives += mostRevives) {
        std::printf("%zu revives:", revives);
        for (const auto style : styles) {
            float distance = 0, minutes = 0, farthest = 0;
            for (const auto& drive : drives[style]) {
                distance += drive.distances[revives] / static_cast<float>(weeks);
                minutes += drive.seconds[revives] / 60 / static_cast<float>(weeks);
                farthest = std::max(farthest, drive.distances[revives]);
            }
            std::printf("  %s %.0f units in %.1f min, at most %.0f;", EnumName(style).c_str(), distance, minutes, farthest);
        }
        std::printf("\n");
    }
    return isFair;
}

}  // namespace Larkspur::Tools
