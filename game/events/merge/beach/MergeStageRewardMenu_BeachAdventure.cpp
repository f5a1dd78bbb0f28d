#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/popups/MergeStageRewardColumn.h"
#include "game/ui/FillList.h"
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
FORM(MergeStageRewardMenu_BeachAdventure)

void MergeStageRewardMenu_BeachAdventure::OnInit(const Value&)
{
    const MergeTables& tables = MergeManager::CurActivity()->Tables();
    const BeachPrizes prizes(tables);
    std::vector<DRMergeStageReward> rows = tables.Get<DRMergeStageReward>().Rows;
    const auto show = [stage = prizes.Stage(), progress = prizes.Progress()](MergeStageRewardColumn& column,
                                                                             const DRMergeStageReward& row) {
        column.Initialize(row, stage, progress);
    };
    show(*m_MaxStageColumn, rows.back());
    std::ranges::reverse(rows);
    FillList(*m_ScrollArea, rows, show);
    m_ScrollArea->CenterTheTargetColumn(static_cast<float>(prizes.Count() - prizes.Stage()), 0);
    OnUpdate(0, 0);
    if (m_ClockBar)
        m_ClockBar->ShowTimeUntil(MergeManager::EndTime());
}

// It lies where the last prize stands in a list that has not been scrolled.
void MergeStageRewardMenu_BeachAdventure::OnUpdate(float, float)
{
    constexpr float Hair = 1;
    m_MaxStageColumn->SetActive(m_ScrollArea->Content().Position().y > Hair);
}
