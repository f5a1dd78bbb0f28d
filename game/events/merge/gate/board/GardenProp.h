#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/kinds/GeneratorProp.h"

// What grows behind the hedge: a merge brings other things besides, and the last of a line is full of them.
class GardenProp : public GeneratorProp {
protected:
    void BringMore(bool isFirst)
    {
        BringBubble();
        BringExtras(PropId(), isFirst);
    }
    void OnCanGeneratePropsEmpty() override { Board().ReleaseProp(*this); }
};
