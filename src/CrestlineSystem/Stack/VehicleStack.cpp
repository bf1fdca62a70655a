/*
 * Builds the parcels into a joined tower on the rack and keeps track of which ones are still held.
 * SetupStack gives the old parcels back to the pool, StandUp places and joins new ones, and after
 * a delay ArmTopPackage gives the topmost held parcel a joint that can break. Events from the
 * parcels then take them out of _activePackages and arm the next one, while _packagesInPlay keeps
 * the lost ones until the next setup. Initialize has to come first, since the other steps read the
 * stack data it stores.
 */
#include "CrestlineSystem/Stack/VehicleStack.h"

#include <algorithm>

#include "Engine/Math/Random.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

std::vector<Shared::IFrameUpdatable*> VehicleStack::Initialize(Shared::StackData stack, Shared::RunType runType) {
    _data = std::move(stack);
    _runType = runType;
    SetupStack();
    return {_packagesInPlay.begin(), _packagesInPlay.end()};
}

std::optional<Shared::UpdatableReplace> VehicleStack::Restart() {
    if (!_data) return {};
    // The old parcels are listed before SetupStack clears them. The pool hands back what it was
    // just given, so the same parcels stand in both lists, and whoever applies them has to remove
    // before adding.
    Shared::UpdatableReplace replace{{_packagesInPlay.begin(), _packagesInPlay.end()}, {}};
    SetupStack();
    replace.ToAdd.assign(_packagesInPlay.begin(), _packagesInPlay.end());
    return replace;
}

void VehicleStack::SetupStack() {
    // This is checked before anything is taken down, because StandUp and ArmTopPackage index both
    // lists by parcel. More values than parcels are allowed.
    if (_data->jointStiffness.size() < _data->packages.size() || _data->jointBreakForce.size() < _data->packages.size()) {
        throw std::invalid_argument("the stack \"" + _data->id + "\" has fewer joint values than parcels");
    }
    // StandUp subscribes to each parcel it takes, and the pool hands the same ones out again, so
    // the old subscriptions have to go first.
    for (auto* package : _packagesInPlay) {
        package->onJointBroke.UnsubscribeAll(this);
        package->onRoadCollision.UnsubscribeAll(this);
        packagePool->PoolPackage(*package);
    }
    _packagesInPlay.clear();
    _strain = {};
    _isEnhanced = false;  // the boosters end with the old stack
    _arming.Cancel();     // nothing from before may touch the new one
    // Delays started from here on take their token from this new source, not from the cancelled
    // one.
    _arming = {};

    StandUp();
    _activePackages = _packagesInPlay;
    ArmTopPackage(_data->setBreakForceDelay).Forget();
}

/// Places the parcels on each other and joins them.
void VehicleStack::StandUp() {
    const auto count = _data->packages.size();
    // Stiffness is counted from the end of its list. With eight values 30, 28, 26, 22, 20, 16, 14,
    // 12 and five parcels the offset is 3, so the bottom parcel gets 22 and the top one 12.
    const auto stiffnessOffset = _data->jointStiffness.size() - count;  // the last value is the top parcel's
    auto* below = roofRack.Get();
    // This is the height the next parcel stands on, and its centre goes half its own height above.
    // Parcels 1 and 0.6 high have their centres 0.5 and 1.3 above the start, and top ends at 1.6.
    auto top = stackPosition->Position();
    // Goes from the bottom up, as each parcel is joined to the body placed just before it and the
    // first one to the rack. Of five parcels the bottom one gets number 5 and the top one number
    // 1.
    for (std::size_t index = 0; index < count; ++index) {
        auto& package = packagePool->GetPackage(_data->packages[index], _runType);
        package.SetPackageNumber(static_cast<int>(count - index));
        package.BreakForce = static_cast<float>(_data->jointBreakForce[index]);
        package.strain = &_strain;
        package.onJointBroke.Subscribe(*this, &VehicleStack::OnJointBroke);
        package.onRoadCollision.Subscribe(*this, &VehicleStack::OnRoadCollision);
        package.Object().SetPosition(top + Vector3{0, package.Height() / 2, 0});
        package.JoinTo(*below, static_cast<float>(_data->jointStiffness[index + stiffnessOffset]), _data->damping);
        top.y += package.Height();
        below = &package.Body();
        _packagesInPlay.push_back(&package);
    }
    _stackHeight = top.y;
}

int VehicleStack::GetDeliveredPackageCount() const {
    constexpr float belowWheels = 3, farAway = 6;  // on its way into a hole, or thrown high over the road
    const auto isOnBoard = [&](const Package* package) {
        if (package->IsCollision()) return false;
        const auto fromRack = package->Object().Position().XY() - roofRack->Object().Position().XY();
        // A held parcel counts wherever it is. A loose one 2 to the side and 2.5 below the rack
        // still counts, being about 3.2 away; at 3 below it no longer does.
        return package->SpringJoint() || (fromRack.y > -belowWheels && fromRack.Length() < farAway);
    };
    return static_cast<int>(std::ranges::count_if(_packagesInPlay, isOnBoard));
}

bool VehicleStack::HasFallen(const Package& package, float depth) const {
    return !package.SpringJoint() && package.Object().Position().y < roofRack->Object().Position().y - depth;
}

// ------------------------------------------------------------- losing parcels

Task<> VehicleStack::ArmTopPackage(float delay) {
    // The top parcel is looked up only after the wait, since others may have been lost meanwhile.
    co_await Delay(delay, _arming.Token());
    if (_activePackages.empty()) co_return;
    // The value is chosen by how many parcels are still held: with three left it is the third one,
    // at index 2.
    if (auto* joint = _activePackages.back()->SpringJoint()) joint->SetBreakForce(static_cast<float>(_data->jointBreakForce[_activePackages.size() - 1]));
}

/// A hole has no floor, and far behind the van there is no land at all: whatever falls so deep has landed there.
void VehicleStack::OnUpdate() {
    constexpr float belowAnyRoad = 10;
    // The search is finished before Land is called, and at most one parcel lands in each frame.
    // Further ones are found in the next frames, as a parcel that counts as collided is passed
    // over.
    const auto lost = std::ranges::find_if(_packagesInPlay, [&](const Package* package) { return !package->IsCollision() && HasFallen(*package, belowAnyRoad); });
    if (lost != _packagesInPlay.end()) (*lost)->Land();
}

void VehicleStack::SetBreakForce(int force) {
    // Nothing to do before Initialize or when all values are this force already.
    if (!_data || std::ranges::count(_data->jointBreakForce, force) == std::ssize(_data->jointBreakForce)) return;
    std::ranges::fill(_data->jointBreakForce, force);
    for (auto* package : _activePackages) {
        package->BreakForce = static_cast<float>(force);
        auto* joint = package->SpringJoint();
        // Only a joint that is already armed changes at once. One that is still unbreakable gets
        // the new value from _data when its turn comes, and during a booster the stored values
        // alone change.
        if (joint && !_isEnhanced && joint->BreakForce() != Joint::Unbreakable) joint->SetBreakForce(package->BreakForce);
    }
}

void VehicleStack::OnRoadCollision(Package& package) {
    // Whether it is held is read before its joint is told to break below.
    const bool isEndless = _runType == Shared::RunType::Endless, isHeld = package.SpringJoint() != nullptr;
    const bool isBottom = &package == _packagesInPlay.front() && (isHeld || !isEndless);  // there it was lost when it broke off
    // Taken out before its joint breaks, so that OnJointBroke finds it gone and does not arm the
    // next parcel a second time.
    std::erase(_activePackages, &package);
    if (auto* joint = package.SpringJoint()) joint->SetBreakForce(0);
    if (!_isEnhanced && (isHeld || !isEndless)) ArmTopPackage(_data->setBreakForceDelay).Forget();
    if (isBottom) onLastPackageHitFloor.Raise();  // may restart the stack
}

/// An endless run has no finish: there a parcel that breaks off arms the next one wherever it falls, and an empty roof is a loss.
void VehicleStack::OnJointBroke(Package& package) {
    // In other runs the parcel leaves the list here too, but the next one is armed only when this
    // one reaches the road.
    const bool wasOnTop = std::erase(_activePackages, &package) > 0, isEndless = _runType == Shared::RunType::Endless;
    // Read before the events below, whose handlers might change the list.
    const bool isRoofEmpty = _activePackages.empty();
    PlayLostSound().Forget();
    if (isEndless && wasOnTop && !_isEnhanced) ArmTopPackage(_data->setBreakForceDelay).Forget();
    onAnyPackageJointBroke.Raise();
    if (isEndless && wasOnTop && isRoofEmpty) onLastPackageHitFloor.Raise();  // may restart the stack
}

Task<> VehicleStack::PlayLostSound() {
    co_await Delay(0.6);
    packageLostAudioPlayer->PlayOneOf(packageLostAudioSounds);
}

void VehicleStack::BreakStack() {
    for (auto* package : _activePackages) package->Unjoin();
}

void VehicleStack::GameOverToppleStack() {
    constexpr Vector2 mostForce{25, 5};
    // Simulation is switched on first because FreezeStack may have switched it off. Each parcel
    // gets its own random force, up to 25 sideways and 5 up or down, before the springs go.
    for (auto* package : _activePackages) {
        package->Body().SetSimulated(true);
        package->Body().AddForce({Randomness().Number(-mostForce.x, mostForce.x), Randomness().Number(-mostForce.y, mostForce.y)});
    }
    BreakStack();
}

void VehicleStack::SetBodyTypes(BodyType type) {
    for (auto* package : _activePackages) package->Body().SetType(type);
}

// ------------------------------------------------------------- boosters

void VehicleStack::ToggleEnhancedStack(bool isEnhanced) {
    _isEnhanced = isEnhanced;
    // The normal force does not return at once: the top joint gets it after the delay, and the
    // boosted value holds until then.
    if (!isEnhanced) return ArmTopPackage(enhancedStackDisableDelaySeconds).Forget();
    for (auto* package : _activePackages) {
        auto* joint = package->SpringJoint();
        // An unbreakable joint is left alone, for the booster's finite force would make it weaker.
        if (joint && joint->BreakForce() != Joint::Unbreakable) joint->SetBreakForce(enhancedStackBreakForce);
    }
}

void VehicleStack::FreezeStack() {
    for (auto* package : _activePackages) {
        package->Body().SetSimulated(false);
        package->Object().SetParent(stackFreezeContainer.Get());
    }
}

// Undoes FreezeStack in reverse order: first the parent, then the simulation. The velocity comes
// last, when the body is simulated again, and is the same for the whole stack.
void VehicleStack::ThawStack(Vector2 velocity) {
    for (auto* package : _activePackages) {
        package->Object().SetParent(&packagePool->Object());
        package->Body().SetSimulated(true);
        package->Body().SetVelocity(velocity);
    }
}

// Adds up the held parcels only, whereas _stackHeight is a world position and still includes those
// lost since the stack was built.
float VehicleStack::FrozenStackHeight() const {
    float height = 0;
    for (const auto* package : _activePackages) height += package->Height();
    return height;
}

}  // namespace Larkspur::CrestlineSystem
