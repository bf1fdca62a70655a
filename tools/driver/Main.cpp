// Drives courses with the scripted driver through the real game, faster than real time, and prints how each drive went.
//
//   course-driver                      all courses, with parts of the middle level
//   course-driver practice --level 25  one course with the best parts
//   course-driver endless              three minutes of the endless run
//   course-driver --hold-gas           by a driver who never lifts his foot
//   course-driver --flip --level 25    by one who turns over in every long jump
//   course-driver --seed 7             with other chances than usual: one seed always gives the same drive
//   course-driver practice --record drive.wav    and how it sounded
//
// Ends with 1 if a course was not finished.
#include <cstdio>
#include <cstring>
#include <fstream>
#include <iostream>
#include <ranges>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Shared/Course/CourseFile.h"
#include "tools/driver/ScriptedDriver.h"

using namespace Larkspur;

namespace {

struct Result {
    const char* end = "out of time";
    float distance = 0, time = 0, airTime = 0, topSpeed = 0;
    int parcels = 0, flips = 0;
};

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

Result Drive(CrestlineSystem::TestDrive& testDrive, Tools::DrivingStyle style, std::uint64_t seed, const std::string& recording) {
    constexpr float longest = 180;
    Engine::Randomness() = Engine::Random(seed);
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    auto* sound = recording.empty() ? nullptr : &loop.Add<Engine::AudioOutput>(Engine::AudioOutput::Target::Recording);
    loop.scenes.Create("Driver");
    const auto start = testDrive.Start();
    while (!start.IsDone()) loop.Step(frame);
    auto& run = *start.GetResult();
    Tools::ScriptedDriver driver(run, style);

    Result result;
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

/// By the first level on this course; a course without a level counts like a usual one. The stars drain one after the other.
int StarsLeft(const std::string& course, float time) {
    const Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig> design("design");
    Core::LevelData level;
    for (const auto& chapter : std::views::reverse(design->levelConfig.Chapters)) {
        for (const auto& each : std::views::reverse(chapter.Levels)) {
            if (each.MapID == course) level = each;
        }
    }
    int stars = 3;
    for (const float star : {level.Star1Time, level.Star2Time, level.Star3Time}) {
        time -= star;
        if (time >= 0) --stars;
    }
    return stars;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        Game::RegisterComponentTypes();
        CrestlineSystem::TestDrive testDrive;
        std::vector<std::string> courses;
        auto style = Tools::DrivingStyle::Careful;
        std::string recording;
        std::uint64_t seed = 1;
        for (int index = 1; index < count; ++index) {
            if (std::strcmp(arguments[index], "--level") == 0 && index + 1 < count) testDrive.partLevel = std::stoi(arguments[++index]);
            else if (std::strcmp(arguments[index], "--seed") == 0 && index + 1 < count) seed = std::stoull(arguments[++index]);
            else if (std::strcmp(arguments[index], "--record") == 0 && index + 1 < count) recording = arguments[++index];
            else if (std::strcmp(arguments[index], "--hold-gas") == 0) style = Tools::DrivingStyle::HoldsGas;
            else if (std::strcmp(arguments[index], "--flip") == 0) style = Tools::DrivingStyle::Flips;
            else courses.push_back(arguments[index]);
        }
        if (courses.empty()) courses = Shared::CourseNames();

        bool areAllFinished = true;
        std::printf("%-20s %6s %6s %5s %6s %6s %7s %5s  %s\n", "course", "length", "time", "stars", "air", "top", "parcels", "flips", "end");
        for (const auto& course : courses) {
            testDrive.course = course;
            const auto result = Drive(testDrive, style, seed, recording);
            std::printf("%-20s %6.0f %6.1f %5d %6.1f %6.1f %7d %5d  %s\n", course.c_str(), result.distance, result.time, StarsLeft(course, result.time),
                        result.airTime, result.topSpeed, result.parcels, result.flips, result.end);
            areAllFinished = areAllFinished && std::strcmp(result.end, "finished") == 0;
        }
        return areAllFinished ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
