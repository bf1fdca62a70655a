/*
 * Makes up the weekly results of the drivers from the week's end and the present time, with
 * nothing stored. The end seeds the random numbers, which are drawn in a fixed order: first a form
 * for each driver, then, place by place, a starting share and seven homecoming times. Changing the
 * number or order of the draws changes the results of a running week.
 */
#include "Core/GameDesign/DriverConfig.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "Engine/Math/Random.h"

namespace Larkspur::Core {

using namespace Engine;

namespace {

/// The times at which he comes home with a better result.
int CountImprovements(const PostDriver& driver, DateTime weekEnd, DateTime now, Random& luck) {
    int count = 0;
    for (int day = 7; day > 0; --day) {
        const auto date = (weekEnd - TimeSpan::FromDays(day)).Date();
        // Draws on every day, also on those without a drive, and before now is looked at, so that
        // later draws do not shift as time passes.
        const auto isBack = date + TimeSpan::FromHours(driver.Hour) + TimeSpan::FromMinutes(luck.Number(0, 120));
        count += std::ranges::count(driver.Days, date.WeekDay()) > 0 && isBack <= now;
    }
    return count;
}

}  // namespace

const PostDriver* DriverConfig::Find(const std::string& name) const {
    const auto driver = std::ranges::find(Drivers, name, &PostDriver::Name);
    return driver == Drivers.end() ? nullptr : &*driver;
}

std::vector<int> DriverConfig::GetDistances(DateTime weekEnd, DateTime now) const {
    Random luck(static_cast<std::uint64_t>(weekEnd.Ticks()));  // the same whenever one looks
    constexpr float surprise = 2.5f;  // so many places, up or down
    std::vector<float> forms;
    for (std::size_t driver = 0; driver < Drivers.size(); ++driver) forms.push_back(static_cast<float>(driver) + luck.Number(-surprise, surprise));
    std::vector<std::size_t> order(Drivers.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::sort(order, {}, [&](std::size_t driver) { return forms[driver]; });

    std::vector<int> distances(Drivers.size());
    // At least 1, since a single driver would otherwise divide 0 by 0.
    const double last = std::max<double>(static_cast<double>(Drivers.size()) - 1, 1);
    for (std::size_t place = 0; place < order.size(); ++place) {
        const auto& driver = Drivers[order[place]];
        // Falls by a constant factor: with 1000 and 250 for three drivers the places get 1000, 500
        // and 250.
        const double best = BestDistance * std::pow(static_cast<double>(WorstDistance) / BestDistance, static_cast<double>(place) / last);
        const double first = luck.Number(0.55f, 0.8f);  // what he had at the beginning
        const double progress = CountImprovements(driver, weekEnd, now, luck) / static_cast<double>(driver.Days.size());
        distances[order[place]] = static_cast<int>(std::lround(best * (first + (1 - first) * progress)));
    }
    return distances;
}

int DriverConfig::GetFinalPlace(DateTime weekEnd, int distance) const {
    // Only greater distances count, so a tie gets the better place: 700 against 900, 700 and 500
    // is second.
    return 1 + static_cast<int>(std::ranges::count_if(GetDistances(weekEnd, weekEnd), [distance](int other) { return other > distance; }));
}

}  // namespace Larkspur::Core
