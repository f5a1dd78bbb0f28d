#pragma once

#include "engine/core/DateTime.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

class CoinBarManager;
class NewObjectiveColumn;
struct ItemData;

// A goal of today was reached in the level just won: the day's goals come in and fill up, and the chests of those that
// are reached open. What they hold is the player's with the tap that opens them. The win goes on when this has gone.
class DailyTaskWinPanel : public PopupMenuForm {
public:
    static bool ShouldShow();

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override; // the back key takes the next step, and never leaves a chest behind
    void OnRelease() override;
    bool UseEntryAnim() const override { return false; }

private:
    Routine Play();
    Routine FillBars();
    Routine OpenChests();
    Routine ShowPrize(Ref<NewObjectiveColumn> row, Ref<SceneObject> prize);
    Routine FlyCoins(ItemData coins, Vec3 place);
    static Tween ThrowOut(SceneObject& prize);
    void TakePrizes();
    void ShowContinue();

    Ref<SceneObject> m_ColumnRoot;
    Ref<DelayButton> m_OpenChestButton;
    Ref<DelayButton> m_ContinueButton; // all over the screen
    Ref<SceneObject> m_ContinueTip;
    Ref<CoinBarManager> m_CoinBar;

    std::vector<Ref<NewObjectiveColumn>> rows;
    std::vector<Ref<NewObjectiveColumn>> reached; // and not collected yet
    bool hasFilled = false;
    bool hasTaken = false;
    DateTime today;
    RunningRoutine playing;

    FIELDS(DailyTaskWinPanel, PopupMenuForm, m_ColumnRoot, m_OpenChestButton, m_ContinueButton, m_ContinueTip,
           m_CoinBar)
};
