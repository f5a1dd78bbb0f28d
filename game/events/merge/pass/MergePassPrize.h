#pragma once

#include "game/events/merge/pass/MergePass.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/ItemSlot.h"

// One side of a row of the pass: its prize, and whether it waits for the find, can be taken, or has been.
class MergePassPrize : public ItemSlot {
public:
    void Show(const DRMergePassData& row);
    void OnTap(Action tap) { button->OnInit(std::move(tap)); }
    MergePassSide Side() const { return side; }

protected:
    void ShowAmount() override;

private:
    Ref<DelayButton> button;
    MergePassSide side = MergePassSide::Free;

    FIELDS(MergePassPrize, ItemSlot, button, side)
};
