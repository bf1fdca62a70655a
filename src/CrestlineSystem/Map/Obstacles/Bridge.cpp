#include "CrestlineSystem/Map/Obstacles/Bridge.h"

#include "Engine/Math/Random.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::SceneObject;

namespace {

constexpr float plankThickness = 0.2f;

}  // namespace

void BridgeSegment::OnCollisionEnter(Engine::Collider& other) {
    const auto& tag = other.Object().tag;
    if (tag != "Ground" && tag != "Bridge") _isCollapsing = true;
}

void BridgeSegment::ManagedUpdate() {
    if (!_isCollapsing) return;
    _currentTimeTillCollapse += Engine::Time().FrameTime();
    if (_currentTimeTillCollapse < TimeTillCollapseInSeconds) return;
    _isCollapsing = false;
    TimeTillCollapseInSeconds = 0;
    onCollapsing.Raise(*this);
}

void Bridge::Generate() {
    Cleanup();
    for (int number = 0; number < static_cast<int>(Record().segmentsToMake); ++number) {
        auto& segment = CreateSegment(number, *segmentParent);
        if (Record().isDestructionEnabled) segment.onCollapsing.Subscribe(*this, &Bridge::DestroySegment);
        _bridgeSegments.emplace_back(segment);
    }
    CreateJoints();
}

void Bridge::Cleanup() {
    for (const auto& segment : _bridgeSegments) {
        if (!segment) continue;
        segment->Object().SetActive(false);  // it lives on until the frame has ended, and must not be in the way of the new planks
        segment->Object().Destroy();
    }
    _bridgeSegments.clear();
}

BridgeSegment& Bridge::CreateSegment(int number, SceneObject& parent) {
    const auto way = Record().end - Record().start;
    const float gaps = static_cast<float>(Record().segmentsToMake - 1);
    auto& plank = SceneObject::Create("Plank", &parent);
    plank.layer = Engine::LayerNumber("Obstacle");
    plank.tag = "Bridge";
    plank.SetLocalPosition(Record().start + way * (static_cast<float>(number) / gaps));
    plank.SetLocalAngle(std::atan2(way.y, way.x) * Engine::RadiansToDegrees);
    auto& body = plank.AddComponent<Engine::Rigidbody>();
    body.SetMass(Record().mass);
    body.SetMaterial("road");
    plank.AddComponent<Engine::BoxCollider>().SetSize({way.Length() / gaps, plankThickness});
    auto& segment = plank.AddComponent<BridgeSegment>();
    segment.SegmentNumber = number;
    segment.TimeTillCollapseInSeconds = Record().timeTillCollapseInSeconds;
    return segment;
}

/// Both halves hang from their own end of the bridge; the middle plank joins them.
void Bridge::CreateJoints() {
    const auto join = [&](std::size_t plank, std::size_t neighbour, bool hasNeighbour) {
        auto& joint = _bridgeSegments[plank]->Object().AddComponent<Engine::FixedJoint>();
        if (hasNeighbour) joint.SetConnectedBody(_bridgeSegments[neighbour]->Object().GetComponent<Engine::Rigidbody>());
        joint.SetSpring(hasNeighbour ? Record().segmentTension : 1, 0.5f);
    };
    const auto count = _bridgeSegments.size(), middle = count / 2;
    for (std::size_t plank = 0; plank <= middle; ++plank) join(plank, plank - 1, plank > 0);
    for (std::size_t plank = count; plank-- > middle;) join(plank, plank + 1, plank + 1 < count);
}

void Bridge::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    for (std::size_t index = 0; index < _bridgeSegments.size(); ++index) {
        if (_bridgeSegments[index]) _bridgeSegments[index]->ManagedUpdate();
    }
}

/// The plank stays as a link of the chain, without its board; a copy of the board falls.
void Bridge::DestroySegment(BridgeSegment& triggeredBridgeSegment) {
    auto& struck = triggeredBridgeSegment.Object();
    auto& board = CreateSegment(triggeredBridgeSegment.SegmentNumber, *fallingSegmentContainer).Object();
    board.SetPose(struck.Position(), struck.Rotation());
    board.GetComponent<Engine::Rigidbody>()->AddAngularImpulse(Engine::Randomness().Number(-5, 5));
    struck.GetComponent<Engine::Collider>()->SetEnabled(false);
}

}  // namespace Larkspur::CrestlineSystem
