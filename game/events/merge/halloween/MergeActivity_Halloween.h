#pragma once

#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

// The event of the three guests: it is over as soon as all of them are dressed, boxes left or not.
class MergeActivity_Halloween : public MergeActivity_Scroll {
public:
    bool CheckActivityIsComplete() const override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;

private:
    bool IsAnythingLeft() const; // to be given when it is over
};
