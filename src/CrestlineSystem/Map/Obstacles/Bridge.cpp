/*
 * Builds a chain of jointed planks between the record's two ends and draws two hand ropes that
 * follow it. A touched plank reports to the bridge through its events: the touch asks for a creak,
 * and where destruction is enabled the plank's timer later makes the bridge drop a copy of its
 * board. The bridge passes its own frame update on to the planks and then hands their new
 * positions to both ropes. Generate clears the old planks first, so it serves the first build and
 * the reset alike.
 */
#include "CrestlineSystem/Map/Obstacles/Bridge.h"

#include "Engine/Math/Random.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::SceneObject;
using Engine::Vector2;
using Engine::Vector3;

namespace {

constexpr float plankThickness = 0.2f;
constexpr float postDistance = 0.16f;  // from the deck's end

}  // namespace

// The countdown goes on after the contact has ended, since only its expiry clears _isCollapsing.
// Neighbouring planks and fallen boards carry the tag "Bridge" and so do not start it.
void BridgeSegment::OnCollisionEnter(Engine::Collider& other) {
    const auto& tag = other.Object().tag;
    if (tag == "Ground" || tag == "Bridge") return;
    _isCollapsing = true;
    onTouched.Raise();
}

// Adds up frame time from the touch on: with a delay of 0.5 and frames of 0.2 seconds the event
// comes in the third frame, at 0.6. The bridge listens to it only when destruction is enabled;
// otherwise the countdown has no effect.
void BridgeSegment::ManagedUpdate() {
    if (!_isCollapsing) return;
    _currentTimeTillCollapse += Engine::Time().FrameTime();
    if (_currentTimeTillCollapse < TimeTillCollapseInSeconds) return;
    _isCollapsing = false;
    TimeTillCollapseInSeconds = 0;
    onCollapsing.Raise(*this);
}

void BridgeSegment::Draw(Engine::Painter& painter) {
    constexpr float drawnBoard = 0.337f;
    // Rounds to whole sprites and stretches them to fill the length exactly. A length of 1 with
    // one board per sprite gives 1 / 0.337 = 2.97, so 3 sprites with a stretch of 0.989. The lower
    // limit of 1 keeps a very short plank from dividing by zero.
    const float drawn = drawnBoard * static_cast<float>(boardsInSprite), count = std::max(1.0f, std::round(length / drawn)), stretch = length / count / drawn;
    const auto size = sprite->WorldSize();
    for (float place = 0; place < count; ++place) {
        const float x = (place + 0.5f) * length / count - length / 2;
        // The sprite's pivot lands on the upper face of the collider, half the thickness above the
        // plank's middle. Just the width is stretched.
        DrawSprite(painter, {}, *sprite, Object().WorldMatrix(),
                   {x - sprite->pivot.x * size.x * stretch, plankThickness / 2 - sprite->pivot.y * size.y, size.x * stretch, size.y});
    }
}

void BridgeRope::Span(Vector3 start, Vector3 end, const Engine::Asset<Engine::Sprite>& post) {
    _start = start;
    _end = end;
    startPost->sprite = endPost->sprite = post;
    const float z = startPost->Object().LocalPosition().z;
    startPost->Object().SetLocalPosition({start.x - postDistance, start.y, z});
    endPost->Object().SetLocalPosition({end.x + postDistance, end.y, z});
}

/// The rope follows the deck's sag, a little less deep.
void BridgeRope::Draw(Engine::Painter& painter) {
    if (deck.empty()) return;
    const float z = Object().LocalPosition().z;
    // The deck's points are in the bridge's space, so the rope's parent must be the bridge's
    // object or have the same pose. Of the rope's own position only z counts.
    const auto& plane = Object().Parent()->WorldMatrix();
    const auto ropeAt = [&](Vector3 plank) {
        constexpr float share = 0.9f;
        // The height of the unloaded line at this plank, which needs ends with different x. With
        // that line at 0 and the plank sunk to -1, the rope lies at -0.9 + 0.8 = -0.1, so 0.9
        // above the plank instead of 0.8.
        const float straight = Engine::Lerp(_start.y, _end.y, (plank.x - _start.x) / (_end.x - _start.x));
        return Vector2{plank.x, Engine::Lerp(straight, plank.y, share) + height};
    };
    const auto line = [&](Vector2 from, Vector2 to, float width) {
        const auto across = Vector2{from.y - to.y, to.x - from.x}.Normalized() * (width / 2);
        const auto corner = [&](Vector2 point) { return plane.Point({point, z}); };
        painter.Draw({.colour = colour}, {corner(from - across), corner(from + across), corner(to + across), corner(to - across)});
    };
    // A smooth line from post to post through one point above each plank.
    std::vector<Vector2> points{{_start.x - postDistance, _start.y + height}};
    for (const auto plank : deck) points.push_back(ropeAt(plank));
    points.push_back({_end.x + postDistance, _end.y + height});
    constexpr int steps = 4;
    for (std::size_t index = 1; index < points.size(); ++index) {
        // A Catmull-Rom curve, which passes exactly through both points of the span and takes its
        // direction from their neighbours. The first and last span have a neighbour missing and
        // use their own end point twice; the test for index < 2 also keeps index - 2 from wrapping
        // below zero.
        const auto before = points[index < 2 ? 0 : index - 2], from = points[index - 1], to = points[index], after = points[std::min(index + 1, points.size() - 1)];
        auto last = from;
        for (int step = 1; step <= steps; ++step) {
            const float t = static_cast<float>(step) / steps;
            const auto next = from + ((to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) + (from * 3 - before - to * 3 + after) * (t * t * t)) * 0.5f;
            line(last, next, thickness);
            last = next;
        }
    }
    for (const auto plank : deck) line(ropeAt(plank), plank.XY(), thickness * 0.6f);
}

void Bridge::Generate() {
    Cleanup();
    for (int number = 0; number < static_cast<int>(Record().segmentsToMake); ++number) {
        auto& segment = CreateSegment(number, *segmentParent);
        segment.onTouched.Subscribe(*this, &Bridge::Creak);
        if (Record().isDestructionEnabled) segment.onCollapsing.Subscribe(*this, &Bridge::DestroySegment);
        _bridgeSegments.emplace_back(segment);
    }
    // Has to wait until all planks exist, because those of the second half connect to the
    // neighbour with the higher number.
    CreateJoints();
    // The deck's ends overhang its first and last plank by half a plank, and lie half its thickness higher.
    const auto halfPlank = (Record().end - Record().start) / (2 * static_cast<float>(Record().segmentsToMake - 1)), top = Vector3{0, plankThickness / 2};
    const auto& sprites = Environment().obstacleSprites;
    frontRope->Span(Record().start - halfPlank + top, Record().end + halfPlank + top, sprites.bridgePost);
    backRope->Span(Record().start - halfPlank + top, Record().end + halfPlank + top, sprites.bridgePostBack);
    UpdateRope();
}

void Bridge::Cleanup() {
    for (const auto& segment : _bridgeSegments) {
        if (!segment) continue;
        segment->Object().SetActive(false);  // it lives on until the frame has ended, and must not be in the way of the new planks
        segment->Object().Destroy();
    }
    _bridgeSegments.clear();
}

// The planks stay visible and jointed; their colliders remain off until Generate replaces them.
void Bridge::LetThrough() {
    for (const auto& segment : _bridgeSegments) segment->Object().GetComponent<Engine::Collider>()->SetEnabled(false);
}

BridgeSegment& Bridge::CreateSegment(int number, SceneObject& parent) {
    const auto way = Record().end - Record().start;
    // The first and last plank are centred on the two ends, so there is one gap less than planks,
    // and at least two planks are needed. From x = 0 to 10 with 11 planks they stand 1 apart, and
    // number 3 is at 3.
    const float gaps = static_cast<float>(Record().segmentsToMake - 1);
    auto& plank = SceneObject::Create("Plank", &parent);
    plank.layer = Engine::LayerNumber("Obstacle");
    plank.tag = "Bridge";
    plank.SetLocalPosition(Record().start + way * (static_cast<float>(number) / gaps));
    plank.SetLocalAngle(std::atan2(way.y, way.x) * Engine::RadiansToDegrees);
    auto& body = plank.AddComponent<Engine::Rigidbody>();
    body.SetMass(Record().mass);
    body.SetMaterial("planks");
    body.SetInterpolated(true);
    // The collider is as long as the distance between two planks, so the deck has no holes to
    // drive into. The visible gap comes from the drawn length alone, which is shorter by
    // segmentSpacing.
    plank.AddComponent<Engine::BoxCollider>().SetSize({way.Length() / gaps, plankThickness});
    auto& segment = plank.AddComponent<BridgeSegment>();
    const auto& sprites = Environment().obstacleSprites;
    segment.sprite = Record().isDestructionEnabled ? sprites.brokenPlanks : sprites.plank;
    segment.boardsInSprite = Record().isDestructionEnabled ? 3 : 1;
    segment.length = way.Length() / gaps - Record().segmentSpacing;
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
    // With 5 planks the middle is 2: this loop ties 0 to no body, 1 to 0 and 2 to 1, and the next
    // ties 4 to no body, 3 to 4 and 2 to 3. For plank 0 the neighbour's index wraps round, but it
    // is not used then.
    for (std::size_t plank = 0; plank <= middle; ++plank) join(plank, plank - 1, plank > 0);
    for (std::size_t plank = count; plank-- > middle;) join(plank, plank + 1, plank + 1 < count);
}

void Bridge::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    for (std::size_t index = 0; index < _bridgeSegments.size(); ++index) {
        if (_bridgeSegments[index]) _bridgeSegments[index]->ManagedUpdate();
    }
    UpdateRope();
}

void Bridge::UpdateRope() {
    std::vector<Vector3> deck;
    // Planks that have lost their board are still in the list, so the rope keeps its point above
    // them. The positions go through world space because the planks are children of segmentParent,
    // not of the bridge itself.
    for (const auto& segment : _bridgeSegments) deck.push_back(Object().ToLocal(segment->Object().Position()));
    frontRope->deck = backRope->deck = deck;
}

/// Once for everybody who comes, not for every plank.
void Bridge::Creak() {
    constexpr double pause = 3;
    const double now = Engine::Time().Scaled();
    // Touches at 10, 11 and 13 seconds sound at 10 and 13: a silent touch does not prolong the
    // pause.
    if (now - _lastCreak < pause) return;
    _lastCreak = now;
    audioSource->PlayOnce(creak);
}

/// The plank stays as a link of the chain, without its board; a copy of the board falls.
void Bridge::DestroySegment(BridgeSegment& triggeredBridgeSegment) {
    auto& struck = triggeredBridgeSegment.Object();
    // The copy is neither in _bridgeSegments nor subscribed to, so it cannot creak or collapse
    // again. CreateSegment puts it where the plank was first built, hence the move to the sagging
    // plank's present pose.
    auto& board = CreateSegment(triggeredBridgeSegment.SegmentNumber, *fallingSegmentContainer).Object();
    board.SetPose(struck.Position(), struck.Rotation());
    board.GetComponent<Engine::Rigidbody>()->AddAngularImpulse(Engine::Randomness().Number(-5, 5));
    // Without its collider the plank neither carries anything nor pushes the copy that starts in
    // the same place. Its body and joints stay, or the chain would part here.
    struck.GetComponent<Engine::Collider>()->SetEnabled(false);
    triggeredBridgeSegment.SetEnabled(false);
    audioSource->PlayOnce(plankBreak, 0.7f);
}

}  // namespace Larkspur::CrestlineSystem
