/*
 * Turns a ladder into rows and answers taps on them. Show() hands each row its stage and a
 * callback; a tap on a finished stage goes to Say(), and one on another stage to Explain(), which
 * picks between Tell() and Say(). EachFrame() closes the bubbles again at the next press.
 */
#include "game/events/common/LadderPage.h"

#include "engine/ui/Pointer.h"
#include "game/events/common/TellPrizes.h"
#include "game/ui/FillList.h"

COMPONENT(LadderPage)

void LadderPage::Show(const Ladder& ladder, int current, int total)
{
    if (bar)
        bar->Show(ladder, current, total);
    if (rewardButton)
        rewardButton->OnInit([this] { Tell(bar->Reward().Rewards(), *rewardButton); });
    // Rows count from the top, stages from 1 at the bottom: of 10 stages with the 4th current, row
    // 6 is the one. Past the last stage the result would be -1, hence the limit.
    scrollArea->currentIndex = std::max(0, ladder.Count() - current);
    scrollArea->Fill(ladder.Count(), [this, ladder, current](SceneObject& made, int fromTop) {
        auto& row = *made.Get<LadderRow>();
        const int index = ladder.Count() - fromTop;
        const RewardTask& stage = *ladder.Stage(index);
        using enum LadderRow::Place;
        // A ladder of one stage is First, as that is asked before Last.
        row.Show(stage, index, current, index == 1 ? First : fromTop == 0 ? Last : Middle);
        row.Button().OnInit([this, &row, rewards = stage.Reward, isDone = index < current] {
            if (isDone)
                Say(takenPromptBox, row.Button());
            else
                Explain(row, rewards);
        });
    });
}

void LadderPage::Say(const OptionalRef<TextPromptBox>& box, const Placed& where)
{
    if (box)
        box->ShowPromptBox(SideWithRoom(where.WorldPosition()), where.WorldPosition());
}

void LadderPage::Explain(LadderRow& row, const std::vector<ItemData>& rewards)
{
    // A locked chest both rattles and shows its content; the words come only for what fits the
    // row.
    row.Refuse();
    if (rewards.size() > row.Room())
        Tell(rewards, row.Button());
    else if (row.HoldsBack())
        Say(textPromptBox, row.Button());
}

void LadderPage::Tell(const std::vector<ItemData>& rewards, const Placed& where)
{
    if (rewards.size() > 1) // a single one is seen
        TellPrizes(*itemPromptBox, rewards, where.WorldPosition());
}

void LadderPage::EachFrame()
{
    if (!Pointer::Get().WentDown())
        return;
    itemPromptBox->HidePromptBox();
    for (const OptionalRef<TextPromptBox>& box : {textPromptBox, takenPromptBox})
        if (box)
            box->HidePromptBox();
}
