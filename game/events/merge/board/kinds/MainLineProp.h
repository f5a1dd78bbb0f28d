#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// Of the main line, in themes whose great prize is paid as soon as it is made. It stays on the board, and gives more
// with each tap.
class MainLineProp : public GeneratorProp {
public:
    void OnGeneratedByMerge() override;
    void AddWorth(PropWorth& worth) const override;

protected:
    virtual bool IsPaidAgain() const { return true; } // the great prize, when another one is made
    bool NeedsRoom() const override { return true; }
    void OnCanGeneratePropsEmpty() override;
};
