/*
 * Shows the list of stages with the great chest, and explains prizes in a prompt beside whatever
 * was tapped. OnInit pairs the columns with the catalog's rows and hands each a callback that
 * leads to ShowItemPrompt. OnShow then either plays the intro, which travels from the bottom to
 * the top and ends with the chest's prompt, or jumps to the current stage. Both prompts share one
 * life: a new press or the closing of the menu hides them.
 */
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuStageColumn.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

// All stages of the farm, from the lowest to the great chest above them. On the first visit of a weekend the player is
// shown the whole way.
class FarmSudokuStageRewardMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void ShowTextPrompt(const Placed& anchor, PromptBoxShowDirection direction); // why a stage is closed

private:
    void HidePrompts();
    void ScrollToCurrent();
    void ShowItemPrompt(const FarmSudokuRewardRow& stage, const Placed& anchor);
    Routine CoFirstOpenScrollThenFinalPrompt();

    Ref<DelayButton> finalChestButton;
    Ref<SceneObject> finalTick;
    Ref<ClockBar> clockBar;
    Ref<ScrollView> scrollRect;
    std::vector<Ref<FarmSudokuStageColumn>> columns; // of all stages but the last
    Ref<ItemPromptBox> itemPromptBox;
    Ref<TextPromptBox> textPromptBox;

    FIELDS(FarmSudokuStageRewardMenu, PopupMenuForm, finalChestButton, finalTick, clockBar, scrollRect, columns,
           itemPromptBox, textPromptBox)
};
FORM(FarmSudokuStageRewardMenu)

namespace {

using Farm = FarmSudokuTaskManager;
using Catalog = FarmSudokuRewardCatalog;

// The great chest counts as the one after all animals.
int CurrentStage()
{
    // ActivityLevel stops at the last board, so after it this still answers 8, and HasClearedAll
    // lifts the result to 9.
    const int stage = Catalog::GetStageByActivityLevel(Farm::ActivityLevel()).index;
    return Farm::HasClearedAll() ? stage + 1 : stage;
}

} // namespace

void FarmSudokuStageRewardMenu::OnInit(const Value& userData)
{
    finalChestButton->OnInit([this] { ShowItemPrompt(Catalog::FinalStage(), *finalChestButton); });
    finalTick->SetActive(Farm::HasClearedAll());
    clockBar->ShowTimeUntil(Farm::EndTime());
    for (size_t i = 0; i < columns.size(); ++i) {
        // The callback below keeps a reference to this row. That holds because Stages() hands out
        // a static vector that lives as long as the program.
        const FarmSudokuRewardRow& stage = Catalog::Stages()[i];
        columns[i]->Init(stage, CurrentStage(), [this, &stage](Placed& column) { ShowItemPrompt(stage, column); });
    }
}

void FarmSudokuStageRewardMenu::OnShow()
{
    if (!FarmSudokuModel::Instance().Data.showedStageRewardMenuIntro)
        Start(CoFirstOpenScrollThenFinalPrompt());
    else
        ScrollToCurrent();
}

// Into the middle, as far as there are stages on both sides.
void FarmSudokuStageRewardMenu::ScrollToCurrent()
{
    // The last stages have no column of their own, so the minimum leads them to the topmost one.
    // Stage 3 takes columns[2].
    const Placed& column = *columns[std::min(static_cast<size_t>(CurrentStage()), columns.size()) - 1];
    const float beyond = scrollRect->GetContent().Size().y - scrollRect->Size().y;
    // 0 is the bottom of the list and 1 its top. If 1000 units are out of sight, a column at y =
    // 200 gives 0.5 + 0.2 = 0.7, and from 500 on the clamp stays at 1.
    scrollRect->SetNormalizedPosition({0, std::clamp(0.5f + column.Position().y / beyond, 0.0f, 1.0f)});
}

Routine FarmSudokuStageRewardMenu::CoFirstOpenScrollThenFinalPrompt()
{
    constexpr float StageRewardMenuIntroScrollSeconds = 2;
    // The player can't drag the list while it travels by itself.
    scrollRect->SetEnabledAxes(false, false);
    scrollRect->SetNormalizedPosition({0, 0});
    co_await NextFrame();
    co_await scrollRect->ScrollTo({0, 1}, StageRewardMenuIntroScrollSeconds).Ease(Ease::InOutSine);
    scrollRect->SetEnabledAxes(false, true);
    co_await RealSeconds(0.15f);
    ShowItemPrompt(Catalog::FinalStage(), *finalChestButton);
    FarmSudokuModel& model = FarmSudokuModel::Instance();
    // Noted only at the very end, so an intro that was cut short by closing the menu plays again
    // next time.
    model.Set(model.Data.showedStageRewardMenuIntro, true);
}

void FarmSudokuStageRewardMenu::OnHide()
{
    StopRoutines();
    // The intro may have been stopped midway with both axes locked, and the list would then stay
    // locked.
    scrollRect->SetEnabledAxes(false, true);
    HidePrompts();
}

void FarmSudokuStageRewardMenu::OnUpdate(float, float)
{
    if (Pointer::Get().WentDown())
        HidePrompts();
}

void FarmSudokuStageRewardMenu::HidePrompts()
{
    itemPromptBox->HidePromptBox();
    textPromptBox->HidePromptBox();
}

void FarmSudokuStageRewardMenu::ShowTextPrompt(const Placed& anchor, PromptBoxShowDirection direction)
{
    textPromptBox->ShowPromptBox(direction, anchor.WorldPosition());
}

void FarmSudokuStageRewardMenu::ShowItemPrompt(const FarmSudokuRewardRow& stage, const Placed& anchor)
{
    FillPromptBox(*itemPromptBox, stage.Rewards());
    // Anchors below the list's own position open their prompt upwards, the others downwards, so it
    // points towards the middle.
    const bool isLow = anchor.WorldPosition().y < scrollRect->WorldPosition().y;
    itemPromptBox->ShowPromptBox(isLow ? PromptBoxShowDirection::Up : PromptBoxShowDirection::Down,
                                 anchor.WorldPosition());
}
