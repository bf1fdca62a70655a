#include "CrestlineSystem/Map/EndlessRoute.h"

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

EndlessRoute::EndlessRoute(const std::vector<Course>& courses, std::uint64_t seed) : _chance(seed), _worlds(SortByWorld(courses)) {}

EndlessRoute::Course EndlessRoute::Next() {
    constexpr int fewest = 2, most = 3;
    if (_coursesToBorder == 0) {
        _world = &_worlds.Draw(_chance);
        _coursesToBorder = _chance.Integer(fewest, most + 1);
    }
    --_coursesToBorder;
    return _world->Draw(_chance);
}

}  // namespace Larkspur::CrestlineSystem
