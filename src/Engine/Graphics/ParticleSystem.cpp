/*
 * Moves and draws particles on the processor. Each OnLateUpdate ages and moves the living ones,
 * removes those whose time is over and, while the system plays, emits what rate and bursts demand.
 * Positions are kept in the world or in the object's space, as isInWorldSpace says, and Draw picks
 * its matrix to match. _lastPosition links one frame to the next: Emit reads it to spread new
 * particles along the object's way, so it is renewed only after Advance.
 */
#include "Engine/Graphics/ParticleSystem.h"

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

Colour ColourAt(const std::vector<Colour>& colours, float share) {
    if (colours.empty()) return {};
    // Three colours have two gaps: a share of 0.75 gives place 1.5, halfway between the second and
    // the third. At a share of 1 the index is the last one, so its neighbour has to be limited
    // too.
    const float place = share * static_cast<float>(colours.size() - 1);
    const auto index = std::min(static_cast<std::size_t>(place), colours.size() - 1);
    return Lerp(colours[index], colours[std::min(index + 1, colours.size() - 1)], place - static_cast<float>(index));
}

/// Each system's own numbers, the same in every run: pictures can be compared, and the game's draws do not depend on what is seen.
std::uint64_t NextParticleSeed() {
    static std::uint64_t last = 0;
    return ++last;
}

}  // namespace

ParticleSystem::ParticleSystem() : _random(NextParticleSeed()) {}

void ReadValue(DataReader& reader, const Value& value, Range& out) {
    if (value.IsNumber()) {
        ReadValue(reader, value, out.from);
        out.to = out.from;
    } else {
        std::array<float, 2> ends;
        ReadValue(reader, value, ends);
        out = {ends[0], ends[1]};
    }
}

// ------------------------------------------------------------- play

template <class Action>
void ParticleSystem::ForAll(Action action) {
    for (auto* system : Object().GetComponentsInChildren<ParticleSystem>()) action(*system);
}

void ParticleSystem::Play() {
    ForAll([](ParticleSystem& system) {
        if (system._state == State::Stopped) {
            system._time = system._due = 0;
            // Keeps the way covered since the system last ran from counting as movement.
            system._lastPosition = system.Object().Position();
            if (system.startsFull && system._particles.empty()) {
                // Set before the steps below, since Advance emits only while playing. They cover
                // the longest lifetime, after which old particles go as new ones come.
                system._state = State::Playing;
                constexpr float step = 0.1f;
                for (float time = 0; time < system.lifetime.to; time += step) system.Advance(step);
            }
        }
        system._state = State::Playing;
    });
}

void ParticleSystem::Stop() {
    ForAll([](ParticleSystem& system) { system._state = State::Stopped; });
}

void ParticleSystem::Pause() {
    ForAll([](ParticleSystem& system) {
        // A stopped system stays stopped: its last particles live on, and the next Play starts
        // from the beginning.
        if (system._state == State::Playing) system._state = State::Paused;
    });
}

void ParticleSystem::Clear() {
    ForAll([](ParticleSystem& system) { system._particles.clear(); });
}

void ParticleSystem::OnEnabled() {
    Drawable::OnEnabled();
    if (playsOnCreation) Play();
}

void ParticleSystem::OnDisabled() {
    Drawable::OnDisabled();
    _state = State::Stopped;
    _particles.clear();
}

// ------------------------------------------------------------- life

void ParticleSystem::OnLateUpdate() {
    if (_state != State::Paused) Advance(Time().FrameTime());
    // Renewed during a pause as well, or the first frame afterwards would take the whole way for
    // one movement.
    _lastPosition = Object().Position();
}

void ParticleSystem::Advance(float seconds) {
    // Emit divides by the seconds, so a frame without time must not get there.
    if (seconds <= 0) return;
    for (auto& particle : _particles) Live(particle, seconds);
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    // Comes after the living have moved, because Emit moves each new particle through its own part
    // of the frame.
    if (_state == State::Playing) EmitWhatIsDue(seconds);
}

void ParticleSystem::Live(Particle& particle, float seconds) const {
    particle.velocity.y -= gravity * seconds;
    // The exponential brakes alike at any frame rate: two half steps multiply to the same factor
    // as a whole one.
    particle.velocity *= std::exp(-drag * seconds);
    particle.place += particle.velocity * seconds;
    particle.age += seconds;
    // Added to the place and not to the velocity, so drag does not brake it and isAlongPath does
    // not turn with it.
    if (particle.sway != 0) particle.place.x += particle.sway * std::cos(360 * (particle.swayStart + particle.age / swayTime) * DegreesToRadians) * seconds;
    particle.rotation += particle.spin * seconds;
}

void ParticleSystem::EmitWhatIsDue(float seconds) {
    if (isEmitting) {
        const float before = _due;
        _due += rate * seconds;
        // Spreads the births over the frame. With 0.5 left over, a rate of 20 and 0.1 seconds,
        // _due reaches 2.5: the two particles come out at shares 0.25 and 0.75, and 0.5 is kept
        // for the next frame.
        for (float next = 1; next <= _due; ++next) Emit((next - before) / (_due - before), seconds);
        _due -= std::floor(_due);
    }
    const auto throwBursts = [&](float from, float to) {
        for (const auto& burst : bursts) {
            // The start counts and the end does not, so a burst on the border of two frames is
            // thrown once.
            for (int count = 0; isEmitting && burst.time >= from && burst.time < to && count < burst.count; ++count) Emit(1, seconds);
        }
    };
    const float from = _time;
    _time += seconds;
    throwBursts(from, std::min(_time, duration));
    if (_time < duration) return;
    // Goes on with what reaches into the new round: from 0.9 with a frame of 0.2 and a duration of
    // 1, the call above covers 0.9 to 1 and this one 0 to 0.1.
    if (isLooping && duration > 0) throwBursts(0, _time = std::fmod(_time, duration));
    else _state = State::Stopped;
}

void ParticleSystem::Emit(float share, float seconds) {
    // What is due beyond the maximum is lost, not put off.
    if (_particles.size() >= static_cast<std::size_t>(std::max(maximumCount, 0)) || sprites.empty()) return;
    Particle particle{};
    particle.sprite = sprites[static_cast<std::size_t>(_random.Integer(static_cast<int>(sprites.size())))].Get();
    if (!particle.sprite) return;
    particle.lifetime = lifetime.Choose(_random);
    particle.size = size.Choose(_random);
    particle.rotation = rotation.Choose(_random);
    particle.spin = spin.Choose(_random);
    particle.sway = sway.Choose(_random);
    particle.swayStart = _random.Number(0, 1);

    Vector2 place, direction = Vector2{1, 0}.Rotated(emission.angle + _random.Number(-0.5f, 0.5f) * emission.spread);
    if (emission.shape == EmissionShape::Circle) {
        place = _random.InUnitCircle() * emission.radius;
        // The very centre has no way outwards, so it keeps the direction from the angle.
        if (!(place == Vector2())) direction = place.Normalized();
    } else if (emission.shape == EmissionShape::Box) {
        place = Vector2{_random.Number(-0.5f, 0.5f), _random.Number(-0.5f, 0.5f)} * emission.size;
    }
    if (isInWorldSpace) {
        const auto& world = Object().WorldMatrix();
        const auto moved = world.origin - _lastPosition;
        const bool hasJumped = moved.Length() > 3;  // put elsewhere, not driven there
        // Puts the birth back to where the object was then: at a share of 0.25 and a movement of 2
        // units, 1.5 units behind its present place.
        const auto from = world.Point(place) - (hasJumped ? Vector3() : moved * (1 - share));
        place = from.XY();
        particle.z = from.z;
        direction = world.Direction(direction).XY().Normalized();
        if (!hasJumped) particle.velocity = moved.XY() * (inheritedVelocity / seconds);
        // Draw uses no object matrix for particles in the world, so the object's scale has to go
        // in here.
        particle.size *= world.right.Length();
    }
    particle.place = place;
    particle.velocity += direction * speed.Choose(_random);
    Live(particle, (1 - share) * seconds);
    _particles.push_back(particle);
}

void ParticleSystem::Draw(Painter& painter) {
    const auto space = isInWorldSpace ? Matrix() : Object().WorldMatrix();
    for (const auto& particle : _particles) {
        // A particle just emitted can already be older than its lifetime, since the old ones were
        // removed before it came; the clamp keeps its share at 1.
        const float share = Clamp01(particle.age / particle.lifetime);
        const auto& sprite = *particle.sprite;
        const float scale = particle.size * (growth.Keys().empty() ? 1 : growth.Evaluate(share));
        const float angle = particle.rotation + (isAlongPath ? std::atan2(particle.velocity.y, particle.velocity.x) * RadiansToDegrees : 0);
        const auto right = Vector2{scale, 0}.Rotated(angle);
        // The second axis is the first turned by 90 degrees, which keeps the sprite square to
        // itself and equally scaled.
        const Matrix plane{right, {-right.y, right.x}, {0, 0, 1}, {particle.place, particle.z}};
        const auto area = sprite.WorldSize();
        // The rectangle is shifted so that the pivot lies on the particle's place: an area of 2 by
        // 1 with its pivot at (0.5, 0.5) starts at (-1, -0.5).
        painter.Draw({.texture = sprite.texture.get(), .colour = ColourAt(colours, share)},
                     CornersOf(space * plane, {-sprite.pivot.x * area.x, -sprite.pivot.y * area.y, area.x, area.y}), sprite.uv);
    }
}

}  // namespace Larkspur::Engine
