/*
 * Checks that an Event calls its handlers in the order of subscription, and that owners may end
 * and handlers may change while it is raised. The handlers append to one string, so a wrong order,
 * a repeat or an omission shows in a single comparison.
 */
#include "Engine/Basics/Event.h"

#include <gtest/gtest.h>

namespace Larkspur::Engine {
namespace {

struct Listener : Lifetime {
    explicit Listener(std::string& heard, char name) : heard(heard), name(name) {}
    void Hear(int value) { heard += name + std::to_string(value); }
    std::string& heard;
    char name;
};

TEST(Event, CallsHandlersInOrderAndTakesOneOutAtATime) {
    std::string heard;
    Event<int> event;
    event.Raise(0);
    Listener a(heard, 'a'), b(heard, 'b');
    event.Subscribe(a, &Listener::Hear);
    event.Subscribe(b, &Listener::Hear);
    event.Subscribe(a, &Listener::Hear);
    event.Raise(1);
    // Of a's two entries the first one goes, so b now comes before a: "b2a2".
    event.Unsubscribe(a, &Listener::Hear);
    event.Raise(2);
    event.UnsubscribeAll(&a);
    event.Raise(3);
    EXPECT_EQ(heard, "a1b1a1b2a2b3");
}

TEST(Event, ForgetsAHandlerWhoseOwnerHasEnded) {
    std::string heard;
    Event<int> event;
    {
        Listener gone(heard, 'x');
        event.Subscribe(gone, &Listener::Hear);
    }
    // Asked before the first Raise: the owner's end alone must take the handler out.
    EXPECT_FALSE(event.HasSubscribers());
    event.Raise(1);
    EXPECT_EQ(heard, "");
}

TEST(Event, HandlersComeAndGoWhileItIsRaised) {
    std::string heard;
    auto event = std::make_unique<Event<int>>();
    Listener a(heard, 'a'), b(heard, 'b'), c(heard, 'c');
    // During Raise(1) b is taken out before its turn and c joins too late to be called. The lambda
    // still uses its captures after removing itself, so they must outlive the subscription.
    event->Subscribe(a, [&](int) {
        event->UnsubscribeAll(&a);  // while it runs
        event->Unsubscribe(b, &Listener::Hear);
        event->Subscribe(c, &Listener::Hear);
        heard += 'a';
    });
    event->Subscribe(b, &Listener::Hear);
    event->Raise(1);
    EXPECT_EQ(heard, "a");
    event->Raise(2);
    EXPECT_EQ(heard, "ac2");
    event->Subscribe(a, [&](int) { event.reset(); });  // the event's owner ends
    event->Raise(3);
    EXPECT_EQ(event, nullptr);
}

}  // namespace
}  // namespace Larkspur::Engine
