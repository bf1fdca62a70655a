// Drives courses with the scripted driver through the real game, faster than real time, and prints how each drive went.
//
//   course-driver                      all courses, with parts of the middle level, and late ones of the endless road with the best
//   course-driver practice --level 25  one course with the best parts
//   course-driver endless              three minutes of the endless run
//   course-driver practice --part Handling 20     with one part of another level
//   course-driver --stack eight        with another stack than that of the level
//   course-driver practice --tell      and tells where the van flew and what it lost
//   course-driver --style Clumsy       by a player of other habits: Human, Timid, Clumsy, HoldsGas, Flips, Learner or Hasty
//   course-driver --seed 7             with other chances than usual: one seed always gives the same drive
//   course-driver practice --record drive.wav    and how it sounded, with the music
//   course-driver practice --record drive.wav --hear Engine    one group of the mixer alone
//   course-driver practice --boosters  all four, one after the other
//   course-driver practice --booster TurboBoost 120    this one, when the van comes to 120
//   course-driver practice --boosters-everywhere       a turbo or a jump at every place of the road, and tells where it costs more than two parcels
//   course-driver --levels             the campaign, with the stack and the usual parts of each level, by players of all habits
//   course-driver --levels 2-4 3 dunes      the same for a level, a chapter and the level on a course
//   course-driver --levels 2 --style HoldsGas --style Careful --drives 100    by these two, a hundred times each; usually it is 20
//   course-driver --levels --at-once 6      six drives at a time, not three
//   course-driver --time-stars         the same with all of them, and writes how long the stars last into the level table
//   course-driver --parts 6 --drives 5 what better parts are worth on the roads of a chapter, a player's level at a time
//   course-driver --holes              comes to every hole at every low speed and tells where a van hangs for good
//   course-driver --respawns           goes on from every respawn point, and tells from which a van does not get over the next hole
//   course-driver --weeks 20           the endless roads of so many weeks, from --seed on, by players of all habits: how far, how long, and who gets stuck
//
// Ends with 1 if a course was not finished.
#include <cstdio>
#include <iostream>

#include "Game/Game.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Shared/Course/CourseFile.h"
#include "tools/driver/BoosterTrial.h"
#include "tools/driver/CourseDrive.h"
#include "tools/driver/HoleTrial.h"
#include "tools/driver/LevelDrives.h"
#include "tools/driver/LevelTrial.h"
#include "tools/driver/PartTrial.h"
#include "tools/driver/RespawnTrial.h"
#include "tools/driver/WeekTrial.h"

using namespace Larkspur;

namespace {

/// The first one on this course.
std::optional<Core::LevelData> FindLevel(const std::string& course) {
    const Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig> design("design");
    for (const auto& chapter : design->levelConfig.Chapters) {
        for (const auto& level : chapter.Levels) {
            if (level.MapID == course) return level;
        }
    }
    return std::nullopt;
}

const Shared::StackData& FindStack(const std::string& id) {
    const auto* stack = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->stackConfig.GetStackByID(id);
    return stack ? *stack : throw std::invalid_argument("there is no stack " + id);
}

/// True when no van hangs anywhere.
bool TryHolesOf(const std::vector<std::string>& courses, CrestlineSystem::TestDrive& testDrive) {
    Tools::HoleTrialResult all;
    for (const auto& course : courses) {
        testDrive.course = course;
        const auto result = Tools::TryHoles(testDrive);
        all.approaches += result.approaches;
        all.stuck += result.stuck;
        all.holes += result.holes;
        all.holesWithStuck += result.holesWithStuck;
    }
    std::printf("%d of %d approaches end stuck, at %d of %d holes\n", all.stuck, all.approaches, all.holesWithStuck, all.holes);
    return all.stuck == 0;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        Game::RegisterComponentTypes();
        CrestlineSystem::TestDrive testDrive;
        std::vector<std::string> courses;
        Tools::DriveOptions options;
        std::string stack;
        std::optional<std::pair<Shared::UpgradeType, int>> otherPart;
        int weeks = 0;
        Tools::LevelTrialOptions trial;
        bool isCampaign = false, triesParts = false, triesHoles = false, triesRespawns = false, triesBoosters = false;
        std::vector<std::string> words(arguments + 1, arguments + count);
        for (std::size_t index = 0; index < words.size(); ++index) {
            const auto& word = words[index];
            const auto next = [&] { return ++index < words.size() ? words[index] : throw std::invalid_argument("something must follow " + word); };
            if (word == "--level") testDrive.partLevel = std::stoi(next());
            else if (word == "--part") {
                const auto part = Engine::EnumFromName<Shared::UpgradeType>(next());
                if (!part) throw std::invalid_argument("there is no such part: Engine, Handling, Suspension or Grip");
                otherPart = {*part, std::stoi(next())};
            } else if (word == "--stack") {
                stack = next();
            } else if (word == "--seed") options.seed = std::stoull(next());
            else if (word == "--record") options.recording = next();
            else if (word == "--hear") options.onlyGroup = next();
            else if (word == "--boosters") options.usesBoosters = true;
            else if (word == "--booster") {
                const auto booster = Engine::EnumFromName<Shared::BoosterType>(next());
                if (!booster) throw std::invalid_argument("there is no such booster");
                options.shot = {*booster, std::stof(next())};
            } else if (word == "--boosters-everywhere") triesBoosters = true;
            else if (word == "--tell") options.isTold = true;
            else if (word == "--levels") isCampaign = true;
            else if (word == "--parts") triesParts = true;
            else if (word == "--holes") triesHoles = true;
            else if (word == "--respawns") triesRespawns = true;
            else if (word == "--weeks") weeks = std::stoi(next());
            else if (word == "--time-stars") isCampaign = trial.writesStars = true;
            else if (word == "--drives") trial.drives = std::stoi(next());
            else if (word == "--at-once") trial.atOnce = std::stoi(next());
            else if (word == "--style") {
                const auto style = Engine::EnumFromName<Tools::DrivingStyle>(next());
                if (!style) throw std::invalid_argument("there is no such style");
                options.style = *style;
                trial.styles.push_back(*style);
            } else courses.push_back(word);
        }
        if (otherPart) options.partsAhead[static_cast<std::size_t>(otherPart->first)] = otherPart->second - testDrive.partLevel;
        if (weeks > 0) return Tools::TryWeeks(options.seed, weeks, trial.atOnce) ? 0 : 1;
        if (triesRespawns) return Tools::TryRespawns(courses, trial.atOnce) ? 0 : 1;
        if (isCampaign || triesParts) {
            trial.levels = courses;
            return (triesParts ? Tools::TryParts(trial) : Tools::TryLevels(trial)) ? 0 : 1;
        }
        if (courses.empty()) courses = Shared::CourseNames();

        if (triesHoles) return TryHolesOf(courses, testDrive) ? 0 : 1;

        const auto loadLevel = [&](const std::string& course) {
            const auto level = FindLevel(course);
            testDrive.course = course;
            if (!stack.empty() || level) testDrive.stack = FindStack(stack.empty() ? level->StackID : stack);
            return level;
        };
        bool areAllFinished = true;
        if (triesBoosters) {
            for (const auto& course : courses) {
                loadLevel(course);
                areAllFinished = Tools::TryBoosters(testDrive, trial.atOnce) && areAllFinished;
            }
            return areAllFinished ? 0 : 1;
        }

        constexpr int bestParts = 25;
        const int usualParts = testDrive.partLevel;
        std::printf("%-20s %6s %6s %5s %6s %5s %5s %6s %7s %5s  %s\n", "course", "length", "time", "stars", "air", "lull", "sight", "top", "parcels", "flips", "end");
        for (const auto& course : courses) {
            testDrive.partLevel = course.starts_with("late-") ? bestParts : usualParts;  // so far out on the endless road every van has them
            const auto level = loadLevel(course);
            const auto result = Tools::DriveCourse(testDrive, options);
            std::printf("%-20s %6.0f %6.1f %5s %6.1f %5.1f %5.1f %6.1f %7d %5d  %s\n", course.c_str(), result.distance, result.time,
                        level ? std::to_string(Tools::StarsOf(*level, result)).c_str() : "-", result.airTime, result.longestLull, result.latestSight, result.topSpeed,
                        result.parcels, result.flips, result.end);
            areAllFinished = areAllFinished && result.IsFinished();
        }
        return areAllFinished ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
