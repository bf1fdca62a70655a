#pragma once
// Places one kind of thing along a course and keeps those that are not in use: coins, flags, respawn points.
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// Place is what the course says of one point; its x counts in the world. Points that come back wait switched off below this object.
template <class Point, class Place>
class MapPointGenerator : public Engine::Component {
public:
    Engine::Asset<Engine::Template> pointTemplate;
    DESCRIBE(MapPointGenerator, pointTemplate)

    /// Places points besides those that are there.
    void Generate(const std::vector<Place>& places) {
        _places.insert(_places.end(), places.begin(), places.end());
        PlaceAll(places);
    }
    /// Takes every point away and places all of them anew.
    void Restart() {
        while (!_placed.empty()) Release(*_placed.back());
        PlaceAll(_places);
    }
    /// Takes away for good what lies between two x in the world.
    void Forget(float from, float to) {
        const auto isMeant = [=](float x) { return x >= from && x < to; };
        std::erase_if(_places, [=](const Place& place) { return isMeant(place.x); });
        const auto placed = _placed;
        for (auto* point : placed) {
            if (isMeant(point->Object().Position().x)) Release(*point);
        }
    }
    const std::vector<Point*>& Placed() const { return _placed; }

protected:
    /// Where the point belongs in the world, if anywhere.
    virtual std::optional<Engine::Vector3> FindPosition(const Place& place) const = 0;
    /// Makes a point, which is not active yet, fit for its place.
    virtual void Prepare(Point& point, const Place& place) = 0;

    /// An active point, or none where there is no ground. Restarts leave it alone.
    Point* Show(const Place& place) {
        const auto position = FindPosition(place);
        if (!position) return nullptr;
        if (_waiting.empty()) _waiting.push_back(Engine::Instantiate(*pointTemplate, &Object()).template GetComponent<Point>());
        auto& point = *_waiting.back();
        _waiting.pop_back();
        Prepare(point, place);
        point.Object().SetPosition(*position);
        point.Object().SetActive(true);
        return &point;
    }
    void Release(Point& point) {
        std::erase(_placed, &point);
        point.Object().SetActive(false);
        _waiting.push_back(&point);
    }

private:
    void PlaceAll(const std::vector<Place>& places) {
        for (const auto& place : places) {
            if (auto* point = Show(place)) _placed.push_back(point);
        }
    }

    std::vector<Place> _places;
    std::vector<Point*> _placed, _waiting;
};

}  // namespace Larkspur::CrestlineSystem
