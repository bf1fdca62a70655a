/*
 * Plays one course from start to end in a main loop of its own, in fixed steps, and measures how
 * it went. DriveCourse seeds the random numbers, starts the run, fits the parts and then
 * alternates between the scripted driver and a step of the game. Handlers of the run's events and
 * the loop itself write to the same result, and the flag isOver, set by the first event that ends
 * the drive, stops the loop. A sound recording is written only after that.
 */
#include "tools/driver/CourseDrive.h"

#include <deque>
#include <fstream>

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Shared/Course/CourseFile.h"
#include "Shared/Course/CourseObstacles.h"

namespace Larkspur::Tools {
namespace {

// Seconds in one step. The camera log and the lull and flight counters count in it too, so they
// hold only while each step has this length.
constexpr float frame = 0.02f;

/// As 16-bit stereo.
void WriteWave(const std::string& path, const std::vector<Engine::Vector2>& sound) {
    std::ofstream file(path, std::ios::binary);
    // Writes the bytes as they lie in memory, so the type of the argument sets the width of the
    // field; hence the explicit 16 and 32 bit types below.
    const auto write = [&](auto number) { file.write(reinterpret_cast<const char*>(&number), sizeof number); };
    constexpr int rate = Engine::AudioOutput::SamplesASecond, bytesASample = 4;
    const auto size = static_cast<std::uint32_t>(sound.size() * bytesASample);
    file << "RIFF";
    // The length in the header leaves out the first eight bytes: 44 bytes of header less 8 make
    // 36.
    write(size + 36);
    file << "WAVEfmt ";
    write(std::uint32_t{16});
    for (const std::uint16_t number : {1, 2}) write(number);  // plain numbers, two channels
    for (const std::uint32_t number : {rate, rate * bytesASample}) write(number);
    for (const std::uint16_t number : {bytesASample, 16}) write(number);
    file << "data";
    write(size);
    for (const auto& sample : sound) {
        // Full scale is 1: a side of 0.5 becomes 16384.
        for (const float side : {sample.x, sample.y}) write(static_cast<std::int16_t>(std::lround(side * 32767)));
    }
    if (!file.flush()) throw std::runtime_error(path + " cannot be written");
}

/// Silences all groups but one and those around it.
void HearOnly(const std::string& group) {
    const auto& groups = Engine::MixerFile::Get().groups;
    if (!groups.contains(group)) throw std::invalid_argument("the mixer has no group " + group);
    Engine::MixerSnapshot alone;
    for (const auto& [name, _] : groups) alone.levels[name] = 0;
    // A group is heard through those around it, so the walk goes outwards until a group lies
    // within none. Its siblings stay at 0.
    for (auto around = group; !around.empty(); around = groups.at(around).within) alone.levels[around] = 1;
    alone.TransitionTo(0);
}

void UseBoosters(const CrestlineSystem::CrestlineFacade& run, float lastTime) {
    constexpr float every = 9;
    constexpr std::array boosters{Shared::BoosterType::TurboBoost, Shared::BoosterType::JumpGlide, Shared::BoosterType::MonsterMini, Shared::BoosterType::StackFreeze};
    const float time = run.Properties().ElapsedTime();
    const auto round = static_cast<std::size_t>(time / every);
    // Fires in the one step in which a multiple of nine seconds is passed. From 17.99 to 18.01 the
    // round goes from 1 to 2, which fires the second booster; at 45 seconds the first comes round
    // again.
    if (round > 0 && static_cast<std::size_t>(lastTime / every) < round) run.Actions().ActivateBooster(boosters[(round - 1) % boosters.size()]);
}

/// How long a place has been in the picture.
class CameraLog {
public:
    void Watch() {
        constexpr std::size_t longest = 250;
        const auto& camera = *Engine::Camera::Main();
        const auto middle = camera.Object().Position().XY();
        const Engine::Vector2 half{camera.size * camera.Aspect(), camera.size};
        _views.push_back({middle - half, middle + half});
        // At 50 steps a second, 250 views reach back 5 seconds, the most that SecondsSeen can
        // return.
        if (_views.size() > longest) _views.pop_front();
    }
    // Counts back from the newest view to the last one that did not hold the place. If the latest
    // 60 views show it, that makes 1.2 seconds; an earlier glimpse before a gap does not count.
    float SecondsSeen(Engine::Vector2 place) const {
        const auto hides = [place](const View& view) { return place.x > view.high.x || place.x < view.low.x || place.y < view.low.y || place.y > view.high.y; };
        const auto hidden = std::find_if(_views.rbegin(), _views.rend(), hides);
        return static_cast<float>(hidden - _views.rbegin()) * frame;
    }

private:
    struct View {
        Engine::Vector2 low, high;
    };
    std::deque<View> _views;
};

bool IsOnObstacleOrInWater(const CrestlineSystem::Vehicle& van, const std::vector<Shared::RoadSpan>& waters) {
    static const unsigned obstacles = Engine::LayerMask({"Obstacle"});
    const auto isOnObstacle = [](const CrestlineSystem::VehicleWheel& wheel) { return wheel.collider->IsTouching(obstacles); };
    // Water is judged by x alone, so a van that flies over it counts as in it.
    return isOnObstacle(van.wheels.front) || isOnObstacle(van.wheels.back) ||
           std::ranges::any_of(waters, [&](const Shared::RoadSpan& water) { return water.Contains(van.GetPosition().x); });
}

std::vector<Shared::RoadSpan> WatersOf(const std::string& course) {
    std::vector<Shared::RoadSpan> waters;
    // The endless course is not loaded from a file here, so it has no known waters.
    if (course == "endless") return waters;
    const auto map = Shared::LoadCourse(course);
    for (const auto& obstacle : map->obstaclesData) {
        // The position is the middle: 10 wide at 50 spans 45 to 55.
        if (const auto* water = dynamic_cast<const Shared::WaterAreaData*>(obstacle.get())) waters.push_back({water->position.x - water->width / 2, water->position.x + water->width / 2});
    }
    return waters;
}

}  // namespace

DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, const DriveOptions& options) {
    constexpr float delayStep = 0.61f, longestDelay = 4;
    // Comes before anything of the run is made, so that what is drawn while it loads follows from
    // the seed as well.
    Engine::Randomness() = Engine::Random(options.seed);
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    auto* sound = options.recording.empty() ? nullptr : &loop.Add<Engine::AudioOutput>(Engine::AudioOutput::Target::Recording);
    loop.scenes.Create("Driver");
    if (sound && !options.onlyGroup.empty()) HearOnly(options.onlyGroup);
    if (sound) Common::AudioPlayer::Instance().PlayGamePlayMusic();
    const auto start = testDrive.Start();
    while (!start.IsDone()) loop.Step(frame);
    auto& run = *start.GetResult();
    auto& van = run.vehicleSubsystem->Vehicle();
    const auto partLevel = [&](Shared::UpgradeType part) { return testDrive.partLevel + options.partsAhead[static_cast<std::size_t>(part)]; };
    // Skipped when no part is ahead, which leaves the levels as the test drive set them. Otherwise
    // all four are set: a part level of 4 with an engine 3 ahead gives that engine 7.
    if (options.partsAhead != decltype(options.partsAhead){}) {
        van.SetEngineUpgradeLevel(partLevel(Shared::UpgradeType::Engine));
        van.SetHandlingUpgradeLevel(partLevel(Shared::UpgradeType::Handling));
        van.SetSuspensionUpgradeLevel(partLevel(Shared::UpgradeType::Suspension));
        van.SetGripUpgradeLevel(partLevel(Shared::UpgradeType::Grip));
    }
    ScriptedDriver driver(run, options.style, options.seed);

    // Starts at the full reach of the camera log, as landings can only lower it. A 5 at the end
    // therefore also stands for a drive without long jumps.
    DriveResult result{.latestSight = 5};
    CameraLog cameraLog;
    const auto waters = WatersOf(testDrive.course);
    float lull = 0, flight = 0;
    bool isOver = false, isShot = false;
    const auto tell = [&](const std::string& what) {
        if (options.isTold) std::printf("%7.1f s  at %5.1f, %4.1f fast: %s\n", run.Properties().ElapsedTime(), van.GetPosition().x, van.GetVelocity().Length(), what.c_str());
    };
    const auto end = [&](const char* how) {
        // The first end counts: a van that falls after the finish has still finished. Later ones
        // are only told.
        if (!isOver) result.end = how;
        isOver = true;
        tell(how);
    };
    const bool isEndless = run.CurrentRunType() == Shared::RunType::Endless;
    if (!isEndless) run.Events().onCampaignLevelFinished().Subscribe(run, [&] { end("finished"); });
    run.Events().onLoseGame().Subscribe(run, [&] { end("lost the last parcel"); });
    run.Events().onEnterFailZone().Subscribe(run, [&] { end("fell"); });
    run.Events().onAnyPackageJointBroke().Subscribe(run, [&] { tell("lost a parcel"); });
    run.Events().onCoinCollected().Subscribe(run, [&] { tell("took a coin"); });
    run.Events().onStuntAirborne().Subscribe(run, [&] { tell("took off"); });
    run.Events().onStuntLanded().Subscribe(run, [&](const Shared::StuntLanding& landing) {
        constexpr float longJump = 0.8f, rideHeight = 0.9f;
        // The van's position lies above the road, so the place looked for is moved down to where
        // the wheels touch.
        const float seen = cameraLog.SecondsSeen(van.GetPosition().XY() - Engine::Vector2{0, rideHeight});
        // Short hops do not count for the sight, though their air time and flips are added below.
        if (landing.Airtime >= longJump) result.latestSight = std::min(result.latestSight, seen);
        result.airTime += landing.Airtime;
        result.flips += landing.BackFlips + landing.FrontFlips;
        tell(Engine::Format("landed after {0:F1} s, tilted by {1:F0}, where one had looked for {2:F1} s", landing.Airtime, landing.LandingTilt, seen));
    });

    // Seed 1 sets off at once, seed 2 after 0.61 seconds, and seed 8 after 0.27, as 4.27 wraps at
    // 4. The wait is added to the time allowed and taken off the result, so seeds stay comparable.
    const float delay = std::fmod(static_cast<float>(options.seed - 1) * delayStep, longestDelay);
    while (!isOver && run.Properties().ElapsedTime() < options.longest + delay) {
        // Taken before the step, since UseBoosters needs the time on both sides of it.
        const float time = run.Properties().ElapsedTime();
        if (time >= delay) driver.Drive();
        loop.Step(frame);
        if (options.usesBoosters) UseBoosters(run, time);
        if (options.shot && !isShot && van.GetPosition().x >= options.shot->x) {
            isShot = true;
            run.Actions().ActivateBooster(options.shot->booster);
            tell("fired the booster");
        }
        result.topSpeed = std::max(result.topSpeed, van.GetVelocity().x);
        cameraLog.Watch();
        constexpr float hop = 0.4f;  // a shorter one is no event
        flight = van.IsGrounded() ? 0 : flight + frame;
        // A lull grows while the van rolls on plain road, and a hop of up to 0.4 seconds does not
        // break it. The wait at the start, longer flights, obstacles and water set it back to 0.
        lull = time < delay || flight > hop || IsOnObstacleOrInWater(van, waters) ? 0 : lull + frame;
        result.longestLull = std::max(result.longestLull, lull);
        // After the wait a lull of 0 can only mean an event, so the first such step is kept.
        // Without any event it stays 0.
        if (time >= delay && result.firstEvent == 0 && lull == 0) result.firstEvent = time - delay;
    }
    // An endless run has no finish: whoever still drives when the time is up has finished it. On
    // other courses that remains "out of time".
    if (isEndless && !isOver) end("finished");
    result.time = run.Properties().ElapsedTime() - delay;
    result.distance = van.GetPosition().x;
    result.parcels = run.Properties().DeliveredPackageCount();
    if (sound) WriteWave(options.recording, sound->TakeRecording());
    return result;
}

}  // namespace Larkspur::Tools
