/*
 * Keeps trace events in a vector that works as a ring once it is full, with one mutex around each
 * change and each copy.
 */
#include "game/ads/chase/AdSimulationTraceBus.h"

void AdSimulationTraceBus::Publish(AdSimulationTraceEvent event)
{
    std::lock_guard lock(mutex);
    if (isDisposed)
        return;
    if (items.size() < FixedCapacity)
        return items.push_back(std::move(event));
    items[head] = std::move(event);
    head = (head + 1) % FixedCapacity;
    ++droppedEventCount;
}

AdSimulationTraceBus::Snapshot AdSimulationTraceBus::TakeSnapshot() const
{
    std::lock_guard lock(mutex);
    Snapshot snapshot{.DroppedEventCount = droppedEventCount, .IsDisposed = isDisposed};
    // Until the ring is full head is 0, which gives plain insertion order. An empty list never
    // reaches the modulo.
    for (size_t i = 0; i < items.size(); ++i)
        snapshot.Events.push_back(items[(head + i) % items.size()]);
    return snapshot;
}

void AdSimulationTraceBus::Clear()
{
    std::lock_guard lock(mutex);
    items.clear();
    head = 0;
    droppedEventCount = 0;
}
