/*
 * Delivers events to the handlers subscribed to their id, either at once through FireNow or later,
 * when Update empties the queue that Fire fills. The pool takes over each event it is given and
 * releases it after delivery. The mutex guards the queue but not the handlers, so Fire may come
 * from another thread while subscribing and delivering belong to one.
 */
#include "game/framework/EventPool.h"

#include <algorithm>
#include <stdexcept>

namespace {

// An empty handler marks a gap in a list, so it must not get in as a real one.
void RequireHandler(const GameEventHandler& handler)
{
    if (handler == GameEventHandler())
        throw std::invalid_argument("Event handler is invalid.");
}

void RequireEvent(const GameEventArgs* e)
{
    if (!e)
        throw std::invalid_argument("Event is invalid.");
}

} // namespace

int EventPool::EventHandlerCount() const
{
    // Counts the ids that somebody listens to, not the handlers. An id whose handlers have all
    // left keeps its entry with a count of 0 and is passed over.
    return static_cast<int>(
        std::count_if(handlers.begin(), handlers.end(), [](const auto& entry) { return entry.second.count > 0; }));
}

int EventPool::EventCount() const
{
    std::lock_guard lock(mutex);
    // With 2 events waiting and 3 of a batch of 5 delivered, the result is 4.
    return static_cast<int>(waiting.size() + delivering.size() - delivered);
}

int EventPool::Count(int id) const
{
    auto found = handlers.find(id);
    return found == handlers.end() ? 0 : found->second.count;
}

bool EventPool::Check(int id, const GameEventHandler& handler) const
{
    RequireHandler(handler);
    auto found = handlers.find(id);
    return found != handlers.end() &&
           std::find(found->second.list.begin(), found->second.list.end(), handler) != found->second.list.end();
}

void EventPool::Subscribe(int id, GameEventHandler handler)
{
    // Subscribing the same handler twice for an id has no further effect, so a single Unsubscribe
    // is enough.
    if (Check(id, handler))
        return;
    Handlers& listening = handlers[id];
    listening.list.push_back(std::move(handler));
    ++listening.count;
}

void EventPool::Unsubscribe(int id, const GameEventHandler& handler)
{
    RequireHandler(handler);
    auto found = handlers.find(id);
    if (found == handlers.end())
        return;
    Handlers& listening = found->second;
    auto leaving = std::find(listening.list.begin(), listening.list.end(), handler);
    if (leaving == listening.list.end())
        return;
    --listening.count;
    // While the list is being delivered to, erasing would shift the later handlers and one would
    // be missed. The gap is swept by FireNow.
    if (listening.deliveries)
        *leaving = nullptr;
    else
        listening.list.erase(leaving);
}

void EventPool::Fire(Object* sender, GameEventArgs* e)
{
    RequireEvent(e);
    std::lock_guard lock(mutex);
    // The sender is kept as a handle, as it may be destroyed before Update gets to the event.
    waiting.push_back({sender ? sender->Handle() : ObjectHandle(), e});
}

// The event is released at the end even if nobody listens, so the caller must not use it
// afterwards.
void EventPool::FireNow(Object* sender, GameEventArgs* e)
{
    RequireEvent(e);
    auto found = handlers.find(e->Id());
    if (found != handlers.end()) {
        Handlers& listening = found->second; // stays where it is while others are added
        // A count and not a flag, because a handler may fire the same id again. Only the outermost
        // delivery may sweep the gaps.
        ++listening.deliveries;
        for (size_t i = 0; i < listening.list.size(); ++i) {
            // Worked out before the call. With three handlers, one added by the second is still
            // reached, as the list has four by then, while one added by the third is not.
            bool isLast = i + 1 == listening.list.size(); // who joins now is too late for this event
            // A copy, because the handler may unsubscribe itself or make the list move while it
            // runs.
            GameEventHandler handler = listening.list[i];
            Guarded("event handler", [&] { handler(sender, *e); });
            if (isLast)
                break;
        }
        if (--listening.deliveries == 0)
            std::erase_if(listening.list, [](const GameEventHandler& gone) { return gone == GameEventHandler(); });
    }
    ReferencePool::Release(e);
}

void EventPool::Update()
{
    while (true) {
        {
            // Held only for the swap, so that handlers can call Fire during delivery. What they
            // fire is delivered in the next round of this same Update, which returns once a round
            // finds nothing.
            std::lock_guard lock(mutex);
            delivering.clear();
            delivered = 0;
            std::swap(waiting, delivering);
        }
        if (delivering.empty())
            return;
        for (size_t i = 0; i < delivering.size(); ++i) {
            // Counted before delivery, so EventCount no longer includes the event that a handler
            // is just being given.
            ++delivered;
            FireNow(Object::Living(delivering[i].sender), delivering[i].e);
        }
    }
}

void EventPool::Shutdown()
{
    std::lock_guard lock(mutex);
    // Events still waiting are released without being delivered.
    for (const Fired& fired : waiting)
        ReferencePool::Release(fired.e);
    waiting.clear();
    handlers.clear();
}
