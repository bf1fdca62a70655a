/*
 * Turns one authored obstacle record into obstacle data with a place. ReadObstacle takes the type
 * and place out of a copy of the record, checks the place against the road and hands the rest to
 * ReadOfType, which picks the data type for Read. The order there matters: Prepare sets the usual
 * values, authored fields replace them, and Fill then derives position and measures from the two
 * ends held in a Site. A mistake ends the reading through the reader's Fail, so later steps rely
 * on earlier checks.
 */
#include "Shared/Course/CourseObstacles.h"

#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::Shared {

using Engine::DataReader;
using Engine::Value;

// A single number gives a span of zero length. A pair must ascend: [100, 111] passes with length
// 11, [5, 5] fails. Zero length therefore means a single place to the code below.
void ReadValue(DataReader& reader, const Value& value, RoadSpan& out) {
    if (value.IsNumber()) {
        out.from = out.to = static_cast<float>(value.Number());
        return;
    }
    Vector2 ends;
    ReadValue(reader, value, ends);
    out = {ends.x, ends.y};
    if (out.Length() <= 0) reader.Fail("must end behind its start");
}

namespace {

/// What an obstacle that reaches from one point of the road to another is measured by.
struct Site {
    const RoadLine& road;
    RoadSpan span;
    Vector3 from, to;  // on the road, or above it

    Vector3 Middle() const { return (from + to) * 0.5f; }
    float Length() const { return (to - from).Length(); }
    float Angle() const { return std::atan2(to.y - from.y, to.x - from.x) * Engine::RadiansToDegrees; }
    /// A point below the middle of the line from end to end.
    Vector3 Below(float depth) const { return Middle() - Vector2{0, depth}.Rotated(Angle()); }
    // Starts with the two ends, then samples the road every quarter unit; a span from 100 to 111
    // takes 44 samples.
    float LowestRoad() const {
        float lowest = std::min(from.y, to.y);
        for (float x = span.from; x < span.to; x += 0.25f) lowest = std::min(lowest, road.HeightAt(x));
        return lowest;
    }
};

// The usual values of each kind, and how it fills a part of the road. What cannot fill one has no Fill.

void Prepare(ObstacleData&) {}

void Prepare(BridgeFields& bridge) {
    bridge.segmentTension = 6;
    bridge.segmentsToMake = 10;
}
// The start and end count from the position and lie half a plank inside the span: 10 planks over
// 11 level units put them at x 0.55 and 10.45, both 0.1 below. The plank count must be read before
// this runs.
void Fill(BridgeFields& bridge, const Site& site) {
    const auto halfPlank = (site.to - site.from) / (2 * static_cast<float>(bridge.segmentsToMake));
    constexpr Vector3 halfThickness{0, -0.1f};
    bridge.position = site.from;
    bridge.start = halfPlank + halfThickness;
    bridge.end = site.to - site.from - halfPlank + halfThickness;
}

void Prepare(BasicPlatformData& platform) { platform.height = 0.5f; }
// Going down half the height, square to the line between the ends, brings the upper edge onto that
// line, also on a slope.
void Fill(BasicPlatformData& platform, const Site& site) {
    platform.position = site.Below(platform.height / 2);
    platform.width = site.Length();
    platform.platformRotation = site.Angle();
}

void Prepare(HangingPlatformData& platform) {
    platform.height = 0.5f;
    platform.mass = 300;
    platform.angularDrag = 0.5f;
    platform.skyAnchorPosition = {0, 12};
}
void Fill(HangingPlatformData& platform, const Site& site) {
    platform.position = site.Below(platform.height / 2);
    platform.width = site.Length();
}

void Prepare(SwingingPlatformData& platform) {
    platform.height = 0.5f;
    platform.speed = platform.platformEndWaitTime = 1;
    platform.maxRotationInDegrees = 7;
    platform.skyAnchorPosition = {0, 12};
}
/// That is where it hangs in the middle of its swing.
void Fill(SwingingPlatformData& platform, const Site& site) {
    platform.position = site.Below(platform.height / 2);
    platform.width = site.Length();
    platform.rightJointXPosition = platform.width / 2 - 0.15f;
    platform.leftJointXPosition = -platform.rightJointXPosition;
}

void Prepare(DrawBridgeData& bridge) {
    bridge.leftHeight = bridge.rightHeight = 0.5f;
    bridge.leftSpeed = bridge.rightSpeed = 12;
}
void Fill(DrawBridgeData& bridge, const Site& site) {
    bridge.position = site.Below(bridge.leftHeight / 2);
    bridge.leftWidth = bridge.rightWidth = site.Length() / 2;
    bridge.drawBridgeRotation = site.Angle();
}

void Prepare(IceSurfaceData& ice) {
    ice.height = 0.3f;
    ice.rotation = {};
}
void Fill(IceSurfaceData& ice, const Site& site) {
    constexpr float rise = 0.04f;  // so that wheels touch the ice and not the road
    // With a height of 0.3 the centre lies 0.11 below the line, which leaves the upper edge 0.04
    // above it.
    ice.position = site.Below(ice.height / 2 - rise);
    ice.width = site.Length();
    ice.rotation = Quaternion::AboutZ(site.Angle());
}

/// Fordable: denser water lifts the van's wheels off the ground.
void Prepare(WaterAreaData& water) {
    water.localRotation = {};
    water.waterBuoyancyData.density = 18;
    water.waterBuoyancyData.linearDrag = 1.5f;
}
/// It stands almost as high as the lower shore.
void Fill(WaterAreaData& water, const Site& site) {
    constexpr float intoGround = 0.5f;
    constexpr float belowShore = 0.12f;
    // With shores at 2 and 3 and the lowest road at -1, the surface is at 1.88, the height 3.38
    // and the bottom at -1.5, half a unit inside the ground.
    const float surface = std::min(site.from.y, site.to.y) - belowShore;
    water.width = site.span.Length();
    water.height = surface - site.LowestRoad() + intoGround;
    water.position = {site.Middle().x, surface - water.height / 2};
}

void Prepare(FailZoneData& zone) { zone.height = 2; }
void Fill(FailZoneData& zone, const Site& site) {
    zone.width = site.span.Length();
    zone.position = {site.Middle().x, site.LowestRoad() + zone.height / 2};
}

// Decides at compile time whether Read accepts a stretch of road for a type; a type derived from
// one with a Fill meets it too.
template <class Data>
concept FillsSpans = requires(Data& data, const Site& site) { Fill(data, site); };

/// `fields` is the entry without what says its type and place.
template <class Data>
std::shared_ptr<ObstacleData> Read(DataReader& reader, const Value& fields, const std::optional<Site>& site) {
    auto data = std::make_shared<Data>();
    Prepare(*data);
    ReadValue(reader, fields, *data);
    if (!site) return data;
    // A single place needs no more than this. Fill doesn't run there, so widths and the like stay
    // as authored or usual.
    data->position = site->Middle();
    if constexpr (FillsSpans<Data>) {
        if (site->span.Length() > 0) Fill(*data, *site);
    } else if (site->span.Length() > 0) {
        reader.Fail("stands at one place of the road, not at a part of it");
    }
    return data;
}

// A new obstacle type needs a case here, a Prepare if it has usual values and a Fill if it can
// span road.
std::shared_ptr<ObstacleData> ReadOfType(ObstacleType type, DataReader& reader, const Value& fields, const std::optional<Site>& site) {
    switch (type) {
        case ObstacleType::Bridge: return Read<BridgeData>(reader, fields, site);
        case ObstacleType::HangingPlatform: return Read<HangingPlatformData>(reader, fields, site);
        case ObstacleType::SwingingPlatform: return Read<SwingingPlatformData>(reader, fields, site);
        case ObstacleType::FailZone: return Read<FailZoneData>(reader, fields, site);
        case ObstacleType::DrawBridge: return Read<DrawBridgeData>(reader, fields, site);
        case ObstacleType::IceSurface: return Read<IceSurfaceData>(reader, fields, site);
        case ObstacleType::WaterArea: return Read<WaterAreaData>(reader, fields, site);
        case ObstacleType::BasicPlatform: return Read<BasicPlatformData>(reader, fields, site);
        case ObstacleType::AnalyticsReportPoint: return Read<AnalyticsReportPointData>(reader, fields, site);
        case ObstacleType::HalloweenBridge: return Read<HalloweenBridgeData>(reader, fields, site);
        case ObstacleType::CrashMarker: return Read<CrashMarkerData>(reader, fields, site);
        case ObstacleType::TutorialPoint: return Read<TutorialPointData>(reader, fields, site);
    }
    reader.Fail("has no type");
}

/// Takes a member out of a record and reads it.
template <class T>
std::optional<T> Take(DataReader& reader, Value::Record& record, std::string_view name) {
    const auto member = std::ranges::find(record, name, &Value::Member::name);
    if (member == record.end()) return std::nullopt;
    const DataReader::Inside inside(reader, name);
    T value{};
    ReadValue(reader, member->value, value);
    // Erased only after reading, since the iterator points into the record. The data's own reading
    // then no longer meets this name.
    record.erase(member);
    return value;
}

void CheckMeasures(DataReader& reader, const ObstacleData& data) {
    if (const auto* bridge = dynamic_cast<const BridgeFields*>(&data); bridge && bridge->segmentsToMake < 2) reader.Fail("a bridge needs two planks or more");
}

}  // namespace

PlacedObstacle ReadObstacle(DataReader& reader, const Value& value, const RoadLine& road, Vector2 origin) {
    if (!value.As<Value::Record>()) reader.FailExpected("an obstacle", value);
    // A copy, because Take erases from it; the original keeps all members for the checks by name
    // below.
    auto fields = *value.As<Value::Record>();
    const auto type = Take<ObstacleType>(reader, fields, "type");
    if (!type) reader.Fail("has no \"type\"");
    auto span = Take<RoadSpan>(reader, fields, "at");
    // Moved before the range check, because the road is asked in moved coordinates: 62 with an
    // origin at 500 becomes 562.
    if (span) span->Move(origin.x);
    const float above = Take<float>(reader, fields, "above").value_or(0);

    const bool hasPosition = value.Find("position") != nullptr;
    if (hasPosition == span.has_value()) reader.Fail("needs either \"at\" or \"position\"");
    if (span && (span->from < road.Start() || span->to > road.End())) reader.Fail("lies beyond the road");
    if (span && span->Length() > 0) {
        for (const auto* measured : {"width", "start", "end", "leftWidth", "rightWidth"}) {
            if (value.Find(measured)) reader.Fail(std::string("\"") + measured + "\" already follows from \"at\"");
        }
    }

    std::optional<Site> site;
    if (span) site.emplace(Site{road, *span, road.PointAt(span->from) + Vector3{0, above}, road.PointAt(span->to) + Vector3{0, above}});
    auto data = ReadOfType(*type, reader, Value(std::move(fields)), site);
    CheckMeasures(reader, *data);
    // A span was already moved by the origin, so only an authored position still needs it: [105,
    // -6] with the origin (500, 2) becomes (605, -4).
    if (!span) data->position += origin;
    // A depth of exactly 0 counts as not given, so such an obstacle goes to the van's depth.
    if (data->position.z == 0) data->position.z = CrestlineConstants::VanDepth;
    return {std::move(data), span};
}

}  // namespace Larkspur::Shared
