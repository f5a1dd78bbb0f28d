#pragma once

#include "game/meta/decoration/area/things/VariantObject.h"

// Things of an area whose figures move together from a step of the restoration on.
class AnimSlot : public Component {
public:
    int Index() const { return index; }
    void Gather(const std::vector<VariantObject*>& things); // those it names, out of all of the area
    void PlayAnim();                                        // once, then the idle clip
    void PlayIdleAnim();
    void Stop() { untilIdle.Kill(); } // another step has come

private:
    int index = 0;              // in the clips' names
    std::vector<int> positions; // of its things, from 1
    std::vector<Ref<VariantObject>> animDecorationObjects;
    Tween untilIdle;

    FIELDS(AnimSlot, Component, index, positions)
};
