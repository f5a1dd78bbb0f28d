/*
 * Keeps actions under a mutex and runs at most one per call, outside the lock, so that an action
 * may itself add to the queue or clear it.
 */
#include "game/ads/AdsEventQueue.h"

#include "game/framework/AnviloUtility.h"

void AdsEventQueue::Add(Action action, float delayTime)
{
    AdsEvent* event = AdsEvent::Create(std::move(action), delayTime);
    std::lock_guard lock(mutex);
    events.push_back(event);
}

void AdsEventQueue::Clear()
{
    // The events are released after the lock is gone, since what their actions hold may reach this
    // queue again as it is destroyed.
    std::list<AdsEvent*> dropped;
    {
        std::lock_guard lock(mutex);
        dropped.swap(events);
    }
    for (AdsEvent* event : dropped)
        ReferencePool::Release(event);
}

void AdsEventQueue::LookAtNext()
{
    constexpr float Look = 0.02f;
    AdsEvent* event = nullptr;
    {
        std::lock_guard lock(mutex);
        if (events.empty())
            return;
        event = events.front();
        // A delay of 0.05 goes to 0.03, 0.01 and -0.01, and the fourth look runs it.
        if (event->delayTime > 0) {
            event->delayTime -= Look;
            return events.splice(events.end(), events, events.begin());
        }
        events.pop_front();
    }
    AnviloUtility::InvokeSafely(event->action);
    ReferencePool::Release(event);
}

void AdsEventQueue::CountDownFirst(float seconds)
{
    AdsEvent* event = nullptr;
    {
        std::lock_guard lock(mutex);
        if (events.empty() || (events.front()->delayTime -= seconds) > 0)
            return;
        event = events.front();
        events.pop_front();
    }
    // The event goes back before the call, so an action that throws leaves nothing unreleased.
    const Action action = std::move(event->action);
    ReferencePool::Release(event);
    action();
}
