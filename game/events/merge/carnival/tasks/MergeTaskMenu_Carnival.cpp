/*
 * Lists the days of the fair as rows in a scroll view and explains their rewards in prompt boxes.
 * Opening fills the rows from the tables and compares them with the current stage; showing then
 * either scrolls all the way up once or goes straight to today. Taps on a row come back through a
 * callback that picks the box, and the next press hides it.
 */
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/carnival/tasks/CarnivalTaskColumn.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/NewItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

// The ten days of the fair, from the grass up to the great chest. Who opens it for the first time is led all the way.
class MergeTaskMenu_Carnival : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void HidePrompts();
    void ShowFinalChest();
    void Explain(const DRMergeStageReward& day, const Placed& reward);
    Routine LeadUp();

    Ref<ScrollView> scrollRect;
    // Index 0 is day 1, so the rows must stand in the order of the days.
    std::vector<Ref<CarnivalTaskColumn>> columns;
    Ref<DelayButton> finalChestButton;
    Ref<SceneObject> finalTick;
    Ref<NewItemPromptBox> finalChestPromptBox;
    Ref<NewItemPromptBox> itemPromptBox; // what a chest holds
    Ref<TextPromptBox> textPromptBox;    // how to get what can be seen

    FIELDS(MergeTaskMenu_Carnival, PopupMenuForm, scrollRect, columns, finalChestButton, finalTick, finalChestPromptBox,
           itemPromptBox, textPromptBox)
};
FORM(MergeTaskMenu_Carnival)

namespace {

CarnivalStage Day(int number)
{
    return {MergeTables::Of(MergeTheme::Carnival), number};
}

} // namespace

void MergeTaskMenu_Carnival::OnInit(const Value&)
{
    const int today = CarnivalBoardStage.Get();
    for (size_t i = 0; i < columns.size(); ++i)
        columns[i]->Init(Day(static_cast<int>(i) + 1).Task(), today,
                         [this](const DRMergeStageReward& day, const Placed& reward) { Explain(day, reward); });
    finalChestButton->OnInit([this] { ShowFinalChest(); });
    // The stage runs past Last once the ten days are done, and only then is the chest ticked.
    finalTick->SetActive(today > CarnivalStage::Last);
    HidePrompts();
}

void MergeTaskMenu_Carnival::OnShow()
{
    constexpr PeriodMarks Shown{"CarnivalDaysShown_"};
    if (Shown.Note(1))
        return (void)Start(LeadUp());
    // Day 5 brings days 7 and 3 into view. Near the ends the clamp holds: day 1 asks for 3 and 1,
    // and stages after Last still end at the last row. The final - 1 turns the day into an index.
    for (int away : {2, -2}) // so that today is in the middle
        scrollRect->ShowChild(
            *columns[static_cast<size_t>(std::clamp(CarnivalBoardStage.Get() + away, 1, CarnivalStage::Last) - 1)]);
}

void MergeTaskMenu_Carnival::OnUpdate(float, float)
{
    if (Pointer::Get().WentDown())
        HidePrompts();
}

void MergeTaskMenu_Carnival::HidePrompts()
{
    finalChestPromptBox->HidePromptBox();
    itemPromptBox->HidePromptBox();
    textPromptBox->HidePromptBox();
}

Routine MergeTaskMenu_Carnival::LeadUp()
{
    constexpr float Rest = 0.5f, Time = 1.5f;
    // Starts at the bottom, where the first days are, and rests there before the way up to the
    // chest.
    scrollRect->SetNormalizedPosition({0, 0});
    co_await Seconds(Rest);
    co_await scrollRect->ScrollTo({0, 1}, Time).Ease(Ease::InOutQuad);
    ShowFinalChest();
}

void MergeTaskMenu_Carnival::ShowFinalChest()
{
    FillPromptBox(*finalChestPromptBox, Day(CarnivalStage::Last).Task().Rewards());
    finalChestPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, finalChestButton->WorldPosition());
}

void MergeTaskMenu_Carnival::Explain(const DRMergeStageReward& day, const Placed& reward)
{
    // A reward in the upper half opens its box downwards and one in the lower half upwards, which
    // leaves the box room within the list.
    const bool isHigh = reward.WorldPosition().y > scrollRect->WorldBounds().Center().y;
    const PromptBoxShowDirection side = isHigh ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up;
    // Fewer than two props make no chest, so there are no contents to list and the text box is
    // enough.
    if (day.RewardPropIds.size() < 2)
        return textPromptBox->ShowPromptBox(side, reward.WorldPosition());
    FillPromptBox(*itemPromptBox, day.Rewards());
    itemPromptBox->ShowPromptBox(side, reward.WorldPosition());
}
