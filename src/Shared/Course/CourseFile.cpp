#include "Shared/Course/CourseFile.h"

#include "Engine/Assets/Files.h"
#include "Shared/Course/CourseObstacles.h"
#include "Shared/Course/RaceCoinUtils.h"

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

struct CourseDocument {
    std::string name;
    EnvironmentType environment = EnvironmentType::Countryside;
    float gravity = MapData().levelGravity;
    std::vector<RoadKnot> spine;
    std::vector<CourseGap> gaps;
    std::vector<LaterEntry> obstacles;
    std::vector<float> respawns;
    std::vector<CourseDecoration> decorations;
    DESCRIBE(CourseDocument, name, environment, gravity, spine, gaps, obstacles, respawns, decorations)
};

constexpr float levelStart = 12, levelEnd = 10;  // the van needs them to get going, and to stop
constexpr float steepestClimb = 1.7f;            // ground that rises more is a wall
constexpr float shortestCurve = 0.5f;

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
        course->splineData.controlPoints = WithGaps(road).ControlPoints();
        AddObstacles(road, *course);
        AddRespawns(road, *course);
        AddDecorations(*course);
        CheckCoins(course->splineData.controlPoints);
        return course;
    }

private:
    RoadLine ReadRoad() {
        const DataReader::Inside inside(_reader, "spine");
        const auto& knots = _document.spine;
        if (knots.size() < 2) _reader.Fail("a road needs two knots or more");
        for (std::size_t index = 0; index < knots.size(); ++index) {
            const DataReader::Inside inside(_reader, index);
            if (index == 0 && (knots[0].x != 0 || knots[0].y != 0)) _reader.Fail("the road starts at [0, 0]");
            if (index > 0 && knots[index].x < knots[index - 1].x + shortestCurve) _reader.Fail(Format("x must grow by {0:F1} or more", shortestCurve));
        }
        RoadLine road(knots);
        CheckSlopes(road);
        return road;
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

    RoadLine WithGaps(const RoadLine& road) {
        auto holed = road;
        float last = levelStart;
        for (std::size_t index = 0; index < _document.gaps.size(); ++index) {
            const DataReader::Inside inside(_reader, "gaps"), entry(_reader, index);
            const auto& gap = _document.gaps[index];
            if (gap.at.Length() < 2) _reader.Fail("is too narrow");
            if (gap.depth < 2) _reader.Fail("is too shallow");
            if (gap.at.from < last + shortestCurve) _reader.Fail("begins too close to the start or to the gap before it");
            if (gap.at.to > road.End() - levelEnd) _reader.Fail("ends too close to the finish");
            last = gap.at.to;
            holed = holed.WithGap(gap.at.from, gap.at.to, gap.depth);
        }
        return holed;
    }

    void AddObstacles(const RoadLine& road, MapData& course) {
        for (const auto& gap : _document.gaps) {
            auto zone = std::make_shared<FailZoneData>();
            const float floor = std::min(road.HeightAt(gap.at.from), road.HeightAt(gap.at.to)) - gap.depth;
            zone->width = gap.at.Length();
            zone->height = gap.depth / 2;
            zone->position = {gap.at.from + gap.at.Length() / 2, floor + zone->height / 2};
            course.obstaclesData.push_back(std::move(zone));
        }
        for (std::size_t index = 0; index < _document.obstacles.size(); ++index) {
            const DataReader::Inside inside(_reader, "obstacles"), entry(_reader, index);
            auto obstacle = ReadObstacle(_reader, _document.obstacles[index].value, road);
            if (obstacle.span && obstacle.span->Length() > 0) {
                (obstacle.data->ObstacleType() == ObstacleType::WaterArea ? _waters : _decks).push_back(*obstacle.span);
            }
            course.obstaclesData.push_back(std::move(obstacle.data));
        }
    }

    void AddRespawns(const RoadLine& road, MapData& course) {
        constexpr Vector3 place{0, 0.5f, -0.33f};  // it stands beside the road; the van returns half a unit above the ground
        for (std::size_t index = 0; index < _document.respawns.size(); ++index) {
            const DataReader::Inside inside(_reader, "respawns"), entry(_reader, index);
            const float x = _document.respawns[index];
            if (x < levelStart || x > road.End() - levelEnd) _reader.Fail("lies too close to the start or to the finish");
            for (const float wheel : {x - 2, x, x + 2}) {
                if (std::abs(road.SlopeAt(wheel)) > 0.2f) _reader.Fail(Format("the road is too steep there for a van to stand: at {0:F1}", wheel));
                if (IsOpen(wheel) || Contains(_decks, wheel) || Contains(_waters, wheel)) _reader.Fail(Format("there is no firm road at {0:F1}", wheel));
            }
            course.respawnPoints.push_back(road.PointAt(x) + place);
        }
    }

    void AddDecorations(MapData& course) {
        for (const auto& decoration : _document.decorations) {
            MapPrefabData prefab{decoration.what, {}};
            for (const float x : decoration.at) prefab.clonesData.push_back({.position = {x, 0, decoration.depth}, .offset = decoration.offset});
            course.prefabPoolData.push_back(std::move(prefab));
        }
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
        return std::ranges::any_of(_document.gaps, [x](const CourseGap& gap) { return gap.at.Contains(x); }) && !Contains(_decks, x);
    }

    DataReader _reader;
    CourseDocument _document;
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
