/*
 * Gives out an endless run's courses one at a time, grouped by world and drawn from shuffled
 * packs. The count to the next border and the distance handed out so far carry over from call to
 * call, so the order depends on the seed and on how often Next has been called.
 */
#include "CrestlineSystem/Map/EndlessRoute.h"

#include <limits>
#include <map>
#include <stdexcept>

namespace Larkspur::CrestlineSystem {
namespace {

std::vector<Pack<EndlessRoute::Course>> SortByWorld(const std::vector<EndlessRoute::Course>& courses) {
    if (courses.empty()) throw std::invalid_argument("an endless road needs a course");
    std::map<Shared::EnvironmentType, std::vector<EndlessRoute::Course>> worlds;
    for (const auto& course : courses) worlds[course->environmentType].push_back(course);
    std::vector<Pack<EndlessRoute::Course>> packs;
    for (auto& [_, world] : worlds) packs.emplace_back(std::move(world));
    return packs;
}

}  // namespace

// Without late courses the threshold is the largest float, which keeps Next from drawing from an
// empty pack.
EndlessRoute::EndlessRoute(const Shared::EndlessLevelData& level, std::uint64_t seed)
    : _chance(seed), _worlds(SortByWorld(level.mapDataList)), _lateCourses(level.lateMapDataList),
      _lateFrom(level.lateMapDataList.empty() ? std::numeric_limits<float>::max() : level.lateFrom) {}

EndlessRoute::Course EndlessRoute::Next() {
    constexpr int fewest = 2, most = 3;
    if (_coursesToBorder == 0) {
        _world = &_worlds.Draw(_chance);
        _coursesToBorder = _chance.Integer(fewest, most + 1);
    }
    auto course = _world->Draw(_chance);
    if (--_coursesToBorder == 0 && _distance >= _lateFrom) {
        const auto world = course->environmentType;
        // Copied, since the world is overwritten below and the pack's own course may be drawn
        // again in another world.
        course = std::make_shared<Shared::MapData>(*_lateCourses.Draw(_chance));
        course->environmentType = world;
    }
    _distance += course->splineData.controlPoints.back().x;
    return course;
}

}  // namespace Larkspur::CrestlineSystem
