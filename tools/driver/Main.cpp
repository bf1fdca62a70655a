// Drives courses with the scripted driver through the real game, faster than real time, and prints how each drive went.
//
//   course-driver                      all courses, with parts of the middle level
//   course-driver practice --level 25  one course with the best parts
//   course-driver endless              three minutes of the endless run
//   course-driver --hold-gas           by a driver who never lifts his foot
//   course-driver --flip --level 25    by one who turns over in every long jump
//   course-driver --seed 7             with other chances than usual: one seed always gives the same drive
//   course-driver practice --record drive.wav    and how it sounded, with the music
//   course-driver practice --record drive.wav --hear Engine    one group of the mixer alone
//   course-driver practice --boosters            all four, one after the other
//   course-driver --levels             the campaign, with the parts and the stack of each level
//   course-driver --time-stars         the same, and writes how long the stars last into the level table
//
// Ends with 1 if a course was not finished.
#include <cstdio>
#include <cstring>
#include <iostream>
#include <ranges>

#include "Game/Game.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Shared/Course/CourseFile.h"
#include "tools/driver/CourseDrive.h"

using namespace Larkspur;

namespace {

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
        Tools::DriveExtras extras;
        std::uint64_t seed = 1;
        for (int index = 1; index < count; ++index) {
            if (std::strcmp(arguments[index], "--level") == 0 && index + 1 < count) testDrive.partLevel = std::stoi(arguments[++index]);
            else if (std::strcmp(arguments[index], "--seed") == 0 && index + 1 < count) seed = std::stoull(arguments[++index]);
            else if (std::strcmp(arguments[index], "--record") == 0 && index + 1 < count) extras.recording = arguments[++index];
            else if (std::strcmp(arguments[index], "--hear") == 0 && index + 1 < count) extras.onlyGroup = arguments[++index];
            else if (std::strcmp(arguments[index], "--boosters") == 0) extras.usesBoosters = true;
            else if (std::strcmp(arguments[index], "--levels") == 0) return Tools::TimeLevels(false), 0;
            else if (std::strcmp(arguments[index], "--time-stars") == 0) return Tools::TimeLevels(true), 0;
            else if (std::strcmp(arguments[index], "--hold-gas") == 0) style = Tools::DrivingStyle::HoldsGas;
            else if (std::strcmp(arguments[index], "--flip") == 0) style = Tools::DrivingStyle::Flips;
            else courses.push_back(arguments[index]);
        }
        if (courses.empty()) courses = Shared::CourseNames();

        bool areAllFinished = true;
        std::printf("%-20s %6s %6s %5s %6s %6s %7s %5s  %s\n", "course", "length", "time", "stars", "air", "top", "parcels", "flips", "end");
        for (const auto& course : courses) {
            testDrive.course = course;
            const auto result = Tools::DriveCourse(testDrive, style, seed, extras);
            std::printf("%-20s %6.0f %6.1f %5d %6.1f %6.1f %7d %5d  %s\n", course.c_str(), result.distance, result.time, StarsLeft(course, result.time),
                        result.airTime, result.topSpeed, result.parcels, result.flips, result.end);
            areAllFinished = areAllFinished && result.IsFinished();
        }
        return areAllFinished ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
