#pragma once

#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/events/EventPool.h"

// The module behind the event bus: delivers what was fired since its last turn.
class EventManager : public GameFrameworkModule {
public:
    void Update(float, float) override { pool.Update(); }
    void Shutdown() override { pool.Shutdown(); }
    EventPool pool;
};

// GameManager::Event(): how features that must not know each other speak. Fire queues an event for the next update and
// may be called from any thread; FireNow delivers it before it returns.
class EventComponent : public GameFrameworkComponent {
public:
    int EventHandlerCount() const { return manager->pool.EventHandlerCount(); }
    int EventCount() const { return manager->pool.EventCount(); }
    int Count(int id) const { return manager->pool.Count(id); }
    bool Check(int id, const GameEventHandler& handler) const { return manager->pool.Check(id, handler); }
    void Subscribe(int id, GameEventHandler handler) { manager->pool.Subscribe(id, std::move(handler)); }
    void Unsubscribe(int id, const GameEventHandler& handler) { manager->pool.Unsubscribe(id, handler); }
    void Fire(Object* sender, GameEventArgs* e) { manager->pool.Fire(sender, e); }
    void FireNow(Object* sender, GameEventArgs* e) { manager->pool.FireNow(sender, e); }

protected:
    void WhenCreated() override;

private:
    EventManager* manager = nullptr;
    FIELDS(EventComponent, GameFrameworkComponent)
};
