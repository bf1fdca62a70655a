/*
 * Takes one parcel from its place in a stack to its loss. Prepare picks its picture and body and
 * must come before the parcel is switched on, since OnEnabled sizes and resets it from them. A
 * broken spring or a touch of the road is then told through an event, while ManagedUpdate tints
 * the parcel by the StackStrain, which must be set by then.
 */
#include "CrestlineSystem/Stack/Package.h"

#include <algorithm>

#include "Engine/Math/Random.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void Package::OnCreated() {
    _body = Object().GetComponent<Rigidbody>();
    _collider = Object().GetComponent<BoxCollider>();
}

void Package::Prepare(Shared::PackageType packageType, Shared::RunType runType) {
    _sprite = packageSpriteData.GetRandomSpriteByType(packageType, runType);
    const auto body = std::ranges::find_if(bodies, [&](const PackageBody& each) { return std::ranges::find(each.sprites, _sprite) != each.sprites.end(); });
    if (body == bodies.end()) throw std::invalid_argument("no body is authored for the parcel \"" + _sprite.Name() + "\"");
    // Points into bodies, so that list must not change while the parcel is in use.
    _kind = &*body;
    ice->sprite = body->ice;
}

void Package::OnEnabled() {
    constexpr float solverGap = 0.0075f;  // bodies keep twice this distance; without it every joint would be stretched at rest
    Object().layer = LayerNumber("Parcel");
    // Height() keeps the full size, so the spring and the pictures sit at the true edge: a parcel
    // 1 wide collides as 0.985.
    _collider->SetSize(_kind->size - Vector2{2, 2} * solverGap);
    _isCollision = _isJointBroken = false;
    _currentLerp = 0;
    _body->SetSimulated(true);
    _body->SetMass(0.5f);
    _body->SetGravityScale(0.5f);
    _body->SetAngularDamping(1000000);  // what contacts and springs still turn it is the sway of the stack
    _body->SetMaterial(connectedMaterial);

    constexpr float mostTilt = 2.213f;  // nobody stacks parcels quite straight
    skin->Object().SetLocalPosition({0, -Height() / 2});
    skin->Object().SetLocalAngle(Randomness().Number(-mostTilt, mostTilt));
    ice->Object().SetLocalPosition({0, -Height() / 2});
    ice->Object().SetActive(false);
    Show();
}

void Package::SetPackageNumber(int number) {
    constexpr int topOrder = 40;
    PackageNumber = number;
    // Parcel 1 gets 39 and parcel 2 gets 38. Land sets 0, so a lost parcel lies behind the stack
    // as long as the numbers stay below 40.
    skin->sortingOrder = topOrder - number;  // what sticks out above is hidden by the next one
}

// ------------------------------------------------------------- the spring

void Package::JoinTo(Rigidbody& below, float frequency, float dampingRatio) {
    auto& joint = Object().AddComponent<Engine::SpringJoint>();
    joint.SetBodiesColliding(true);
    joint.SetAnchor({0, -Height() / 2});
    joint.SetConnectedBody(&below);
    joint.SetSpring(frequency, dampingRatio);
    _joint = joint;
}

// Does not raise onJointBroke. OnDisabled calls it, so a parcel that is switched on again starts
// without its old spring.
void Package::Unjoin() {
    if (!_joint) return;
    _joint->SetEnabled(false);
    _joint->Destroy();
    _joint = nullptr;
}

void Package::OnJointBreak(Joint& joint) {
    if (&joint != _joint.Get()) return;
    _joint = nullptr;
    _isJointBroken = true;
    // The blush moves down the stack: {1, 2, 3} becomes {2, 3, 4}, so parcel 2 now measures the
    // force and shows it most.
    for (int& number : strain->numbers) ++number;
    _body->SetMass(1);
    _body->SetGravityScale(1);
    _body->SetAngularDamping(1);
    _body->SetMaterial(disconnectedMaterial);
    onJointBroke.Raise(*this);
}

void Package::OnCollisionEnter(Collider& other) {
    if (_isCollision || (other.Object().tag != "Ground" && other.Object().layer != Shared::CrestlineConstants::ObstacleLayer())) return;
    audioPlayer->PlayOneOf(_kind->landSounds);
    Land();
}

void Package::Land() {
    // Set before the event, so that listeners already find it lost and later contacts are ignored.
    _isCollision = true;
    Object().layer = LayerNumber("LostParcel");
    skin->sortingOrder = 0;  // nothing stops it now, so the van passes before it
    onRoadCollision.Raise(*this);
}

// ------------------------------------------------------------- ice

void Package::SetFreezeAnimationActive(bool isActive) {
    if (!isActive && !ice->Object().IsActive()) return;
    constexpr float frozen = 0.85f;
    // Two fades at once would both write the alpha.
    _iceAnimation.Stop();
    // Freezing starts from clear. Thawing starts from the present alpha, so one that cuts a freeze
    // short at 0.4 fades from 0.4 without a jump.
    if (isActive) ice->colour.a = 0;
    ice->Object().SetActive(true);
    _iceAnimation = Animate(*ice, {.seconds = isActive ? 0.25f : 0.5f}, [this, from = ice->colour.a, to = isActive ? frozen : 0](float share) {
        ice->colour.a = Lerp(from, to, share);
        if (share == 1 && to == 0) ice->Object().SetActive(false);
    });
}

// ------------------------------------------------------------- strain

/// How much it shows of the pull at the top: all, 0.7, 0.5 or nothing.
float Package::StrainShown() const {
    constexpr std::array gradients{1.0f, 0.7f, 0.5f};
    const auto place = std::ranges::find(strain->numbers, PackageNumber);
    if (_isJointBroken || place == strain->numbers.end()) return 0;
    return gradients[static_cast<std::size_t>(place - strain->numbers.begin())];
}

void Package::ManagedUpdate() {
    constexpr float blushSpeed = 5;
    // Only the first of the three measures; the others read what it left, perhaps in the frame
    // before. The check of BreakForce keeps the division from meeting 0.
    if (!_isJointBroken && PackageNumber == strain->numbers[0] && _joint && BreakForce > 0) strain->force = _joint->ReactionForce().x / BreakForce;
    const float shown = StrainShown();
    // One that shows nothing turns calm at once, the others ease: a force of 0.8 makes the second
    // parcel aim at 0.56, and a frame of 0.02 seconds covers a tenth of the way.
    if (shown == 0) _currentLerp = 0;
    else _currentLerp = Lerp(_currentLerp, Clamp01(strain->force * shown), Clamp01(Time().FrameTime() * blushSpeed));
    Show();
}

void Package::Show() {
    constexpr float scaredFrom = 0.1f;
    // After its spring breaks a parcel loses its blush but keeps the scared face; a kind without
    // such a face keeps its own picture.
    const bool isScared = _kind->scared && (_isJointBroken || _currentLerp > scaredFrom);
    const auto& face = isScared ? _kind->scared : _sprite;
    if (skin->sprite != face) skin->sprite = face;
    skin->colour = normalColor + (alertColor - normalColor) * _currentLerp;
}

}  // namespace Larkspur::CrestlineSystem
