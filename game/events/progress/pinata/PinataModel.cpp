/*
 * Holds the state of the pinata party and its rules. FollowCalendar begins a party, Join moves
 * currentIndex from 0 to 1, AddSticks raises the total, Smash opens one pinata at a time and
 * Settle opens the rest. Sticks are never deducted: the total is compared with the ladder, and
 * currentIndex tells what has already been opened.
 */
#include "game/events/progress/pinata/PinataModel.h"

#include "game/data/models/LevelModel.h"
#include "game/events/progress/pinata/DTPinataScheduleData.h"
#include "game/events/progress/pinata/DTPinataTaskData.h"
#include "game/framework/Constant.h"
#include "game/framework/GameManager.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(24, PinataModel)
LEDGER_NOTE(PinataModel)

namespace {

int Level()
{
    return LevelModel::Instance().Data.Level;
}

} // namespace

bool PinataModel::IsUnlocked()
{
    return Level() >= Constant::GameConfig::UnlockPinataLevel;
}

bool PinataModel::IsInSight()
{
    return Level() >= Constant::GameConfig::UnlockPinataPreviewLevel;
}

// A party that the player has joined stays until its end was seen; all others make room for the next one.
void PinataModel::FollowCalendar(DateTime now)
{
    if (IsFromWrongClock(Data.endTime, 5, now)) {
        // Puts the end in the past, so that IsTimeUp holds for a joined party and Settle closes
        // it. An end still ahead would also stop the next check from letting a new party begin.
        Data.endTime = now.AddSeconds(-1);
        RewardManager::Instance().AddNeedGetReward(Settle());
    }
    // A party finished early and already shown as ended still blocks the next one until its end
    // time has passed.
    if (now <= Data.endTime || IsOver())
        return;
    const EventPeriod* next = FindActive(DTPinataScheduleData::Get().PinataSchedules, now);
    if (!next)
        return;
    // Fields not named here start from their defaults, so currentIndex is 0 and the player has to
    // join again. The last lost level and the first-play flag outlive the party.
    Begin({.activityID = next->ActivityID,
           .endTime = ReadScheduleTime(next->EndTime),
           .lastLoseLevel = Data.lastLoseLevel,
           .isFirstPlay = Data.isFirstPlay});
    if (Pinatas().Count() == 0)
        Log::Warning("Accept PinataTask Failed. Task data is null. ID:{0}", 1);
}

bool PinataModel::IsOn() const
{
    // The bundle must be on the device too, so a running party stays off until its download is
    // there.
    return DateTime::Now() <= Data.endTime && !Data.showedEndPanel && GameManager::Resource().IsHaveAsset(Bundle);
}

void PinataModel::Join()
{
    Data.DateTimeUTC = DateTime::UtcNow();
    Set(Data.currentIndex, 1);
}

bool PinataModel::CanInvite() const
{
    return IsOn() && IsUnlocked() && !HasJoined() && Data.invitedOn != DateTime::Today();
}

Ladder PinataModel::Pinatas() const
{
    return DTPinataTaskData::Get().PinatasOf(Data.activityID);
}

int PinataModel::PinataType(int index) const
{
    return DTPinataTaskData::Get().GetPinataType(Data.activityID, index);
}

bool PinataModel::IsOver() const
{
    return IsTimeUp() || (HasJoined() && !Data.showedEndPanel && CheckAllTaskComplete());
}

bool PinataModel::IsTimeUp() const
{
    return HasJoined() && !Data.showedEndPanel && DateTime::Now() > Data.endTime;
}

bool PinataModel::CanShowInGame() const
{
    const Ladder pinatas = Pinatas();
    // A total equal to the need of the last pinata still passes; one stick more ends the search,
    // even if pinatas are left to smash.
    return IsOn() && HasJoined() && !CheckAllTaskComplete() &&
           Level() != Data.lastLoseLevel && // progress from another phone may lead back behind it
           !LevelFirstWinUtil::IsCalendarPlaying() &&
           Data.totalCollectNum <= pinatas.GetNeedCollectNum(pinatas.Count());
}

void PinataModel::AddSticks(int found)
{
    // Only the last win is kept here, for the entrance to fly in; the total grows with each one.
    Data.levelCollectNum = found;
    Data.totalCollectNum += found;
    SaveToLocal();
}

void PinataModel::Lose()
{
    // Without sticks at stake the loss is not noted, and the earlier lastLoseLevel stands.
    if (CanShowInGame())
        Set(Data.lastLoseLevel, Level());
}

int PinataModel::CountReady(int sticksMissing) const
{
    const int reached = Pinatas().CanReachIndex(Data.totalCollectNum - sticksMissing);
    // With pinata 2 next and 4 reached, 4 - 2 + 1 = 3 are ready. Leaving out missing sticks can
    // put the reach behind currentIndex, which max turns into 0. Before joining the index is 0 and
    // would count one too many.
    return HasJoined() ? std::max(0, reached - Data.currentIndex + 1) : 0;
}

std::vector<ItemData> PinataModel::Smash()
{
    // Also ensures that the stage exists before its reward is read below.
    if (CountReady() == 0)
        return {};
    // Copied before the index moves on to the next pinata.
    std::vector<ItemData> inside = Pinatas().Stage(Data.currentIndex)->Reward;
    Set(Data.currentIndex, Data.currentIndex + 1);
    return inside;
}

std::vector<ItemData> PinataModel::Settle()
{
    std::vector<ItemData> rewards;
    // An index of 0 names no pinata, so there is nothing to climb from before joining.
    if (HasJoined())
        rewards = Pinatas().Climb(Data.currentIndex, Data.totalCollectNum);
    // Climb has to come first, as closing replaces the activity and the total it needs. A party
    // finished before its time is only marked as shown, which keeps its end time in place.
    if (IsTimeUp())
        Close({.lastLoseLevel = Data.lastLoseLevel, .isFirstPlay = Data.isFirstPlay});
    else
        Store(Data.showedEndPanel, true);
    return rewards;
}
