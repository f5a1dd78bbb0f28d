#pragma once

#include "game/events/merge/pass/MergePassEntry.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ScrollArea.h"

// The pass of a merge event, at the first prize that waits, and the way to the golden one.
class MergePassMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    int NextRow() const; // with a prize that waits, else the next to be found
    bool IsPrizeInSight() const;
    void GoToNextRow();
    void ShowTaken(const MergePassPrize& prize, const std::vector<ItemData>& items);
    void Buy();
    void ShowGolden();

    Ref<ScrollArea> scrollArea;
    Ref<DelayButton> buyVIPBtn;
    Ref<LocalizedText> buyVIPPriceText;
    Ref<ClockBar> clockBar;

    FIELDS(MergePassMenu, PopupMenuForm, scrollArea, buyVIPBtn, buyVIPPriceText, clockBar)
};
