#pragma once
// A multicast event. Handlers run in the order in which they subscribed; they may come and go while the event is raised (one that
// left is not called any more, one that came is called from the next time on). The same handler may be in twice; Unsubscribe takes
// one out.
//
//   vehicle.onLanded.Subscribe(*this, &Hud::ShowLanding);        // leaves by itself when the Hud's life ends
//   vehicle.onLanded.Unsubscribe(*this, &Hud::ShowLanding);
//   vehicle.onLanded.Subscribe(*this, [this](int) { ... });      // a lambda stays until its owner's end, or UnsubscribeAll(owner)
#include <algorithm>
#include <array>
#include <cstring>
#include <deque>
#include <functional>
#include <memory>

#include "Engine/Basics/Life.h"

namespace Larkspur::Engine {

template <class... Args>
class Event {
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    template <class Owner, class Class>
    void Subscribe(Owner& owner, void (Class::*method)(Args...)) {
        Add(owner, Bytes(method), [&owner, method](Args... args) { (owner.*method)(args...); });
    }

    template <class Owner, std::invocable<Args...> Handler>
    void Subscribe(Owner& owner, Handler handler) {
        Add(owner, {}, std::move(handler));
    }

    template <class Owner, class Class>
    void Unsubscribe(Owner& owner, void (Class::*method)(Args...)) {
        const auto bytes = Bytes(method);
        Remove(1, [&](const Handler& handler) { return handler.owner == &owner && handler.method == bytes; });
    }

    void UnsubscribeAll(const void* owner) {
        Remove(-1, [&](const Handler& handler) { return handler.owner == owner; });
    }

    void Clear() {
        Remove(-1, [](const Handler&) { return true; });
    }

    bool HasSubscribers() const {
        return _state && std::ranges::any_of(_state->handlers, [](const Handler& handler) { return handler.IsAlive(); });
    }

    void Raise(Args... args) const {
        if (!_state) return;
        const auto state = _state;  // a handler may destroy the event's owner
        ++state->depth;
        const struct Leave {
            State& state;
            ~Leave() {
                --state.depth;
                state.ClearGaps();
            }
        } leave{*state};
        const auto count = state->handlers.size();
        for (std::size_t index = 0; index < count; ++index) {
            auto& handler = state->handlers[index];  // stays where it is: nothing is erased while the event is raised
            if (handler.IsAlive()) handler.call(args...);
            else state->hasGaps = true;
        }
    }

private:
    using Method = std::array<char, 16>;
    struct Handler {
        const void* owner;
        Method method;
        std::function<void(Args...)> call;
        bool hasLife;  // the owner is a Lifetime
        std::weak_ptr<const void> life;
        bool hasLeft = false;

        bool IsAlive() const { return !hasLeft && !(hasLife && life.expired()); }
    };
    struct State {
        std::deque<Handler> handlers;
        int depth = 0;
        bool hasGaps = false;

        void ClearGaps() {
            if (depth > 0 || !hasGaps) return;
            hasGaps = false;
            std::erase_if(handlers, [](const Handler& handler) { return !handler.IsAlive(); });
        }
    };

    template <class Pointer>
    static Method Bytes(Pointer method) {
        Method bytes{};
        static_assert(sizeof method <= sizeof bytes);
        std::memcpy(bytes.data(), &method, sizeof method);
        return bytes;
    }

    template <class Owner>
    void Add(Owner& owner, Method method, std::function<void(Args...)> call) {
        if (!_state) _state = std::make_shared<State>();
        if constexpr (std::is_base_of_v<Lifetime, Owner>) _state->handlers.push_back({&owner, method, std::move(call), true, owner.Watch()});
        else _state->handlers.push_back({&owner, method, std::move(call), false, {}});
    }

    /// Takes out the first `most` handlers that match; -1 for all.
    template <class Matches>
    void Remove(int most, Matches matches) {
        if (!_state) return;
        for (auto& handler : _state->handlers) {
            if (most == 0) break;
            if (handler.hasLeft || !matches(handler)) continue;
            handler.hasLeft = _state->hasGaps = true;
            --most;
        }
        _state->ClearGaps();
    }

    std::shared_ptr<State> _state;
};

}  // namespace Larkspur::Engine
