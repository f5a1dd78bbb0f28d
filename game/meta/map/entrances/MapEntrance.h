#pragma once

#include "engine/core/Registry.h"
#include "engine/motion/Particles.h"
#include "game/ui/UIForm.h"

#include <functional>
#include <string>

// The way from the map into an event or an offer: a button in one of the two columns at its sides. It is a form that
// belongs to the map and lives with it. Features bring theirs, each in its own .cpp and layout:
//
//     FORM(PiggyBankEntrance)
//     MAP_ENTRANCE(PiggyBankEntrance, 20, .side = MapEntrance::Left, .isOpen = IsThereABank)
class MapEntrance : public UIForm {
public:
    enum Side { Left, Right };
    struct Place {
        Side side = Left;
        std::function<bool()> isOpen = nullptr; // whether it is there, asked whenever the map comes; none: always
    };
    static inline Registry<Place> All; // by layout; the lower order stands higher

    // Null: it is not there now.
    template <class Entrance> static Entrance* Find()
    {
        return dynamic_cast<Entrance*>(Find(ClassOf<Entrance>().name));
    }
    static MapEntrance* Find(const std::string& name);
    static void BringAll(); // an event has begun or ended while the player is on the map: its button comes, goes or
                            // shows it

    virtual void FlyReward() {}          // tells EntranceFlyObjectManager what the last level has earned for it
    virtual void SnapAfterInterrupt() {} // the player skips what flies: shows how all of it ends
    virtual void SetInteractable(bool interactable) {} // rests while the map's own buttons do

protected:
    // Something has flown into its picture, which gives way and springs back; in between it shows the news.
    void Receive(Placed& picture, const Ref<Particles>& reachEffect, Action showNews);

    FIELDS(MapEntrance, UIForm)
};

#define MAP_ENTRANCE(Layout, order, ...)                                                                               \
    [[maybe_unused]] static const ::Registration is##Layout##OnMap =                                                   \
        MapEntrance::All.Add(order, #Layout, MapEntrance::Place{__VA_ARGS__});
