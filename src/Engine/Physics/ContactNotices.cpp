/*
 * Counts the contacts that Box2D begins and ends between two colliders, and turns the counts into
 * calls on ContactListeners after the step. Count notes changes in _meetings and _changed, Settle
 * compares them with what was last told and fills _notices, and Deliver works through that list.
 * Forget takes an ending component out of all three, even while Deliver is running.
 */
#include "Engine/Physics/ContactNotices.h"

#include "Engine/Physics/Box2DTerms.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {

bool ContactNotices::ShouldCollide(b2Fixture* one, b2Fixture* other) {
    if (one->IsSensor() || other->IsSensor()) return true;
    const auto& otherObject = OwnerOf<Collider>(*other)->Object();
    // The shift comes before the &, so this reads one bit: with a mask of binary 1010, layer 3
    // gives 1 and collides, layer 2 gives 0 and does not.
    return CollisionMask(OwnerOf<Collider>(*one)->Object().layer) >> otherObject.layer & 1;
}

void ContactNotices::Count(b2Contact& contact, int change) {
    const Pair pair{OwnerOf<Collider>(*contact.GetFixtureA()), OwnerOf<Collider>(*contact.GetFixtureB())};
    // Sorted, since either collider may come as fixture A. An end that arrives after Forget starts
    // a new meeting at -1, which Settle erases without a notice.
    _meetings[Sorted(pair)].contacts += change;
    _changed.push_back(pair);
}

void ContactNotices::Settle() {
    // A pair can stand here several times: later visits find the meeting gone or isKnown already
    // right. A contact that begins and ends between two calls counts 0 and is not told.
    for (const auto& pair : _changed) {
        const auto found = _meetings.find(Sorted(pair));
        if (found == _meetings.end()) continue;
        auto& meeting = found->second;
        const bool isTouching = meeting.contacts > 0;
        if (isTouching != meeting.isKnown) {
            meeting.isKnown = isTouching;
            const bool isTrigger = pair.first->IsTrigger() || pair.second->IsTrigger();
            if (isTrigger) _notices.push_back({isTouching ? Kind::TriggerEnter : Kind::TriggerExit, pair.first, pair.second, nullptr});
            else if (isTouching) _notices.push_back({Kind::CollisionEnter, pair.first, pair.second, nullptr});
        }
        if (!isTouching) _meetings.erase(found);
    }
    _changed.clear();
}

void ContactNotices::Forget(const Component& ended) {
    const auto isInPair = [&](const Pair& pair) { return pair.first == &ended || pair.second == &ended; };
    std::erase_if(_meetings, [&](const auto& entry) { return isInPair(entry.first); });
    std::erase_if(_changed, isInPair);
    // Notices may be on their way right now: empty them instead of moving the others.
    for (auto& notice : _notices) {
        // With neither joint nor one, Deliver passes over the entry.
        if (notice.one == &ended || notice.other == &ended || notice.joint == &ended) notice = {Kind::JointBreak, nullptr, nullptr, nullptr};
    }
}

void ContactNotices::Deliver() {
    for (std::size_t index = 0; index < _notices.size(); ++index) {  // a handler may cause new ones
        // A copy, since a handler's new notice may move the vector's contents.
        const auto notice = _notices[index];
        if (notice.joint) {
            TellObject(notice.joint->Object(), [&](ContactListener& listener) { listener.OnJointBreak(*notice.joint); });
        } else if (notice.one) {
            Tell(notice.kind, *notice.one, *notice.other);
            // Forget may have emptied the entry during the first call; the copy would not show it.
            if (_notices[index].one) Tell(notice.kind, *notice.other, *notice.one);
        }
    }
    _notices.clear();
}

void ContactNotices::Tell(Kind kind, Collider& own, Collider& other) {
    const auto call = [&](ContactListener& listener) {
        // Asked again for each listener, because the one before may have ended either collider.
        if (own.HasEnded() || other.HasEnded()) return;
        if (kind == Kind::CollisionEnter) listener.OnCollisionEnter(other);
        else if (kind == Kind::TriggerEnter) listener.OnTriggerEnter(other);
        else listener.OnTriggerExit(other);
    };
    const auto* body = own.Object().GetComponentInParent<Rigidbody>();  // a collider that was switched off has left it
    TellObject(own.Object(), call);
    if (body && !body->HasEnded() && &body->Object() != &own.Object()) TellObject(body->Object(), call);
}

template <class Call>
void ContactNotices::TellObject(SceneObject& object, Call call) {
    std::vector<std::pair<Component*, ContactListener*>> listeners;  // a handler may change the object's components
    for (const auto& component : object.Components()) {
        if (auto* listener = dynamic_cast<ContactListener*>(component.get())) listeners.emplace_back(component.get(), listener);
    }
    for (const auto& [component, listener] : listeners) {
        if (!component->IsRunning()) continue;
        try {
            call(*listener);
        } catch (...) {
            // One failing handler does not keep the others from their call.
            ComponentSchedule::LogFailure(*component);
        }
    }
}

}  // namespace Larkspur::Engine
