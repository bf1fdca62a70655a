#include "tools/driver/CourseDrive.h"

#include <fstream>

#include "Common/GameAudio/AudioPlayer.h"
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

/// Silences all groups but one and those around it.
void HearOnly(const std::string& group) {
    const auto& groups = Engine::MixerFile::Get().groups;
    if (!groups.contains(group)) throw std::invalid_argument("the mixer has no group " + group);
    Engine::MixerSnapshot alone;
    for (const auto& [name, _] : groups) alone.levels[name] = 0;
    for (auto around = group; !around.empty(); around = groups.at(around).within) alone.levels[around] = 1;
    alone.TransitionTo(0);
}

void UseBoosters(const CrestlineSystem::CrestlineFacade& run, float lastTime) {
    constexpr float every = 9;
    constexpr std::array boosters{Shared::BoosterType::TurboBoost, Shared::BoosterType::JumpGlide, Shared::BoosterType::MonsterMini, Shared::BoosterType::StackFreeze};
    const float time = run.Properties().ElapsedTime();
    const auto round = static_cast<std::size_t>(time / every);
    if (round > 0 && static_cast<std::size_t>(lastTime / every) < round) run.Actions().ActivateBooster(boosters[(round - 1) % boosters.size()]);
}

}  // namespace

DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, DrivingStyle style, std::uint64_t seed, const DriveExtras& extras) {
    constexpr float longest = 180;
    Engine::Randomness() = Engine::Random(seed);
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    auto* sound = extras.recording.empty() ? nullptr : &loop.Add<Engine::AudioOutput>(Engine::AudioOutput::Target::Recording);
    loop.scenes.Create("Driver");
    if (sound) Common::AudioPlayer::Instance().PlayGamePlayMusic();
    if (sound && !extras.onlyGroup.empty()) HearOnly(extras.onlyGroup);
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
        const float time = run.Properties().ElapsedTime();
        driver.Drive();
        loop.Step(frame);
        if (extras.usesBoosters) UseBoosters(run, time);
        result.topSpeed = std::max(result.topSpeed, run.vehicleSubsystem->Vehicle().GetVelocity().x);
    }
    if (isEndless && !isOver) end("finished");
    result.time = run.Properties().ElapsedTime();
    result.distance = run.vehicleSubsystem->Vehicle().GetPosition().x;
    result.parcels = run.Properties().DeliveredPackageCount();
    if (sound) WriteWave(extras.recording, sound->TakeRecording());
    return result;
}

}  // namespace Larkspur::Tools
