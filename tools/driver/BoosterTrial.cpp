/*
 * Drives one course again and again, firing one booster at one place in each drive, and reports
 * the places where that does harm. Booster, place and seed are packed into a job number; DoAtOnce
 * runs the jobs, and the results are then read back in threes, so the numbering in shotOf and the
 * stride of the reading loop must agree.
 */
#include "tools/driver/BoosterTrial.h"

#include <cstdio>

#include "Shared/Course/CourseFile.h"
#include "tools/driver/AtOnce.h"
#include "tools/driver/CourseDrive.h"

namespace Larkspur::Tools {

bool TryBoosters(const CrestlineSystem::TestDrive& testDrive, int atOnce) {
    constexpr std::array boosters{Shared::BoosterType::TurboBoost, Shared::BoosterType::JumpGlide};
    constexpr int drivesEach = 3, step = 2, mostLost = 2;
    const int places = static_cast<int>(Shared::LoadCourse(testDrive.course)->splineData.controlPoints.back().x) / step;
    // With 100 places, job 305 belongs to group 101: 101 / 100 picks the second booster, 101 % 100
    // * 2 the place at 2, and 305 % 3 leads to seed 3.
    const auto shotOf = [&](int job) { return BoosterShot{boosters[static_cast<std::size_t>(job / drivesEach / places)], static_cast<float>(job / drivesEach % places * step)}; };
    const auto drives = DoAtOnce(drivesEach * places * static_cast<int>(boosters.size()), atOnce, [&](int job) {
        CrestlineSystem::TestDrive drive;
        drive.course = testDrive.course;
        drive.stack = testDrive.stack;
        drive.partLevel = testDrive.partLevel;
        return DriveCourse(drive, {.seed = 1 + static_cast<std::uint64_t>(job % drivesEach), .shot = shotOf(job)});
    });
    int bad = 0;
    for (int job = 0; job < std::ssize(drives); job += drivesEach) {
        const std::span tries(drives.begin() + job, drivesEach);
        const auto lost = [&](const DriveResult& drive) { return static_cast<int>(testDrive.stack.packages.size()) - drive.parcels; };
        // One bad drive of the three is enough to count the place.
        if (std::ranges::all_of(tries, [&](const DriveResult& drive) { return drive.IsFinished() && lost(drive) <= mostLost; })) continue;
        ++bad;
        std::printf("%-20s %s at %3.0f costs", testDrive.course.c_str(), Engine::EnumName(shotOf(job).booster).c_str(), shotOf(job).x);
        for (const auto& drive : tries) drive.IsFinished() ? std::printf(" %d", lost(drive)) : std::printf(" the run");
        std::printf("\n");
    }
    std::printf("%-20s a booster costs more than %d parcels at %d of %d places\n", testDrive.course.c_str(), mostLost, bad, places * static_cast<int>(boosters.size()));
    std::fflush(stdout);
    return bad == 0;
}

}  // namespace Larkspur::Tools
