/*
 * Shows how far the current stage has come and what waits at its end, an animal or the final
 * chest. Refresh draws the state that the task manager knows. After a win PlayAdvanceAfterClear
 * fills the bar by one board within the stage just played, and MorphPrize then changes to the
 * state that holds now. A tap on the prize shows its contents, one on the bar opens the list of
 * stages.
 */
#include "game/events/farm/FarmSudokuProgressBar.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/framework/Analytics.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(FarmSudokuProgressBar)

void FarmSudokuProgressBar::Init(ItemPromptBox& newPromptBox)
{
    itemPromptBox = newPromptBox;
    Prize->OnInit([this] { ShowCurrentStagePreview(); });
    progressRoot->OnInit([] { GameManager::UI().ShowUIForm("FarmSudokuStageRewardMenu"); });
    Refresh();
}

void FarmSudokuProgressBar::Refresh()
{
    const int level = FarmSudokuTaskManager::ActivityLevel();
    const FarmSudokuRewardRow& stage = FarmSudokuRewardCatalog::GetStageByActivityLevel(level);
    Show(stage, stage.Solved(level));
    ShowPrize(stage);
}

// For a stage of 10 boards, 3 solved give 240 and all of them 800. None solved would give 0, so
// the least width of 56 takes over.
float FarmSudokuProgressBar::WidthFor(int solved, int length)
{
    constexpr float MaxWidth = 800, Least = 56; // so that its ends stay round
    return std::max(Least, MaxWidth * static_cast<float>(solved) / static_cast<float>(length));
}

void FarmSudokuProgressBar::Show(const FarmSudokuRewardRow& stage, int solved)
{
    // Only the width tells the progress; the height is kept as it is.
    sliderFill->SetSize({WidthFor(solved, stage.Length()), sliderFill->Size().y});
    badgeLabel->SetFormat("{0} / {1}", solved, stage.Length());
    stageSliderText->ClearParameters();
    stageSliderText->SetParameterValue("{0}", std::to_string(stage.index), false);
    stageSliderText->SetParameterValue("{1}", std::to_string(FarmSudokuRewardCatalog::Stages().size()));
}

void FarmSudokuProgressBar::ShowPrize(const FarmSudokuRewardRow& stage)
{
    animalImage->SetActive(!stage.IsFinalChest());
    rewardBoxRoot->SetActive(stage.IsFinalChest());
    // The chest has its own picture in the layout; only an animal needs a sprite.
    if (!stage.IsFinalChest())
        animalImage->SetSprite(FarmSudokuAnimalCatalog::AnimalImageAddress(stage.AnimalId()));
}

// The bar fills, and all of it is glad.
Routine FarmSudokuProgressBar::PlayAdvanceAfterClear(int clearedLevel)
{
    constexpr float ProgressFillSeconds = 0.4f;
    // Goes by the level just cleared and not by the current one, which may already belong to the
    // next stage.
    const FarmSudokuRewardRow& stage = FarmSudokuRewardCatalog::GetStageByActivityLevel(clearedLevel);
    const int solved = stage.Solved(clearedLevel);
    Show(stage, solved);
    // The count starts without the cleared board: in a stage of 5 whose last board was won, the
    // bar grows from 640 to 800, and only then does the label go from 4 / 5 to 5 / 5.
    co_await sliderFill->SizeTo({WidthFor(solved + 1, stage.Length()), sliderFill->Size().y}, ProgressFillSeconds)
        .Ease(Ease::OutCubic);
    Show(stage, solved + 1);
    badgeLevelEffect->Play();
    badgeLabel->Pop(1.55f, 0.3f);
    // Not waited for: it runs along with the pop below, which the caller does wait for.
    Glow();
    co_await Pop(1.06f, 0.375f);
}

void FarmSudokuProgressBar::Glow()
{
    sliderFill->SetColor(Color(1, 0.96f, 0.55f));
    sliderFill->ColorTo(Color(), 0.4f);
    // Up in 0.22 and down in 0.18 seconds, together as long as the bar takes to get its colour
    // back.
    Sequence()
        .Append(ProgressGlowFlash->FadeTo(0.55f, 0.22f).Ease(Ease::OutQuad))
        .Append(ProgressGlowFlash->FadeTo(0, 0.18f).Ease(Ease::InQuad))
        .OwnedBy(&ProgressGlowFlash->ThisObject());
}

Routine FarmSudokuProgressBar::MorphPrize()
{
    co_await Prize->ScaleTo(0.12f, 0.16f).Ease(Ease::InBack);
    // The prize is swapped while it is almost too small to see; then it grows beyond its size and
    // settles.
    Refresh();
    co_await Prize->ScaleTo(1.2f, 0.22f).Ease(Ease::OutBack);
    co_await Prize->ScaleTo(1, 0.14f).Ease(Ease::OutSine);
}

void FarmSudokuProgressBar::ShowCurrentStagePreview()
{
    const int level = FarmSudokuTaskManager::ActivityLevel();
    const FarmSudokuRewardRow& stage = FarmSudokuRewardCatalog::GetStageByActivityLevel(level);
    FillPromptBox(*itemPromptBox, stage.Rewards());
    itemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, Prize->WorldPosition());
    // Only looks into the final chest are counted, not those at an animal's prizes.
    if (stage.IsFinalChest())
        Analytics::Record("Viravova_Chest_Preview_Click", {{"activity_level", level}});
}
