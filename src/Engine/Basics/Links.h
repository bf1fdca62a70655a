#pragma once
// Doubly linked lists whose members carry their own links: joining and leaving cost nothing and need no memory.

namespace Larkspur::Engine {

/// A place in a ring. A ring's head is a link too, and holds no member. Leaves its ring when destroyed.
class Link {
public:
    Link() = default;
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;
    ~Link() { Leave(); }

    bool IsAlone() const { return _next == this; }
    Link* Next() const { return _next; }

    void Leave() {
        _previous->_next = _next;
        _next->_previous = _previous;
        _previous = _next = this;
    }

    /// Becomes the last member of the ring with this head.
    void JoinEndOf(Link& head) {
        Leave();
        _previous = head._previous;
        _next = &head;
        _previous->_next = _next->_previous = this;
    }

    /// Takes over all members of another ring, behind its own.
    void TakeAllOf(Link& other) {
        while (!other.IsAlone()) other.Next()->JoinEndOf(*this);
    }

private:
    Link* _previous = this;
    Link* _next = this;
};

/// A link that knows whose it is.
template <class T>
class LinkOf : public Link {
public:
    explicit LinkOf(T& owner) : owner(owner) {}
    T& owner;

    static T& Of(Link& link) { return static_cast<LinkOf&>(link).owner; }
};

}  // namespace Larkspur::Engine
