#pragma once

#include "game/meta/decoration/area/things/NewDecorationObject.h"

// Things of a lean area that move together from a step of the restoration on.
class AnimSlot : public Component {
public:
    int Index() const { return index; }
    void Gather(const std::vector<Ref<NewDecorationObject>>& things); // those it names, out of all of the area
    void PlayAnim();                                                  // once, then the idle clip
    void PlayIdleAnim();

private:
    int index = 0;              // in the clips' names
    std::vector<int> positions; // of its things, from 1
    std::vector<Ref<NewDecorationObject>> animDecorationObjects;

    FIELDS(AnimSlot, Component, index, positions)
};
