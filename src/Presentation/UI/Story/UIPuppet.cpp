/*
 * Draws a figure of jointed parts and moves it between poses, both read from one file that all
 * figures share. OnCreated picks the puppet and its "standing" pose, OnUpdate runs the clock and
 * calls ChangePose when the pose has lasted its time, and Draw puts the parts in place from back
 * to front. For each part it asks FrameOf, which climbs from joint to joint down to the ground and
 * blends the last pose into the present one. All motion follows from _time, which ChangePose sets
 * back to zero.
 */
#include "Presentation/UI/Story/UIPuppet.h"

#include <numbers>
#include <utility>

#include "Engine/Animation/Ease.h"
#include "Engine/Assets/Files.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Math/Random.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

constexpr auto partsFile = "assets/art/puppet/parts.json";

struct PuppetPart {
    std::string part, sprite;
    std::optional<std::string> on;  // what it hangs on; none: the ground
    float x = 0, y = 0;             // its joint, seen from the one above
    DESCRIBE(PuppetPart, part, sprite, on, x, y)
};

struct PuppetPose {
    Vector2 move;
    std::map<std::string, std::string> show, over;  // other sprites; parts that are drawn right after another one
    std::vector<std::string> flip;
    std::map<std::string, float> turn;
    DESCRIBE(PuppetPose, move, show, over, flip, turn)

    float TurnOf(const std::string& part) const {
        const auto found = turn.find(part);
        return found == turn.end() ? 0 : found->second;
    }
};

struct PuppetFile {
    std::vector<PuppetPart> parts;  // from the back to the front
    std::map<std::string, PuppetPose> poses;
    DESCRIBE(PuppetFile, parts, poses)

    const PuppetPart& Find(const std::string& name) const {
        const auto found = std::ranges::find(parts, name, &PuppetPart::part);
        if (found == parts.end()) throw DataError(partsFile, name, "there is no such part");
        return *found;
    }
    // A part counts as hanging on itself. From there the search climbs until a part has no "on",
    // so the chain must not form a ring.
    bool HangsOn(const PuppetPart& part, const std::string& top) const { return part.part == top || (part.on && HangsOn(Find(*part.on), top)); }

    /// In the order of drawing.
    std::vector<const PuppetPart*> InOrder(const PuppetPose& pose) const {
        std::vector<const PuppetPart*> order;
        for (const auto& part : parts) order.push_back(&part);
        // With body, arm, hand, head and the arm over the head, arm and hand are taken out
        // together and put back behind the head's entry: body, head, arm, hand.
        for (const auto& [top, below] : pose.over) {
            std::vector<const PuppetPart*> limb;
            std::ranges::copy_if(order, std::back_inserter(limb), [&](const PuppetPart* part) { return HangsOn(*part, top); });
            std::erase_if(order, [&](const PuppetPart* part) { return HangsOn(*part, top); });
            order.insert(std::ranges::find(order, &Find(below)) + 1, limb.begin(), limb.end());
        }
        return order;
    }
};

namespace {

Asset<Sprite> SpriteOf(const std::string& part) { return "puppet/" + part; }

void CheckSprite(const std::string& name) {
    if (!SpriteOf(name).Exists()) throw DataError(partsFile, name, "there is no such sprite");
}

const std::map<std::string, PuppetFile>& Puppets() {
    // Read and checked once, at the first call, and kept to the end of the program, so UIPuppet
    // can hold bare pointers into it.
    static const auto puppets = [] {
        auto all = ReadAuthored<std::map<std::string, PuppetFile>>(ReadAuthoredFile("art/puppet/parts.json"), partsFile);
        for (const auto& [name, puppet] : all) {
            for (const auto& part : puppet.parts) CheckSprite(part.sprite);
            for (const auto& [poseName, pose] : puppet.poses) {
                for (const auto& [part, sprite] : pose.show) CheckSprite(sprite);
            }
        }
        return all;
    }();
    return puppets;
}

// A breath holds four hops of 0.6 s, so a pose that lasts whole breaths ends with both waves at
// zero.
constexpr float breathSeconds = 2.4f, hopSeconds = breathSeconds / 4;

/// From 0 to 1 and back, once in so many seconds.
float Wave(float time, float seconds) { return (1 - std::cos(time / seconds * 2 * std::numbers::pi_v<float>)) / 2; }

}  // namespace

UIPuppet::UIPuppet() { takesTaps = false; }

void UIPuppet::OnCreated() {
    const auto found = Puppets().find(puppet);
    if (found == Puppets().end()) throw DataError(partsFile, puppet, "there is no such puppet");
    _file = &found->second;
    _pose = _lastPose = &_file->poses.at("standing");
    _time = crossFadeDuration;
    _seconds = breathSeconds;
}

void UIPuppet::OnUpdate() {
    _time += Time().UnscaledFrameTime();
    if (_time >= _seconds) ChangePose();
}

/// To any but the present one. Who has no other keeps it.
void UIPuppet::ChangePose() {
    if (_file->poses.size() < 2) return;
    std::vector<const PuppetPose*> others;
    for (const auto& [name, pose] : _file->poses) {
        if (&pose != _pose) others.push_back(&pose);
    }
    _lastPose = std::exchange(_pose, others[static_cast<std::size_t>(Randomness().Integer(0, static_cast<int>(others.size())))]);
    _time = 0;
    _seconds = breathSeconds * static_cast<float>(Randomness().Integer(1, 3));  // it ends as it begins: nothing jumps
}

/// Where a part's joint is, turned with everything that it hangs on.
Matrix UIPuppet::FrameOf(const std::string& name) const {
    const auto& part = _file->Find(name);
    const float share = Evaluate(Ease::BackOut, Clamp01(_time / crossFadeDuration));
    float turn = Lerp(_lastPose->TurnOf(name), _pose->TurnOf(name), share);
    // Only what stands on the ground sways, from -1.5 to 1.5 degrees and back in each breath; the
    // rest is carried along by the product below.
    if (!part.on) turn += 1.5f * (2 * Wave(_time, breathSeconds) - 1);
    const auto place = Matrix::FromParts({part.x, part.y, 0}, Quaternion::AboutZ(turn), {1, 1, 1});
    return part.on ? FrameOf(*part.on) * place : place;
}

void UIPuppet::Draw(Painter& painter) {
    // Sprites, order and flips cannot be blended, so they change at once in the middle of the
    // fade, while turns and moves glide.
    const bool isHalfThere = _time >= crossFadeDuration / 2;
    const auto& pose = isHalfThere ? *_pose : *_lastPose;
    const auto off = Lerp(_lastPose->move, _pose->move, Clamp01(_time / crossFadeDuration));  // who is off the ground in a pose jumps in it
    // With a move of (0, 40) and a fade of 0.3 s, the figure is 40 up after 0.3 s and back on the
    // ground after 0.6 s.
    const auto hop = off * Wave(_time, hopSeconds);
    const auto middle = Box().Area().Centre() + hop;
    const auto plane = Object().WorldMatrix() * Matrix::FromParts(Vector3(middle, 0), {}, {1, 1, 1});
    // The clock restarts with each new pose, so one that lasts a single breath, 2.4 s, is over
    // before the eyes would shut at 2.65 s.
    const bool blinks = std::fmod(_time, 2.8f) > 2.65f;
    for (const auto* part : _file->InOrder(pose)) {
        const auto shown = pose.show.find(part->part);
        const auto& name = shown == pose.show.end() ? part->sprite : shown->second;
        const auto shut = SpriteOf(name + "-blink");
        const auto& sprite = blinks && shut.Exists() ? *shut : *SpriteOf(name);
        auto frame = plane * FrameOf(part->part);
        // Mirrors this part about its joint. What hangs on it gets its own frame from FrameOf and
        // is not mirrored with it.
        if (std::ranges::find(pose.flip, part->part) != pose.flip.end()) frame.right = -frame.right;
        const auto joint = sprite.size * sprite.pivot;
        DrawSprite(painter, {.colour = colour}, sprite, frame, {-joint.x, -joint.y, sprite.size.x, sprite.size.y});
    }
}

}  // namespace Larkspur::Presentation::UI
