/*
 * Queues events and hands them to the handlers of their id. Fire puts an event in waiting; Update
 * swaps that queue into delivering and passes each entry to FireNow, which calls the listeners and
 * gives the event back to the ReferencePool. The mutex guards the queue and not the table of
 * listeners, so subscribing and delivering belong on one thread. Handlers may subscribe, leave or
 * fire while a delivery runs.
 */
#include "game/framework/events/EventPool.h"

#include <algorithm>
#include <stdexcept>

namespace {

void RequireHandler(const GameEventHandler& handler)
{
    // An empty handler equals a gap in a list, so letting one in would confuse Check and
    // Unsubscribe.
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
    // Counts ids and not handlers. An id stays in the table after its last handler has left, hence
    // the look at Count.
    return static_cast<int>(std::count_if(listeners.begin(), listeners.end(),
                                          [this](const auto& entry) { return Count(entry.first) > 0; }));
}

int EventPool::EventCount() const
{
    std::lock_guard lock(mutex);
    // With 2 waiting and 3 of a batch of 5 handed out, this gives 2 + 5 - 3 = 4.
    return static_cast<int>(waiting.size() + delivering.size() - delivered);
}

int EventPool::Count(int id) const
{
    auto found = listeners.find(id);
    return found == listeners.end() ? 0 : static_cast<int>(found->second.list.size()) - found->second.gaps;
}

bool EventPool::Check(int id, const GameEventHandler& handler) const
{
    RequireHandler(handler);
    auto found = listeners.find(id);
    return found != listeners.end() && std::ranges::count(found->second.list, handler) > 0;
}

void EventPool::Subscribe(int id, GameEventHandler handler)
{
    // Subscribing twice changes nothing, so one Unsubscribe is enough. Check also rejects an empty
    // handler.
    if (!Check(id, handler))
        listeners[id].list.push_back(std::move(handler));
}

void EventPool::Unsubscribe(int id, const GameEventHandler& handler)
{
    RequireHandler(handler);
    auto found = listeners.find(id);
    if (found == listeners.end())
        return;
    auto leaving = std::ranges::find(found->second.list, handler);
    if (leaving != found->second.list.end())
        found->second.Remove(leaving);
}

void EventPool::Listeners::Remove(std::vector<GameEventHandler>::iterator handler)
{
    // Erasing during a delivery would shift the later handlers under the running index and skip
    // one. The slot is emptied instead and swept when the outermost delivery ends.
    if (!deliveries) {
        list.erase(handler);
        return;
    }
    *handler = nullptr;
    ++gaps;
}

void EventPool::Listeners::Deliver(Object* sender, GameEventArgs& e)
{
    // A count and not a flag, since a handler may call FireNow for the same id and so start a
    // delivery within this one.
    ++deliveries;
    for (size_t i = 0; i < list.size(); ++i) {
        // Taken before the call, because the handler may append to the list. Of two handlers, what
        // the second adds waits for the next event, while what the first adds is still reached.
        const bool isLast = i + 1 == list.size();
        GameEventHandler handler = list[i]; // the list may grow and move meanwhile
        if (handler)
            Guarded("event handler", [&] { handler(sender, e); });
        else if (!(handler == GameEventHandler()))
            Remove(list.begin() + static_cast<long>(i)); // its owner is gone
        if (isLast)
            break; // who joined just now is too late for this event
    }
    if (--deliveries == 0 && gaps > 0) {
        std::erase(list, GameEventHandler());
        gaps = 0;
    }
}

void EventPool::Fire(Object* sender, GameEventArgs* e)
{
    RequireEvent(e);
    std::lock_guard lock(mutex);
    // The sender is kept as a handle, because it may be gone by the time Update looks it up.
    waiting.push_back({sender ? sender->Handle() : ObjectHandle(), e});
}

void EventPool::FireNow(Object* sender, GameEventArgs* e)
{
    RequireEvent(e);
    // A handler may subscribe to a new id meanwhile: an unordered_map keeps its elements in place
    // when it grows.
    if (auto found = listeners.find(e->Id()); found != listeners.end())
        found->second.Deliver(sender, *e);
    // Done even when nobody listens. The caller must not touch the event after this.
    ReferencePool::Release(e);
}

void EventPool::Update()
{
    // Goes round until nothing waits, so what a handler fires is delivered in the same Update.
    while (true) {
        {
            // Held for the swap alone. A handler that calls Fire takes this mutex too and would
            // block for good if it were still held.
            std::lock_guard lock(mutex);
            delivering.clear();
            delivered = 0;
            std::swap(waiting, delivering);
        }
        if (delivering.empty())
            return;
        while (delivered < delivering.size()) {
            const Fired& next = delivering[delivered++];
            FireNow(Object::Living(next.sender), next.e);
        }
    }
}

void EventPool::Shutdown()
{
    std::lock_guard lock(mutex);
    for (const Fired& fired : waiting)
        ReferencePool::Release(fired.e);
    // The destructor calls Shutdown again; emptying the queue keeps an event from being released
    // twice.
    waiting.clear();
    listeners.clear();
}
