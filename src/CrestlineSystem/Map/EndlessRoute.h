#pragma once
// The order of courses on an endless road: two or three of one world, then the border to the next. Far out, each world ends with one that no van
// but the best can drive. One seed is always the same journey.
#include <memory>
#include <numeric>
#include <vector>

#include "Engine/Math/Random.h"
#include "Shared/Course/EndlessLevelData.h"

namespace Larkspur::CrestlineSystem {

/// Cards that are shuffled anew only when the last one has been drawn, so that nothing comes back soon, and nothing twice in a row.
template <class Card>
class Pack {
public:
    explicit Pack(std::vector<Card> cards) : _cards(std::move(cards)) {}

    Card& Draw(Engine::Random& chance) {
        if (_next == _order.size()) Shuffle(chance);
        return _cards[_order[_next++]];
    }

private:
    void Shuffle(Engine::Random& chance) {
        const auto last = _order.empty() ? _cards.size() : _order.back();
        _order.resize(_cards.size());
        std::iota(_order.begin(), _order.end(), 0);
        for (auto left = _order.size(); left > 1; --left) std::swap(_order[left - 1], _order[static_cast<std::size_t>(chance.Integer(static_cast<int>(left)))]);
        if (_order.front() == last) std::swap(_order.front(), _order.back());
        _next = 0;
    }

    std::vector<Card> _cards;
    std::vector<std::size_t> _order;
    std::size_t _next = 0;
};

class EndlessRoute {
public:
    using Course = std::shared_ptr<Shared::MapData>;

    /// Throws std::invalid_argument without courses.
    EndlessRoute(const Shared::EndlessLevelData& level, std::uint64_t seed);
    Course Next();

private:
    Engine::Random _chance;
    Pack<Pack<Course>> _worlds;
    Pack<Course>* _world = nullptr;
    int _coursesToBorder = 0;
    Pack<Course> _lateCourses;
    float _lateFrom, _distance = 0;
};

}  // namespace Larkspur::CrestlineSystem
