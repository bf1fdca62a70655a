#pragma once
// One parcel. A spring holds it to what is below it. Once that has given way the parcel is lost; one that touches the road is not
// delivered either.
#include <array>

#include "Engine/Animation/Animate.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"
#include "Shared/Simulation/VehiclePackageSpritesData.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

/// How hard the top of a stack is pulled, and which of its parcels show it.
struct StackStrain {
    float force = 0;                     // as a share of what breaks the top joint
    std::array<int, 3> numbers{1, 2, 3};  // of the parcels that blush, the first one most
};

/// What a parcel with one of these pictures is like.
struct PackageBody {
    std::vector<Engine::Asset<Engine::Sprite>> sprites;
    Engine::Asset<Engine::Sprite> scared;  // its face when it is about to fall; none for a parcel without a face
    Engine::Asset<Engine::Sprite> ice;     // the block around it when it is frozen
    Engine::Vector2 size;                  // of the thing itself, without bows and leaves
    std::vector<Engine::Asset<Engine::Sound>> landSounds;
    DESCRIBE(PackageBody, sprites, scared, ice, size, landSounds)
};

class Package : public Engine::Component, public Engine::ContactListener, public Shared::IFrameUpdatable {
public:
    Shared::VehiclePackageSpritesData packageSpriteData;
    std::vector<PackageBody> bodies;
    Engine::Asset<Engine::PhysicsMaterial> connectedMaterial, disconnectedMaterial;
    Engine::Ref<Engine::SpriteRenderer> skin, ice;
    Engine::Ref<Engine::AudioSource> audioPlayer;
    Engine::Colour normalColor, alertColor;  // the tint of a calm parcel, and of one about to fall
    DESCRIBE(Package, packageSpriteData, bodies, connectedMaterial, disconnectedMaterial, skin, ice, audioPlayer, normalColor, alertColor)

    /// Makes it a calm parcel of this kind, before it is switched on.
    void Prepare(Shared::PackageType packageType, Shared::RunType runType);
    /// From the top: 1 is the top parcel.
    void SetPackageNumber(int number);
    /// Holds it to another body, as they stand now, with a spring of so many Hz.
    void JoinTo(Engine::Rigidbody& below, float frequency, float dampingRatio);
    /// Takes the spring away without a sound.
    void Unjoin();
    void SetFreezeAnimationActive(bool isActive);
    /// It is lost, as if it had touched the road. Once.
    void Land();

    int PackageNumber = 0;
    float BreakForce = 0;  // of its place in the stack
    StackStrain* strain = nullptr;

    Engine::Rigidbody& Body() const { return *_body; }
    Engine::SpringJoint* SpringJoint() const { return _joint.Get(); }
    float Height() const { return _kind->size.y; }
    /// It has touched the road since it was switched on.
    bool IsCollision() const { return _isCollision; }

    Engine::Event<Package&> onJointBroke;
    Engine::Event<Package&> onRoadCollision;  // only the first time

    int UpdateInterval() const override { return 1; }
    void ManagedUpdate() override;
    void OnCollisionEnter(Engine::Collider& other) override;
    void OnJointBreak(Engine::Joint& joint) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { Unjoin(); }

private:
    float StrainShown() const;
    void Show();

    Engine::Rigidbody* _body = nullptr;
    Engine::BoxCollider* _collider = nullptr;
    Engine::Ref<Engine::SpringJoint> _joint;
    const PackageBody* _kind = nullptr;
    Engine::Asset<Engine::Sprite> _sprite;
    Engine::Animation _iceAnimation;
    float _currentLerp = 0;
    bool _isJointBroken = false, _isCollision = false;
};

}  // namespace Larkspur::CrestlineSystem
