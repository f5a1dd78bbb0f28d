#pragma once

#include "engine/core/Object.h"
#include "engine/core/Registry.h"
#include "engine/tween/Tween.h"
#include "game/framework/TotalItemData.h"
#include "game/level/model/PlinketPanelData.h"

#include <array>
#include <functional>
#include <memory>

class PlinketPanel;

// Three of a kind have come together in the rack and are about to go.
struct Clearing {
    int TileID = 0;
    std::array<TileItem*, 3> Tiles{};
    Vec3 Place;          // in the world, where the last of them landed
    bool IsLast = false; // nothing is left after them
};

// One concern of the level's screen, such as the boosters or the praise. The panel makes them when a level begins,
// tells them what happens, in their order, and lets them go with the level. The rules have decided by then: a part only
// shows. What it does later ends with it, as long as it names itself: WhileAlive(this, …), LinkTo(this).
//
//     class Praise : public LevelPart {
//         void OnCleared(const Clearing& clearing) override;
//     };
//     LEVEL_PART(60, Praise)     // in the .cpp
class LevelPart : public Object {
public:
    explicit LevelPart(PlinketPanel& panel) : panel(panel) {}

    virtual void OnInit() {}              // the level is dealt, the board is about to be built
    virtual void OnStart() {}             // taps count from now on
    virtual void OnTap(TileItem& tile) {} // accepted; nothing has moved yet
    virtual void OnEvent(const LevelEvent& event, TotalItemData source) {} // None: the player's tap
    virtual void OnMoved(TotalItemData source) {}                          // after the last event of a command
    virtual void OnBooster() {}              // one begins its show: for a while nobody can clear anything
    virtual void OnLanded(TileItem& tile) {} // in its slot of the rack
    virtual void OnCleared(const Clearing& clearing) {}
    virtual void OnWin() {} // each once; steps that follow are registered here
    virtual void OnLose() {}
    virtual void OnContinue() {}            // a lost level goes on
    virtual void OnUpdate(float seconds) {} // while it is played
    virtual void OnFrame() {}               // also before it and after
    virtual void OnRelease() {}             // the level ends; what belongs to the panel ends by itself

protected:
    PlinketPanelData& Data() const;
    LevelRun& Run() const;
    template <class Part> Part& Get() const; // another part; its header includes PlinketPanel.h
    Tween After(float seconds, std::function<void()> action) { return DelayedCall(this, seconds, std::move(action)); }

    PlinketPanel& panel;
};

using MakeLevelPart = std::function<std::unique_ptr<LevelPart>(PlinketPanel&)>;

#define LEVEL_PART(order, Class)                                                                                       \
    REGISTER(PlinketPanel::Parts, order, Class, [](PlinketPanel& panel) { return std::make_unique<Class>(panel); })
