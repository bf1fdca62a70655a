#include "tools/driver/CourseDrive.h"

#include <fstream>

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"

namespace Larkspur::Tools {
namespace {

constexpr float frame = 0.02f;

/// As 16-bit stereo.
void WriteWave(const std::string& path, const std::vector<Engine::Vector2>& sound) {
    std::ofstream file(path, std::ios::binary);
    const auto write = [&](auto number) { file.write(reinterpret_cast<const char*>(&number), sizeof number); };
    constexpr int rate = Engine::AudioOutput::SamplesASecond, bytesASample = 4;
    const auto size = static_cast<std::uint32_t>(sound.size() * bytesASample);
    file << "RIFF";
    write(size + 36);
    file << "WAVEfmt ";
    write(std::uint32_t{16});
    for (const std::uint16_t number : {1, 2}) write(number);  // plain numbers, two channels
    for (const std::uint32_t number : {rate, rate * bytesASample}) write(number);
    for (const std::uint16_t number : {bytesASample, 16}) write(number);
    file << "data";
    write(size);
    for (const auto& sample : sound) {
        for (const float side : {sample.x, sample.y}) write(static_cast<std::int16_t>(std::lround(side * 32767)));
    }
    if (!file.flush()) throw std::runtime_error(path + " cannot be written");
}

}  // namespace

DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, DrivingStyle style, std::uint64_t seed, const std::string& recording) {
    constexpr float longest = 180;
    Engine::Randomness() = Engine::Random(seed);
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    auto* sound = recording.empty() ? nullptr : &loop.Add<Engine::AudioOutput>(Engine::AudioOutput::Target::Recording);
    loop.scenes.Create("Driver");
    const auto start = testDrive.Start();
    while (!start.IsDone()) loop.Step(frame);
    auto& run = *start.GetResult();
    ScriptedDriver driver(run, style);

    DriveResult result;
    bool isOver = false;
    const auto end = [&](const char* how) {
        if (!isOver) result.end = how;
        isOver = true;
    };
    const bool isEndless = run.CurrentRunType() == Shared::RunType::Endless;
    if (!isEndless) run.Events().onCampaignLevelFinished().Subscribe(run, [&] { end("finished"); });
    run.Events().onLoseGame().Subscribe(run, [&] { end("lost the last parcel"); });
    run.Events().onEnterFailZone().Subscribe(run, [&] { end("fell"); });
    run.Events().onStuntLanded().Subscribe(run, [&](const Shared::StuntLanding& landing) {
        result.airTime += landing.Airtime;
        result.flips += landing.BackFlips + landing.FrontFlips;
    });
    while (!isOver && run.Properties().ElapsedTime() < longest) {
        driver.Drive();
        loop.Step(frame);
        result.topSpeed = std::max(result.topSpeed, run.vehicleSubsystem->Vehicle().GetVelocity().x);
    }
    if (isEndless && !isOver) end("finished");
    result.time = run.Properties().ElapsedTime();
    result.distance = run.vehicleSubsystem->Vehicle().GetPosition().x;
    result.parcels = run.Properties().DeliveredPackageCount();
    if (sound) WriteWave(recording, sound->TakeRecording());
    return result;
}

}  // namespace Larkspur::Tools
