#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// A chest for good service: five things from the stalls of the day, one with each tap. It is worth nothing by itself.
class ProgressChestProp : public GeneratorProp {
public:
    void AddWorth(PropWorth&) const override {}

protected:
    PropBag InitializeCanGenerateProps() const override;
    bool NeedsRoom() const override { return true; }
    void OnCanGeneratePropsEmpty() override;
};
