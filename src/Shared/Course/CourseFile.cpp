#include "Shared/Course/CourseFile.h"

#include "Engine/Assets/Files.h"
#include "Shared/Course/CourseObstacles.h"
#include "Shared/Course/RaceCoinUtils.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::Shared {

using Engine::DataReader;
using Engine::Format;
using Engine::Value;

/// [x, y], [x, y, slope] or [x, y, slope in, slope out]; without a slope the road is level there.
void ReadValue(DataReader& reader, const Value& value, RoadKnot& out) {
    std::vector<float> numbers;
    ReadValue(reader, value, numbers);
    if (numbers.size() < 2 || numbers.size() > 4) reader.Fail("expected [x, y], [x, y, slope] or [x, y, slope in, slope out]");
    const float slope = numbers.size() > 2 ? numbers[2] : 0;
    out = {numbers[0], numbers[1], slope, numbers.size() > 3 ? numbers[3] : slope};
}

namespace {

/// A hole in the road with a fail zone on its floor.
struct CourseGap {
    RoadSpan at;
    float depth = 4;  // more than 5, and jumps over it are cut short
    DESCRIBE(CourseGap, at, depth)
};

struct CourseDecoration {
    Engine::Asset<Engine::Template> what;
    std::vector<float> at;
    float depth = 0;   // into the screen, from the road's front edge
    float offset = 0;  // above the ground
    DESCRIBE(CourseDecoration, what, at, depth, offset)
};

/// What is read once the road stands.
struct LaterEntry {
    Value value;
};
void ReadValue(DataReader&, const Value& value, LaterEntry& out) { out.value = value; }

/// One idea of a course. All its places count from where the part before it ends.
struct CoursePart {
    std::string part;  // what it is
    std::vector<RoadKnot> spine;
    std::vector<CourseGap> gaps;
    std::vector<LaterEntry> obstacles;
    std::vector<float> respawns;
    std::vector<CourseDecoration> decorations;
    DESCRIBE(CoursePart, part, spine, gaps, obstacles, respawns, decorations)

    Vector2 origin;  // found while the road is built
};

struct CourseDocument {
    std::string name;
    EnvironmentType environment = EnvironmentType::Countryside;
    float gravity = MapData().levelGravity;
    std::vector<CoursePart> road;
    DESCRIBE(CourseDocument, name, environment, gravity, road)
};

constexpr float levelStart = 12, levelEnd = 10;  // the van needs them to get going, and to stop
constexpr float steepestClimb = 1.7f;            // ground that rises more is a wall
constexpr float shortestCurve = 0.5f;
constexpr float steepestDescent = -0.55f;        // ground that falls more is to fly over
constexpr float tightestBend = 12, bendSlack = 0.5f;

class CourseCompiler {
public:
    CourseCompiler(const Value& document, const std::string& file) : _reader(file, Engine::DocumentKind::Authored) {
        ReadValue(_reader, document, _document);
    }

    std::shared_ptr<MapData> Compile(const std::string& id) {
        auto course = std::make_shared<MapData>();
        course->id = id;
        course->mapName = _document.name;
        course->environmentType = _document.environment;
        course->levelGravity = _document.gravity;

        const auto road = ReadRoad();
        AddObstacles(road, *course);
        course->splineData.controlPoints = WithGaps(road, *course).ControlPoints();
        CheckBends(road);
        CheckCrests(road);
        AddRespawns(road, *course);
        AddDecorations(*course);
        CheckCoins(course->splineData.controlPoints);
        return course;
    }

private:
    /// Visits such a list of every part, from the start to the finish.
    template <class T, class Visit>
    void ForEach(std::vector<T> CoursePart::*list, std::string_view name, Visit visit) {
        const DataReader::Inside road(_reader, "road");
        for (std::size_t index = 0; index < _document.road.size(); ++index) {
            const auto& part = _document.road[index];
            const DataReader::Inside inside(_reader, index), member(_reader, name);
            for (std::size_t entry = 0; entry < (part.*list).size(); ++entry) {
                const DataReader::Inside place(_reader, entry);
                visit((part.*list)[entry], part.origin);
            }
        }
    }

    RoadLine ReadRoad() {
        std::vector<RoadKnot> knots{{}};
        for (auto& part : _document.road) {
            part.origin = {knots.back().x, knots.back().y};
            for (auto knot : part.spine) {
                knot.x += part.origin.x;
                knot.y += part.origin.y;
                knots.push_back(knot);
            }
        }
        std::size_t index = 0;
        ForEach(&CoursePart::spine, "spine", [&](const RoadKnot&, Vector2) {
            ++index;
            if (knots[index].x < knots[index - 1].x + shortestCurve) _reader.Fail(Format("x must grow by {0:F1} or more", shortestCurve));
        });
        if (knots.size() < 2) _reader.Fail("has no road");
        RoadLine road(std::move(knots));
        CheckSlopes(road);
        return road;
    }

    /// Where the road bends up over a short radius, it throws parcels off for no reason that a player could see. What falls is no road, and
    /// what lies under water or in a gap does not matter.
    void CheckBends(const RoadLine& road) {
        std::size_t index = 0;
        ForEach(&CoursePart::spine, "spine", [&](const RoadKnot&, Vector2) {
            const auto& from = road.Knots()[index];
            const auto& to = road.Knots()[++index];
            constexpr float slack = 0.02f;
            const auto covers = [&](const RoadSpan& span) { return span.from < from.x + slack && span.to > to.x - slack; };
            if (std::ranges::any_of(_waters, covers) || std::ranges::any_of(_gaps, covers, &CourseGap::at)) return;
            const float length = to.x - from.x, rise = (to.y - from.y) / length;
            CheckBend(from.x, from.slopeOut, (6 * rise - 4 * from.slopeOut - 2 * to.slopeIn) / length);
            CheckBend(to.x, to.slopeIn, (2 * from.slopeOut + 4 * to.slopeIn - 6 * rise) / length);
            if (to.slopeOut > to.slopeIn + 0.01f) _reader.Fail("the road has a kink upwards");
        });
    }

    void CheckBend(float x, float slope, float bend) {
        const float radius = std::pow(1 + slope * slope, 1.5f) / bend;
        if (bend <= 0 || slope < steepestDescent || radius > tightestBend - bendSlack) return;
        _reader.Fail(Format("the road bends up over a radius of {0:F1} at {1:F1}; {2:F0} is the least", radius, x, tightestBend));
    }

    /// On a sharper crest a van that stops there hangs on its belly, its wheels in the air.
    void CheckCrests(const RoadLine& road) {
        constexpr float axle = CrestlineConstants::HalfWheelbase, clearance = 0.56f;
        for (float x = road.Start() + axle; x < road.End() - axle; x += 0.1f) {
            if (IsOpen(x - axle) || IsOpen(x + axle)) continue;
            const float beside = (road.HeightAt(x - axle) + road.HeightAt(x + axle)) / 2;
            if (road.HeightAt(x) - beside > clearance) _reader.Fail(Format("a van would get stuck on the crest at {0:F1}", x));
        }
    }

    void CheckSlopes(const RoadLine& road) {
        for (float x = road.Start(); x <= road.End(); x += 0.25f) {
            const float slope = road.SlopeAt(x);
            if (slope > steepestClimb) _reader.Fail(Format("nobody can climb the road at {0:F1}", x));
            if (std::abs(slope) < 0.01f) continue;
            if (x < levelStart) _reader.Fail(Format("the road must be level up to {0:F0}; it is not at {1:F1}", levelStart, x));
            if (x > road.End() - levelEnd) _reader.Fail(Format("the last {0:F0} of the road must be level; they are not at {1:F1}", levelEnd, x));
        }
    }

    void AddObstacles(const RoadLine& road, MapData& course) {
        ForEach(&CoursePart::obstacles, "obstacles", [&](const LaterEntry& entry, Vector2 origin) {
            auto obstacle = ReadObstacle(_reader, entry.value, road, origin);
            if (obstacle.span && obstacle.span->Length() > 0) {
                (obstacle.data->ObstacleType() == ObstacleType::WaterArea ? _waters : _decks).push_back(*obstacle.span);
            }
            course.obstaclesData.push_back(std::move(obstacle.data));
        });
    }

    RoadLine WithGaps(const RoadLine& road, MapData& course) {
        constexpr float besideDeck = 0.8f, narrowestHole = 3;
        auto holed = road;
        float last = levelStart;
        ForEach(&CoursePart::gaps, "gaps", [&](CourseGap gap, Vector2 origin) {
            gap.at.Move(origin.x);
            if (gap.at.Length() < 2) _reader.Fail("is too narrow");
            if (gap.depth < 2) _reader.Fail("is too shallow");
            if (gap.at.from < last + shortestCurve) _reader.Fail("begins too close to the start or to the gap before it");
            if (gap.at.to > road.End() - levelEnd) _reader.Fail("ends too close to the finish");
            last = gap.at.to;
            const bool isOpen = !Contains(_decks, gap.at.to - besideDeck);
            if (isOpen && gap.at.Length() < narrowestHole) _reader.Fail(Format("a wheel would stay in so narrow a hole; {0:F0} are the least", narrowestHole));
            holed = holed.WithGap(gap.at.from, gap.at.to, gap.depth, isOpen);
            _gaps.push_back(gap);
            AddFailZone(road, gap, isOpen, course);
        });
        return holed;
    }

    /// It reaches up to where bridges sag; in an open gap almost to the road, or a van could get stuck across it and neither fall nor go on.
    static void AddFailZone(const RoadLine& road, const CourseGap& gap, bool isOpen, MapData& course) {
        const float length = gap.at.Length(), floor = std::min(road.HeightAt(gap.at.from), road.HeightAt(gap.at.to)) - gap.depth;
        float belowRoad = 1.6f, beforeFarEdge = 0;
        if (isOpen && length > 4.7f && length < 6) {  // a van may lie between the walls, level or nose down
            belowRoad = 0.6f;
            beforeFarEdge = std::min(1.75f, length - 3.15f);  // who climbs out there still has his tail in the gap
        } else if (isOpen) {
            belowRoad = 0.7f;
            beforeFarEdge = std::min(1.5f, length - 1.7f);
        }
        auto zone = std::make_shared<FailZoneData>();
        zone->width = length - beforeFarEdge;
        zone->height = gap.depth - belowRoad;
        zone->position = {gap.at.from + zone->width / 2, floor + zone->height / 2};
        course.obstaclesData.push_back(std::move(zone));
    }

    void AddRespawns(const RoadLine& road, MapData& course) {
        constexpr Vector3 place{0, 0.5f, -0.33f};  // it stands beside the road; the van returns half a unit above the ground
        ForEach(&CoursePart::respawns, "respawns", [&](float x, Vector2 origin) {
            x += origin.x;
            if (x < levelStart || x > road.End() - levelEnd) _reader.Fail("lies too close to the start or to the finish");
            for (const float wheel : {x - 2, x, x + 2}) {
                if (std::abs(road.SlopeAt(wheel)) > 0.2f) _reader.Fail(Format("the road is too steep there for a van to stand: at {0:F1}", wheel));
                if (IsOpen(wheel) || Contains(_decks, wheel) || Contains(_waters, wheel)) _reader.Fail(Format("there is no firm road at {0:F1}", wheel));
            }
            course.respawnPoints.push_back(road.PointAt(x) + place);
        });
    }

    void AddDecorations(MapData& course) {
        ForEach(&CoursePart::decorations, "decorations", [&](const CourseDecoration& decoration, Vector2 origin) {
            MapPrefabData prefab{decoration.what, {}};
            for (const float x : decoration.at) prefab.clonesData.push_back({.position = {x + origin.x, 0, decoration.depth}, .offset = decoration.offset});
            course.prefabPoolData.push_back(std::move(prefab));
        });
    }

    /// Coins stand at fixed distances and drop onto whatever lies below.
    void CheckCoins(const std::vector<Vector3>& controlPoints) {
        for (const auto coin : RaceCoinUtils::GetCoinPositions(controlPoints)) {
            if (IsOpen(coin.x) || Contains(_waters, coin.x)) _reader.Fail(Format("the coin at {0:F0} would fall into a gap or into water", coin.x));
        }
    }

    static bool Contains(const std::vector<RoadSpan>& spans, float x) {
        return std::ranges::any_of(spans, [x](const RoadSpan& span) { return span.Contains(x); });
    }
    /// In a gap that nothing covers.
    bool IsOpen(float x) const {
        return std::ranges::any_of(_gaps, [x](const CourseGap& gap) { return gap.at.Contains(x); }) && !Contains(_decks, x);
    }

    DataReader _reader;
    CourseDocument _document;
    std::vector<CourseGap> _gaps;
    std::vector<RoadSpan> _decks, _waters;  // parts of the road under obstacles
};

}  // namespace

std::vector<std::string> CourseNames() {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(Engine::AssetFolder() / "courses")) {
        if (entry.path().extension() == ".json") names.push_back(entry.path().stem().string());
    }
    std::ranges::sort(names);
    return names;
}

std::shared_ptr<MapData> LoadCourse(const std::string& name) {
    const auto file = "courses/" + name + ".json";
    return CompileCourse(Engine::ReadAuthoredFile(file), name, "assets/" + file);
}

void ReadValue(DataReader& reader, const Value& value, std::shared_ptr<MapData>& out) {
    std::string name;
    ReadValue(reader, value, name);
    if (!std::filesystem::exists(Engine::AssetFolder() / "courses" / (name + ".json"))) reader.Fail("there is no course \"" + name + "\"");
    out = LoadCourse(name);
}

std::shared_ptr<MapData> CompileCourse(const Value& document, const std::string& id, const std::string& file) {
    return CourseCompiler(document, file).Compile(id);
}

}  // namespace Larkspur::Shared
