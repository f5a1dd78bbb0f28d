#pragma once

#include "game/framework/events/GameEventArgs.h"

#include <mutex>
#include <unordered_map>
#include <vector>

// Keeps who listens to which event, and the events not yet delivered. Handlers of one id are called in the order in
// which they subscribed; one that leaves during a delivery is not called any more; one that throws is logged.
class EventPool {
public:
    ~EventPool() { Shutdown(); }

    int EventHandlerCount() const; // ids that somebody listens to
    int EventCount() const;        // fired and not yet delivered
    int Count(int id) const;
    bool Check(int id, const GameEventHandler& handler) const;
    void Subscribe(int id, GameEventHandler handler);
    void Unsubscribe(int id, const GameEventHandler& handler);
    void Fire(Object* sender, GameEventArgs* e); // from any thread; delivered with the next Update
    void FireNow(Object* sender, GameEventArgs* e);
    void Update();
    void Shutdown();

private:
    struct Fired {
        ObjectHandle sender;
        GameEventArgs* e;
    };
    struct Listeners {
        std::vector<GameEventHandler> list;
        int gaps = 0; // where somebody left while a delivery was under way
        int deliveries = 0;

        void Remove(std::vector<GameEventHandler>::iterator handler);
        void Deliver(Object* sender, GameEventArgs& e);
    };

    std::unordered_map<int, Listeners> listeners;
    mutable std::mutex mutex; // of what is waiting
    std::vector<Fired> waiting;
    std::vector<Fired> delivering;
    size_t delivered = 0;
};
