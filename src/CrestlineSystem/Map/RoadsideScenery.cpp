/*
 * Scatters things along a chunk's road and draws them. Plant goes through evenly spaced slots for
 * each kind, shifts each by chance, drops those that do not fit the ground, and sorts the rest
 * into one object behind the road and one before it. Draw then works from that finished list
 * alone, in the chunk's space.
 */
#include "CrestlineSystem/Map/RoadsideScenery.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Math/Random.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

namespace {

// Things deeper than this go behind the road, the others before it.
constexpr float middleOfRoad = 0.97f;
constexpr float steepest = 0.35f;  // from one foot of a wide thing to the other
constexpr float beach = 0.05f;  // how far above the water the first things grow

float RoadHeight(const std::vector<Vector3>& points, float x) {
    // Needs two points or more, ordered by x. The clamp leaves a whole piece of road to measure
    // on, so an x outside the points follows the line of the first or last piece.
    const auto next = std::clamp(std::ranges::lower_bound(points, x, {}, &Vector3::x), points.begin() + 1, points.end() - 1);
    const auto from = *(next - 1);
    return Lerp(from.y, next->y, (x - from.x) / (next->x - from.x));
}

/// That a shadow lies on. None where the ground bends, such as on a crest: shadows are straight.
std::optional<float> SlopeBelow(Vector2 foot, float halfWidth, const std::vector<Vector3>& points) {
    constexpr float mostBend = 0.06f;
    const auto heightAt = [&](float x) { return RoadHeight(points, std::clamp(x, points.front().x, points.back().x)); };  // crests lie between two chunks
    const float left = heightAt(foot.x - halfWidth), right = heightAt(foot.x + halfWidth);
    // With road at 1.0 and 1.2 on the two sides, a foot at 1.1 gets a shadow; a foot at 1.2 is 0.1
    // off the straight line and gets none.
    if (std::abs((left + right) / 2 - foot.y) > mostBend) return {};
    return (right - left) / (2 * halfWidth);
}

}  // namespace

void RoadsideScenery::Plant(SceneObject& chunk, const std::vector<Vector3>& points, const std::vector<GroundGap>& gaps,
                            const std::vector<GroundGap>& clearings, const Surroundings& surroundings) {
    if (points.size() < 2) return;
    std::vector<Thing> behind, before;
    for (std::size_t kind = 0; kind < surroundings.Things().size(); ++kind) {
        const auto& data = surroundings.Things()[kind];
        // Starts and ends a little wide, because chance can move a thing into the chunk from a
        // slot outside. For points from 20 to 40 and a spacing of 5 the slots are 3 to 8.
        for (int index = static_cast<int>(points.front().x / data.spacing) - 1; static_cast<float>(index - 1) * data.spacing < points.back().x; ++index) {
            // The seed depends on the slot and the kind, not on the chunk, so planting again gives
            // the same things. Factor 64 keeps the seeds of neighbouring slots apart for up to 64
            // kinds.
            Random chance(surroundings.Disorder() + static_cast<std::uint64_t>(index) * 64 + kind);
            // At a spacing of 5, slot 4 lands between 18 and 22, so two of a kind stay at least 1
            // apart.
            const float x = (static_cast<float>(index) + chance.Number(-0.4f, 0.4f)) * data.spacing;
            const auto& sprite = data.sprites[static_cast<std::size_t>(chance.Integer(static_cast<int>(data.sprites.size())))];
            const bool isBuried = data.drop > 1;  // then there must be soil all around it
            const float size = data.size * chance.Number(0.9f, 1.1f), halfWidth = sprite->WorldSize().x * size * (isBuried ? 0.7f : data.isWide ? 0.4f : 0.3f);
            // The end is left out, so a thing on the border of two chunks that share a space is
            // not planted twice.
            if (x < points.front().x || x >= points.back().x) continue;
            float road = RoadHeight(points, x);
            // Widened by half the thing's width, so that its sides keep clear as well as its foot.
            const auto reaches = [&](const auto& part) { return x > part.from - halfWidth && x < part.to + halfWidth; };
            const auto floods = [&](const Pond& pond) { return reaches(pond) && road < pond.surface + beach; };
            const bool isTall = sprite->WorldSize().y > 0.7f;
            if (std::ranges::any_of(gaps, reaches) || (isTall && std::ranges::any_of(clearings, reaches))) continue;
            if (!isBuried && std::ranges::any_of(surroundings.Ponds(), floods)) continue;
            if (data.isWide) {
                const float left = RoadHeight(points, x - halfWidth), right = RoadHeight(points, x + halfWidth);
                if (std::abs(left - right) > steepest) continue;
                // A wide thing stands at its lowest point, so neither side hangs in the air:
                // heights of 1.0, 1.1 and 1.2 give 1.0.
                road = std::min({left, road, right});
            }
            const auto shadow = isTall && data.drop == 0 ? SlopeBelow({x, road}, sprite->WorldSize().x * size * 0.4f, points) : std::nullopt;
            (data.depth > middleOfRoad ? behind : before).push_back({sprite.Get(), {x, road - data.drop, data.depth}, size, shadow});
        }
    }
    const auto add = [&](const char* name, std::vector<Thing> things, float depth) {
        // No object is made for an empty list, and MainTexture relies on that when it takes the
        // first thing.
        if (things.empty()) return static_cast<RoadsideScenery*>(nullptr);
        // Far things are drawn first, so nearer ones cover them. Equal depths go by x, which
        // settles their order.
        std::ranges::sort(things, std::greater(), [](const Thing& thing) { return std::pair(thing.foot.z, thing.foot.x); });
        auto& object = SceneObject::Create(name, &chunk);
        object.SetLocalPosition({0, 0, depth});
        auto& scenery = object.AddComponent<RoadsideScenery>();
        scenery._things = std::move(things);
        return &scenery;
    };
    add("BehindRoad", std::move(behind), 2.3f);  // deeper than what a course puts there
    if (auto* scenery = add("BeforeRoad", std::move(before), -0.1f)) scenery->sortingLayer.number = SortingLayerNumber("Front");
}

void RoadsideScenery::Draw(Painter& painter) {
    // The feet are in the chunk's space, so the parent's matrix is used; the depth given to this
    // object does not shift them.
    auto plane = Object().Parent()->WorldMatrix();
    const auto origin = plane;
    static const Asset<Sprite> contactShadow("effects/van-shadow");
    for (const auto& thing : _things) {
        plane.origin = origin.Point(thing.foot);
        const auto size = thing.sprite->WorldSize() * thing.size;
        if (thing.shadow) {
            const float width = size.x * 0.85f, height = width * 0.1f;
            auto ground = plane;
            // Shears the shadow along the road: at a slope of 0.2 it rises 0.2 for each unit to
            // the right, while its height stays upright.
            ground.right += ground.up * *thing.shadow;
            DrawSprite(painter, {.colour = Colour{1, 1, 1, 0.6f}}, *contactShadow, ground, {-width * 0.55f, -height / 2, width, height});
        }
        DrawSprite(painter, {}, *thing.sprite, plane, {-thing.sprite->pivot.x * size.x, -thing.sprite->pivot.y * size.y, size.x, size.y});
    }
}

const Texture* RoadsideScenery::MainTexture() const { return _things.front().sprite->texture.get(); }

}  // namespace Larkspur::CrestlineSystem
