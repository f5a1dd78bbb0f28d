#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// Of the main line on a board that goes on for ever. It also comes out of boxes far along the line, and merges bring
// the first key for a cloud. The last one holds more.
class MakeupPropBase : public GeneratorProp {
public:
    void OnOutOfBox() override;
    void OnGeneratedByMerge() override;

protected:
    virtual bool BringsExtras() const { return true; } // with each merge that makes it

private:
    bool ReachStage(); // true: for the first time
    void BringKey();
};
