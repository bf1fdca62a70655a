#pragma once
// Listens to Box2D during a step and tells the ContactListeners afterwards, when everything may be changed again.
#include <box2d/box2d.h>

#include <functional>
#include <map>
#include <utility>
#include <vector>

namespace Larkspur::Engine {

class Collider;
class Component;
class ContactListener;
class Joint;
class SceneObject;

class ContactNotices : public b2ContactListener, public b2ContactFilter {
public:
    /// Turns the changes since the last time into notices. A collider that is switched off and on again begins anew.
    void Settle();
    void AddJointBreak(Joint& joint) { _notices.push_back({Kind::JointBreak, nullptr, nullptr, &joint}); }
    void Deliver();
    /// Drops all that is left to say about a collider or joint whose life ends.
    void Forget(const Component& ended);

private:
    enum class Kind { CollisionEnter, TriggerEnter, TriggerExit, JointBreak };
    struct Notice {
        Kind kind;
        Collider* one;
        Collider* other;
        Joint* joint;
    };
    /// Two colliders may touch with several parts at once, and roll from one to the next; that is one meeting.
    struct Meeting {
        int contacts = 0;
        bool isKnown = false;
    };
    using Pair = std::pair<Collider*, Collider*>;
    static Pair Sorted(Pair pair) { return std::less<>()(pair.second, pair.first) ? Pair{pair.second, pair.first} : pair; }

    void BeginContact(b2Contact* contact) override { Count(*contact, 1); }
    void EndContact(b2Contact* contact) override { Count(*contact, -1); }
    bool ShouldCollide(b2Fixture* one, b2Fixture* other) override;
    void Count(b2Contact& contact, int change);
    static void Tell(Kind kind, Collider& own, Collider& other);
    template <class Call>
    static void TellObject(SceneObject& object, Call call);

    std::map<Pair, Meeting> _meetings;
    std::vector<Pair> _changed;  // in Box2D's order, which is the same in every run
    std::vector<Notice> _notices;
};

}  // namespace Larkspur::Engine
