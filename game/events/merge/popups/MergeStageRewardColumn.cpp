/*
 * Draws one step of the prize row as passed, next or still to come, by comparing its Id with the
 * step that fills.
 */
#include "game/events/merge/popups/MergeStageRewardColumn.h"

#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

COMPONENT(MergeStageRewardColumn)

void MergeStageRewardColumn::Initialize(const DRMergeStageReward& data, int stage, int progress)
{
    constexpr size_t Roomy = 4;
    constexpr float Usual = 0.76f, Crowded = 0.52f;
    const bool isPassed = data.Id < stage, isNext = data.Id == stage;
    m_IndexText->SetNumber(data.Id);
    // With stage 3 and progress 5 of 20, steps 1 and 2 are full, step 3 stands at 0.25 and step 4
    // at 0.
    m_Slider->SetValue(isPassed ? 1 : isNext ? static_cast<float>(progress) / static_cast<float>(data.TargetNum) : 0);
    m_ShineBg->SetActive(isNext);
    m_Tick->SetActive(isPassed && !keepsPrizes);
    m_RewardSlotList->SetActive(!isPassed || keepsPrizes);
    const std::vector<ItemData> prizes = data.Rewards();
    // Four prizes still get the usual size; the fifth shrinks them all.
    m_RewardSlotList->SetScale(prizes.size() > Roomy ? Crowded : Usual);
    FillList(*m_RewardSlotList, prizes,
             [](ItemSlot& slot, const ItemData& prize) { slot.OnInit(prize.type, prize.num); });
}
