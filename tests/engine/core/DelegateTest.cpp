/*
 * Checks that an event and a reference cope with objects that go away, and that handlers can be
 * removed or throw while the event runs.
 */
#include "engine/core/Delegate.h"
#include "engine/core/Ref.h"

#include <gtest/gtest.h>

namespace {

struct Listener : Object {
    void Hear(int value) { heard += value; }
    int heard = 0;
};

} // namespace

TEST(Event, calls_who_is_still_listening)
{
    Event<int> event;
    Listener staying;
    auto leaving = std::make_unique<Listener>();
    event.Add({&staying, &Listener::Hear});
    event.Add({leaving.get(), &Listener::Hear});
    // Runs after staying has heard the 2 and takes it off the list in the middle of the call. The
    // 3 therefore no longer reaches it, and its sum stays 2.
    event.Add([&](int) { event.Remove({&staying, &Listener::Hear}); });
    event.Add([](int) { throw std::runtime_error("meant to be thrown"); });
    int last = 0;
    // Stands behind the handler that throws, to show that the others are still called.
    event.Add([&](int value) { last = value; });

    // The throw is meant, so the log is silenced meanwhile.
    LogSink before = SetLogSink(nullptr);
    event(2);
    leaving.reset();
    event(3);
    SetLogSink(before);
    EXPECT_EQ(staying.heard, 2);
    EXPECT_EQ(last, 3);
}

TEST(Ref, turns_false_with_its_object_even_when_the_place_is_used_again)
{
    auto first = std::make_unique<Listener>();
    Ref<Listener> ref = first.get();
    EXPECT_EQ(ref->heard, 0);
    first.reset();
    Listener second;
    EXPECT_FALSE(ref);
    EXPECT_THROW(ref->Hear(1), std::runtime_error);
    int calls = 0;
    WhileAlive(&second, [&] { ++calls; })();
    EXPECT_EQ(calls, 1);
}
