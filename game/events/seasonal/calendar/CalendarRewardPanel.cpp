/*
 * Shows a month's chest leaping from the calendar and opening, and then the reward area. LeapFrom
 * has to run before OnShow, which relies on the stored place, chest and kind of month. Each kind
 * has its own routine; both share Leap and wait a fixed time after starting the clip before the
 * rewards appear.
 */
#include "game/events/seasonal/calendar/CalendarRewardPanel.h"

#include "engine/core/Format.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(CalendarRewardPanel)

void CalendarRewardPanel::LeapFrom(Vec3 place, int chest, DateTime month)
{
    start = place;
    level = chest;
    isPresent = month.Month() % 2 == 1;
}

Routine CalendarRewardPanel::OnShow()
{
    OpenBackground();
    effect->SetActive(false);
    HideChests();
    if (isPresent)
        co_await OpenPresent();
    else
        co_await OpenChest();
    effect->SetActive(true);
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    After(0.5f, [] { SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess); });
    co_await Area().OnShow();
    ShowTip();
}

Routine CalendarRewardPanel::OpenPresent()
{
    const std::string clip = Format("{0:D2}", level + 1);
    co_await Leap(*chestSingle, clip, 0.5f);
    chestSingle->SetClip(clip);
    co_await Seconds(1.4f);
}

Routine CalendarRewardPanel::OpenChest()
{
    // Chest clips are numbered from 02, presents from 01: chest 0 gives "02" here, with "02-2" for
    // the part behind.
    const std::string clip = Format("{0:D2}", level + 2);
    co_await Leap(*chestBefore, clip, 0.8f);
    chestBehind->SetActive(true);
    chestBehind->SetClip(clip + "-2");
    chestBefore->SetClip(clip);
    co_await Seconds(0.35f);
}

Routine CalendarRewardPanel::Leap(Puppet& chest, const std::string& clip, float duration)
{
    constexpr float SizeOnCalendar = 0.32f, Height = 800;
    // Holds the clip's first frame during the leap; the caller starts the clip after landing.
    chest.ShowFrame(clip, 0);
    chest.SetActive(true);
    chest.SetWorldPosition(start);
    chest.SetScale(SizeOnCalendar);
    // Not awaited, so the chest grows while it jumps.
    chest.ScaleTo(1, duration);
    co_await chest.JumpTo(ChestTweenEndPos->Position(), Height, 1, duration);
}

void CalendarRewardPanel::HideChests()
{
    for (const Ref<Puppet>& chest : {chestBefore, chestBehind, chestSingle})
        chest->SetActive(false);
}

Routine CalendarRewardPanel::OnHide()
{
    HideChests();
    effect->SetActive(false);
    co_await RewardPanel::OnHide();
}
