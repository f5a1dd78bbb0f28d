#pragma once

#include "game/level/boosters/AddOneStepBadge.h"
#include "game/level/screen/PlinketPanel.h"

// The plus on the rack: once a level it becomes an eighth slot.
class ExtraSlot : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnTap(TileItem& tile) override { EndGuide(); } // who plays on has seen it
    void OnWin() override { EndGuide(); }
    void OnMoved(TotalItemData source) override { ShowAddOneStep(); }

    void ShowAddOneStep();      // what it costs now
    void ShowAddOneStepSkill(); // it works, whoever has paid
    void UseAddOneStepByAdReward();

private:
    void ShowAddOneStepGuide(Action end);
    void EndGuide() { AnviloUtility::InvokeSafely(std::exchange(endGuide, nullptr)); }
    void Press();
    void Use();
    AddOneStepBadge& Badge() const { return *panel.AddOneTile_Btn->Get<AddOneStepBadge>(); }

    PropAdState AddOneStepAdState = PropAdState::Hold;
    bool isFree = false;
    Action endGuide; // of the level in which it is introduced
};
