#pragma once

#include "engine/motion/Puppet.h"
#include "game/level/boosters/Booster.h"
#include "game/level/screen/PlinketPanel.h"

// What a booster looks like at work: its figure comes to the middle of the screen, then something takes hold of the
// tiles, and off they go. By then it has all been decided; until the tiles are on their way, taps do nothing.
class BoosterShow : public LevelPart {
public:
    using LevelPart::LevelPart;

    void ShowPropAnim(const Booster& booster, LevelEvents found);
    void ShowGrapple(LevelEvents found, Action finishAction); // without a figure
    void OnUpdate(float seconds) override;

private:
    void Begin(TotalItemData item, LevelEvents found, Action then);
    void End();
    Routine Play(const Booster* booster);
    Routine Work(TotalItemData item);
    Routine PullWithoutFigure();
    Routine Absorb();
    Routine Grab();
    Routine Tell();
    bool TellUpToNextTile(); // answers whether there is one
    std::vector<TileItemView*> ViewsTaken() const;
    float ShowFigure(const char* clip); // answers how long it takes
    void HideFigure();

    TotalItemData source; // at work, or the last one
    LevelEvents events;   // what it does
    size_t told = 0;      // so many of them have been seen
    Action whenOver;      // set while it is at work
    RunningRoutine playing, working;

    Ref<SceneObject> skillAnim;
    Ref<Puppet> figure;
    Ref<Image> dusk;
};
