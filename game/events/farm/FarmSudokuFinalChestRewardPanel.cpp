/*
 * Puts the chest at its former place and size, then lets it jump, open and show what it holds.
 * TakeChestFrom is meant to come before OnShow.
 */
#include "game/events/farm/FarmSudokuFinalChestRewardPanel.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(FarmSudokuFinalChestRewardPanel)

void FarmSudokuFinalChestRewardPanel::TakeChestFrom(Vec3 place)
{
    constexpr float SizeThere = 0.46f;
    PutChest("active", place, SizeThere);
}

Routine FarmSudokuFinalChestRewardPanel::OnShow()
{
    constexpr float Jump = 0.35f, UntilItOpens = 0.7f;
    TakeOver(false, Jump);
    chest->SetClipSpeed(0); // it stays closed on its way
    // The jump takes half of this time; for the other half the chest rests closed.
    co_await Seconds(UntilItOpens);
    chest->SetClipSpeed(1);
    SoundExtension::PlayAudio("SFX_Bonus_Bank_Open");
    Start(Pop(titleText));
    co_await Reveal();
}
