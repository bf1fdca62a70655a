/*
 * Keeps a short chain of courses standing around the van, each starting where the one before ends.
 * ManagedUpdate only raises a flag when the next course is due; a detached coroutine sees it,
 * builds that course over several frames and then drops the oldest. Both sides rely on
 * _mapGenerators being ordered from left to right. Updates do nothing until InitializeAsync has
 * built the first course.
 */
#include "CrestlineSystem/Map/EndlessSubsystem.h"

#include <limits>
#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Tasks/FrameWait.h"
#include "Shared/Course/DistanceUtils.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;
using Shared::UpdatableCollection;

Engine::Task<UpdatableCollection> EndlessSubsystem::InitializeAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                                    Engine::Ref<IMapCamera> /*mapCamera*/) {
    _mapConfig = mapConfig;
    const Engine::MainLoop::Hurry hurry;
    _vehicle = vehicle;
    _flags = mapConfig->FlagPoints;
    kit.respawnPointGenerator->SetRunType(mapConfig->RunType());
    if (endlessLevelDataList.endlessDataList.empty()) endlessLevelDataList = Shared::EndlessLevelDataList::Load();
    Engine::Random chance(mapConfig->Seed);
    _endlessLevelData = endlessLevelDataList.GetRandomLevelData(chance);
    _route.emplace(_endlessLevelData, mapConfig->Seed);
    kit.respawnPointGenerator->onRespawnPointActivated.Subscribe(*this, [this](Engine::SceneObject& point) { onSpawnPointActivated.Raise(point); });
    kit.mapFlagGenerator->onFlagActivated.Subscribe(*this, [this](const std::string& label) { onFlagPointActivated.Raise(label); });
    // Awaited here, so that _mapGenerators has a front and a back before _isRunning lets
    // ManagedUpdate use them.
    co_await CreateNewMapAsync();
    co_await Engine::NextFrame();
    _initialStartPosition = _mapGenerators.front()->GetRunStartTransform().Position();
    CreateWhatIsRequested().Forget();
    _isRunning = true;
    co_return UpdatableCollection{{this}, {}, {}};
}

// ---- the road grows

Engine::Task<> EndlessSubsystem::CreateWhatIsRequested() {
    while (true) {
        // No wait lies between clearing the request and setting _isCreatingMap, so an update
        // cannot ask again for a course already under way.
        if (std::exchange(_isMapRequested, false)) {
            _isCreatingMap = true;
            co_await CreateNewMapAsync();
            _isCreatingMap = false;
        }
        co_await Engine::NextFrame();
    }
}

/// A course that cannot be built leaves no hole: another one takes its place.
Engine::Task<> EndlessSubsystem::CreateNewMapAsync() {
    for (std::size_t failures = 0;; ++failures) {
        co_await Engine::EndOfFrame();
        const auto course = _route->Next();
        auto& generator = MapGenerator::Create("newMap", Object(), kit);
        const auto building = Build(generator, course);
        co_await Engine::WhenAny(building);  // also when it fails
        try {
            building.GetResult();
            break;
        } catch (const std::exception& error) {
            Engine::LogError("[EndlessSubsystem] The road goes on without the course \"{0}\", which cannot be built: {1}", course->id, error);
            // With three courses in the level, three failures are passed over and the fourth is
            // thrown on.
            if (failures == _endlessLevelData.mapDataList.size()) throw;
        }
        // Build extends the list only at its end, so a failed generator is not in it and the next
        // try begins at the same place. What was registered from there onwards is taken back
        // first.
        const float start = generator.Object().Position().x;
        kit.respawnPointGenerator->Forget(start, std::numeric_limits<float>::max());
        kit.mapFlagGenerator->Forget(start, std::numeric_limits<float>::max());
        generator.Object().Destroy();
    }
    constexpr std::size_t mostMaps = 2;
    // One is enough: a build adds one course, so the list goes from three back to two.
    if (_mapGenerators.size() > mostMaps) DiscardOldest();
}

// Sets the course at the end of the newest one. The shared _mapConfig is rewritten for each
// course, so two builds must not overlap. The list is extended last, as back() has to mean the
// previous course until then.
Engine::Task<> EndlessSubsystem::Build(MapGenerator& generator, EndlessRoute::Course course) {
    Vector3 origin;
    if (!_mapGenerators.empty()) origin = _mapGenerators.back()->Object().ToWorld(_mapGenerators.back()->LastControlPoint());
    generator.Object().SetPosition(origin);
    std::vector<Vector3> respawnPoints;
    for (const auto point : course->respawnPoints) respawnPoints.push_back(origin + point);
    _mapConfig->MapData = course;
    _mapConfig->FlagPoints = FlagsBetween(origin.x, origin.x + course->splineData.controlPoints.back().x);
    // Addresses are compared, not contents. The border is made under the new course's object.
    if (!_mapGenerators.empty() && &_mapGenerators.back()->Environment() != &_mapConfig->EnvironmentData()) Engine::Instantiate(*border, &generator.Object());
    co_await generator.GenerateMapAsync(_mapConfig, std::move(respawnPoints), static_cast<int>(_mapGenerators.size()));

    for (const auto& zone : generator.FailZones()) zone->onEnterFailZone.Subscribe(*this, [this] { onEnterFailZone.Raise(); });
    onUpdatablesAdd.Raise(generator.AllUpdatables());
    _mapGenerators.push_back(&generator);
}

/// With x in the world in place of the distance that the van will show when it comes by.
std::vector<Shared::EndlessFlagData> EndlessSubsystem::FlagsBetween(float from, float to) const {
    constexpr int vanLength = 3;  // the flag pops up as the nose comes by; the distance is measured behind it
    std::vector<Shared::EndlessFlagData> flags;
    for (auto flag : _flags) {
        flag.Distance += vanLength;
        const auto x = static_cast<float>(flag.Distance);
        // Half open, so a flag on the seam of two courses belongs to the later one alone: with a
        // seam at 103, a flag for 100 moves to 103 and goes to the course that starts there.
        if (x >= from && x < to) flags.push_back(std::move(flag));
    }
    return flags;
}

void EndlessSubsystem::DiscardOldest() {
    auto& oldest = *_mapGenerators.front();
    onUpdatablesRemove.Raise(oldest.AllUpdatables());
    const float end = oldest.GetRunEndTransform().Position().x;
    kit.respawnPointGenerator->Forget(std::numeric_limits<float>::lowest(), end);
    kit.mapFlagGenerator->Forget(std::numeric_limits<float>::lowest(), end);
    oldest.Object().Destroy();
    _mapGenerators.erase(_mapGenerators.begin());
}

// ---- the van drives

void EndlessSubsystem::ManagedUpdate() {
    if (!_isRunning) return;
    const auto van = _vehicle->GetPosition();
    for (auto* generator : _mapGenerators) generator->RecalculateEnvironment(van.x);
    if (!_isCreatingMap && IsNextDue(van)) _isMapRequested = true;
    EnterWorldAt(van);
    if (IsBelowTheRoad(van)) onEnterFailZone.Raise();

    const int distance = Shared::DistanceUtils::CalculateTraveledDistance(_initialStartPosition, van, Shared::DistanceUtils::vanRadius);
    onTravelledDistanceCalculated.Raise(distance);
    ChangeVehicle(static_cast<float>(distance));
}

// Due once the van is 70 percent of the newest course's straight length away from its start: on
// flat ground from 100 to 300, at 240. Distance has no sign, so the test on x keeps a van that is
// still before the start from counting.
bool EndlessSubsystem::IsNextDue(Vector3 van) const {
    constexpr float mostly = 0.7f;
    const auto start = _mapGenerators.back()->GetRunStartTransform().Position(), end = _mapGenerators.back()->GetRunEndTransform().Position();
    return van.x > start.x && (van.XY() - start.XY()).Length() >= mostly * (end - start).Length();
}

void EndlessSubsystem::EnterWorldAt(Vector3 van) {
    constexpr float fadeSeconds = 1.5f;
    auto* here = _mapGenerators.front();
    for (auto* generator : _mapGenerators) {
        // No break: the last course that begins at or behind the van wins, and the front one
        // stands in if there is none.
        if (van.x >= generator->Object().Position().x) here = generator;
    }
    if (_entered.Get() == here) return;
    _entered = *here;
    here->Enter(fadeSeconds);
}

/// Whoever misses even the floor of a hole falls for ever.
bool EndlessSubsystem::IsBelowTheRoad(Vector3 van) const {
    constexpr float deepest = 40;
    // The van must be under the limit of every course. With lower ends at -10 and 5 the limits are
    // -50 and -35, so it is lost below -50.
    return std::ranges::all_of(_mapGenerators, [&](const MapGenerator* generator) {
        return van.y < std::min(generator->GetRunStartTransform().Position().y, generator->GetRunEndTransform().Position().y) - deepest;
    });
}

void EndlessSubsystem::ChangeVehicle(float traveledDistance) {
    const auto& level = _endlessLevelData;
    _vehicle->SetEngineUpgradeLevel(static_cast<int>(level.GetEngineLevel(traveledDistance)));
    _vehicle->SetGripUpgradeLevel(static_cast<int>(level.GetGribLevel(traveledDistance)));
    _vehicle->SetHandlingUpgradeLevel(static_cast<int>(level.GetHandlingLevel(traveledDistance)));
    _vehicle->SetSuspensionUpgradeLevel(static_cast<int>(level.GetSuspensionLevel(traveledDistance)));
    _vehicle->SetBreakForce(static_cast<int>(level.GetBreakForce(traveledDistance)));
}

// Resets the courses that stand now; the route and the start that distance is measured from stay
// as they are.
void EndlessSubsystem::Restart() {
    for (auto* generator : _mapGenerators) generator->RestartMap();
}

}  // namespace Larkspur::CrestlineSystem
