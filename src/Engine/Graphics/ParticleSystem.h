#pragma once
// Throws out many small sprites: dust, smoke, snow, sparks. All of it is authored; what has to change while the game runs are plain
// fields. Particles have weight: they leave with the speed of what throws them out, fall, are braked by the air and sway in it.
//
// Play, Stop and Pause count for the systems on objects below it too.
#include "Engine/Graphics/Drawable.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Engine {

/// Each particle gets a value between the two. Authored as [from, to], or as one number.
struct Range {
    float from = 0, to = 0;
    float Choose(Random& random) const { return random.Number(from, to); }
    friend bool operator==(Range, Range) = default;
};
void ReadValue(DataReader& reader, const Value& value, Range& out);

DEFINE_ENUM(EmissionShape,
            Cone = 0,    // from the object in a direction
            Circle = 1,  // from a disc outwards
            Box = 2)     // from anywhere in a rectangle in a direction

struct Emission {
    EmissionShape shape = EmissionShape::Cone;
    float angle = 90;    // the direction, against the object: 0 is right, 90 up
    float spread = 0;    // degrees around it
    float radius = 0;    // of the disc
    Vector2 size;        // of the rectangle
    DESCRIBE(Emission, shape, angle, spread, radius, size)
};

struct ParticleBurst {
    float time = 0;  // since the start of each round
    int count = 0;
    DESCRIBE(ParticleBurst, time, count)
};

class ParticleSystem : public Drawable {
public:
    ParticleSystem();

    std::vector<Asset<Sprite>> sprites;  // each particle shows one of them
    int maximumCount = 1000;

    // ---- when
    float rate = 0;  // particles a second
    std::vector<ParticleBurst> bursts;
    float duration = 1;  // of one round, seconds
    bool isLooping = true;
    bool playsOnCreation = true;  // and whenever its object is switched on
    bool startsFull = false;      // as if it had played for a while
    bool isEmitting = true;       // off: plays on, but throws out nothing new

    // ---- how they start
    Emission emission;
    Range lifetime{1, 1}, speed, size{1, 1}, rotation, spin;  // seconds, units a second, of the drawn size, degrees, degrees a second
    float inheritedVelocity = 0;                              // share of the object's own

    // ---- how they live
    float gravity = 0;           // units a second, each second, downwards
    float drag = 0;              // share of its speed that a particle loses a second, about
    Range sway;                  // how fast it goes to and fro, units a second ...
    float swayTime = 2;          // ... and how long once takes
    bool isAlongPath = false;    // turns into the direction in which it flies
    Curve growth;                // of the size over the life, 0 to 1; none: stays
    std::vector<Colour> colours; // over the life, evenly spaced
    bool isInWorldSpace = true;  // else they move with the object

    DESCRIBE_DERIVED(ParticleSystem, Drawable, sprites, maximumCount, rate, bursts, duration, isLooping, playsOnCreation, startsFull, isEmitting, emission,
                     lifetime, speed, size, rotation, spin, inheritedVelocity, gravity, drag, sway, swayTime, isAlongPath, growth, colours, isInWorldSpace)

    /// From the beginning, or on after a pause.
    void Play();
    /// Nothing new comes out; what is there lives on.
    void Stop();
    void Pause();
    void Clear();
    bool IsPlaying() const { return _state == State::Playing; }
    int Count() const { return static_cast<int>(_particles.size()); }

    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    void Draw(Painter& painter) override;
    const Texture* MainTexture() const override { return sprites.empty() || !sprites[0] ? nullptr : sprites[0]->texture.get(); }

private:
    enum class State { Stopped, Playing, Paused };
    struct Particle {
        Vector2 place, velocity;
        float z, age, lifetime, size, rotation, spin, sway, swayStart;
        const Sprite* sprite;
    };
    void Advance(float seconds);
    void EmitWhatIsDue(float seconds);
    /// `share` is the part of the last frame that had passed when it came out.
    void Emit(float share, float seconds);
    void Live(Particle& particle, float seconds) const;
    template <class Action>
    void ForAll(Action action);

    State _state = State::Stopped;
    float _time = 0, _due = 0;
    Vector3 _lastPosition;
    std::vector<Particle> _particles;
    Random _random;
};

}  // namespace Larkspur::Engine
