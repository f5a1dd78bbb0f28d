/*
 * Exercises the queueing and delivery of events with listeners that write what they hear into one
 * shared text, so the order of the calls can be read from a row such as a1 b1. Fire leaves an
 * event in the queue until Update, while FireNow delivers it at once. A listener can run an action
 * from inside its handler, which is how the tests subscribe, unsubscribe, fire or throw in the
 * middle of a delivery.
 */
#include "game/framework/events/EventPool.h"
#include "tests/game/framework/FrameworkTest.h"

#include <thread>

namespace {

class Rang : public GameEventArgs {
public:
    static Rang* Create(std::string text, int id = 1)
    {
        auto* e = ReferencePool::Acquire<Rang>();
        e->text = std::move(text);
        // Clear empties only the text, so a recycled object still carries its old id until it is
        // set here.
        e->id = id;
        return e;
    }
    int Id() const override { return id; }
    void Clear() override { text.clear(); }

    std::string text;

private:
    int id = 0;
};

class EventPoolTest : public FrameworkTest {
protected:
    struct Listener : Object {
        Listener(std::string name, std::string& heard) : name(std::move(name)), heard(heard) {}
        void Hear(Object*, GameEventArgs& e)
        {
            heard += name + static_cast<Rang&>(e).text + " ";
            if (onHeard)
                onHeard();
        }
        // Handlers made by separate calls for the same listener count as equal, which is why
        // Unsubscribe finds the one that was subscribed earlier.
        GameEventHandler Handler() { return {this, &Listener::Hear}; }

        std::string name;
        std::string& heard;
        Action onHeard;
    };

    std::string Heard() { return std::exchange(heard, {}); }

    std::string heard;
    Listener a{"a", heard}, b{"b", heard}, c{"c", heard};
    EventPool events;
};

} // namespace

TEST_F(EventPoolTest, delivers_in_order_with_the_next_update)
{
    events.Subscribe(1, a.Handler());
    events.Subscribe(1, b.Handler());
    events.Subscribe(1, a.Handler());
    EXPECT_EQ(events.Count(1), 2);
    a.onHeard = [&] {
        a.onHeard = nullptr;
        events.Fire(nullptr, Rang::Create("3"));
        events.FireNow(nullptr, Rang::Create("0"));
    };
    events.Fire(nullptr, Rang::Create("1"));
    events.Fire(nullptr, Rang::Create("2"));
    events.Fire(nullptr, Rang::Create("nobody", 7));
    EXPECT_EQ(events.EventCount(), 3);
    EXPECT_EQ(Heard(), "");
    events.Update();
    // While a hears 1, the 0 goes to a and b at once, before b gets its 1. The 3 joins the end of
    // the queue and still goes out with the same Update.
    EXPECT_EQ(Heard(), "a1 a0 b0 b1 a2 b2 a3 b3 ");
    EXPECT_EQ(events.EventCount(), 0);
    // The event that nobody listened to has to be given back as well, or one would still be in
    // use.
    EXPECT_EQ(ReferencePool::GetAllReferencePoolInfos().front().UsingReferenceCount, 0);
}

TEST_F(EventPoolTest, who_leaves_during_a_delivery_is_not_called_any_more)
{
    for (Listener* listener : {&a, &b, &c})
        events.Subscribe(1, listener->Handler());
    events.Subscribe(2, b.Handler());
    a.onHeard = [&] { events.Unsubscribe(2, b.Handler()); }; // of another event: b still hears this one
    // b removes itself while it is being called, and c behind it must not be skipped.
    b.onHeard = [&] { events.Unsubscribe(1, b.Handler()); };
    events.FireNow(nullptr, Rang::Create("1"));
    a.onHeard = [&] { events.Unsubscribe(1, c.Handler()); };
    events.FireNow(nullptr, Rang::Create("2"));
    // In the second delivery b has left already and a removes c before its turn, so only a2 is
    // added.
    EXPECT_EQ(Heard(), "a1 b1 c1 a2 ");
    events.Unsubscribe(1, a.Handler());
    events.Unsubscribe(1, a.Handler());
    EXPECT_EQ(events.EventHandlerCount(), 0);
}

TEST_F(EventPoolTest, who_joins_hears_the_event_unless_the_last_one_is_listening)
{
    events.Subscribe(1, a.Handler());
    a.onHeard = [&] { events.Subscribe(1, b.Handler()); };
    b.onHeard = [&] { events.Subscribe(1, c.Handler()); };
    events.FireNow(nullptr, Rang::Create("1"));
    events.FireNow(nullptr, Rang::Create("2"));
    events.FireNow(nullptr, Rang::Create("3"));
    // A joiner misses the event during which the last listener let it in: b comes in during 1 and
    // c during 2, and they hear the next one.
    EXPECT_EQ(Heard(), "a1 a2 b2 a3 b3 c3 ");
}

TEST_F(EventPoolTest, one_that_throws_or_is_gone_does_not_silence_the_others)
{
    auto gone = std::make_unique<Listener>("gone", heard);
    a.onHeard = [] { throw std::runtime_error("meant to be thrown"); };
    for (Listener* listener : {&a, gone.get(), &b})
        events.Subscribe(1, listener->Handler());
    gone.reset();
    events.FireNow(nullptr, Rang::Create("1"));
    EXPECT_EQ(Heard(), "a1 b1 ");
    EXPECT_EQ(log.Said(), "event handler: meant to be thrown\n");
    // The destroyed listener is no longer counted, whereas the one that threw stays subscribed.
    EXPECT_EQ(events.Count(1), 2);
}

TEST_F(EventPoolTest, a_new_listener_is_not_taken_for_the_one_that_lay_there_before)
{
    auto listener = std::make_optional<Listener>("old", heard);
    events.Subscribe(1, listener->Handler());
    // The new listener is built in the same storage and has the address of the old one, so an
    // address alone could not tell the two apart.
    listener.emplace("new", heard);
    events.Subscribe(1, listener->Handler());
    events.FireNow(nullptr, Rang::Create("1"));
    EXPECT_EQ(Heard(), "new1 ");
}

TEST_F(EventPoolTest, takes_events_from_any_thread)
{
    int count = 0;
    events.Subscribe(1, [&](Object*, GameEventArgs&) { ++count; });
    std::vector<std::jthread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([this] {
            for (int n = 0; n < 500; ++n)
                events.Fire(nullptr, Rang::Create(""));
        });
    // Handlers run on this thread, inside Update, so count needs no lock. The loop ends after 4 *
    // 500 events, and a lost one would keep it running.
    while (count < 2000)
        events.Update();
    EXPECT_EQ(count, 2000);
}

TEST_F(EventPoolTest, refuses_nothing)
{
    EXPECT_THROW(events.Fire(nullptr, nullptr), std::invalid_argument);
    EXPECT_THROW(events.FireNow(nullptr, nullptr), std::invalid_argument);
    EXPECT_THROW(events.Subscribe(1, nullptr), std::invalid_argument);
    EXPECT_EQ(events.EventCount(), 0);
}
