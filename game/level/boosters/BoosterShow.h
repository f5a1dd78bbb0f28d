#pragma once

#include "engine/motion/Puppet.h"
#include "game/level/boosters/Booster.h"
#include "game/level/screen/PlinketPanel.h"

// What a booster looks like at work: its figure comes to the middle of the screen, then something takes hold of the
// tiles, and off they go. By then it has all been decided; until the tiles are on their way, taps do nothing.
class BoosterShow : public LevelPart {
public:
    using LevelPart::LevelPart;

    void ShowPropAnim(const Booster& booster, LevelEvents events);
    void ShowGrapple(LevelEvents events, Action finishAction); // without a figure

private:
    Routine Play(const Booster* booster, LevelEvents events);
    Routine Work(const Booster* booster, LevelEvents events);
    Routine PullWithoutFigure(LevelEvents events, Action finishAction);
    Routine Absorb(LevelEvents events);
    Routine Grab(LevelEvents events);
    Routine Tell(LevelEvents events, TotalItemData source);
    float ShowFigure(const char* clip); // answers how long it takes
    void HideFigure();

    Ref<SceneObject> skillAnim;
    Ref<Puppet> figure;
    Ref<Image> dusk;
};
