#pragma once

#include "game/events/merge/popups/MergeStageRewardColumn.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ScrollArea.h"

// All prizes above the hole, opened where the player is. The last one stands on top, and stays there when the others
// are scrolled away below it.
class MergeStageRewardMenu_BeachAdventure : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<ScrollArea> m_ScrollArea;
    Ref<MergeStageRewardColumn> m_MaxStageColumn;
    OptionalRef<ClockBar> m_ClockBar;

    FIELDS(MergeStageRewardMenu_BeachAdventure, PopupMenuForm, m_ScrollArea, m_MaxStageColumn, m_ClockBar)
};
