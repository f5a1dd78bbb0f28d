/*
 * Holds the rules of the duel and its saved state. PayStake takes the coins and clears what the
 * last duel left, Open starts the clock, Win and Lose follow the levels, and BalanceActivity pays
 * and closes. Status is not stored but worked out from the open flag and the end time, so a duel
 * turns Over without any call. Two stages are kept apart: LastRankNum belongs to the duel that was
 * paid for and decides the prize, CurRankNum to the next one.
 */
#include "game/events/competitions/duel/PkGameModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/common/BalloonRace.h"
#include "game/events/common/CupOrDuel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/events/competitions/duel/PkStage.h"
#include "game/framework/Analytics.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(25, PkGameModel)
LEDGER_NOTE(PkGameModel)

ANSWER(CupOrDuel::IsDuelPlayed, [] { return PkGameModel::Instance().Status() == PkGameStatus::Playing; })

namespace {

constexpr const char* ForceOpen = "IsForceOpenPkGame";

// As the player is called and looks now.
PkGamePlayerData Self(int gloves = 0)
{
    return {.PlayerName = GameManager::PlayerData().PlayerName(),
            .PlayerHeadPortrait = GameManager::PlayerData().HeadPortrait(),
            .ItemNum = gloves};
}

} // namespace

// A damaged save may name a stage that there is not.
PkGameModelData PkGameModel::GetLocalModel()
{
    PkGameModelData saved = EventModel::GetLocalModel();
    // A saved 0 becomes 1, and a number beyond the last stage becomes the last.
    for (int* stage : {&saved.CurRankNum, &saved.LastRankNum})
        *stage = std::clamp(*stage, 1, PkStage::Last);
    return saved;
}

// --- When

bool PkGameModel::IsCanOpenByLevel()
{
    return GameManager::PlayerData().NowLevel() >= OpenPkGameLevel;
}

bool PkGameModel::IsForceOpenPkGame()
{
    return PlayerPrefsPro::GetInt(ForceOpen, 0) == 1;
}

void PkGameModel::SetForceOpenPkGame(bool isForced)
{
    PlayerPrefsPro::SetInt(ForceOpen, isForced);
}

int PkGameModel::TimeLenghtByEachGame()
{
    constexpr int Longest = 24 * 60; // minutes
    // A remote value of 0 or less would let a duel end the moment it opens, so it counts as 1
    // minute.
    return std::clamp(RemoteConfig::Whole("Pk_Game_Each_Time_Lenght", 15), 1, Longest);
}

bool PkGameModel::IsCanOpenByTime() const
{
    // Forcing replaces only the remote switch; the cup, the calendar and the daily limit still
    // count. That limit is reached by winning the last stage, when PassOnStage notes the day.
    const DateTime now = DateTime::Now();
    return (IsForceOpenPkGame() || RemoteConfig::Bool("Is_Can_Open_Pk_Game", false)) && !CupOrDuel::IsCupToBeWon() &&
           ActivityScheduleHelper::IsPkCalendarDay(now) &&
           Data.LastPkDailyLimitWinConsumedLocalDate.Date() != now.Date();
}

// Each day leads back to the first stage, once the duel that runs, or whose stake is paid, is settled.
void PkGameModel::FollowCalendar(DateTime now)
{
    const DateTime day = Data.LastPkRankContextLocalDate;
    const bool isOver = now >= day.AddDays(1) || IsFromWrongClock(day, 0, now);
    // A duel that is open or paid for keeps its stage over midnight; BalanceActivity makes up for
    // the new day when it settles.
    if (Data.IsActivityOpen || Data.Stake > 0 || !isOver)
        return;
    // Starts from a copy, so that all but the stages, the offer and the day is carried over.
    PkGameModelData next = Data;
    next.CurRankNum = next.LastRankNum = 1;
    next.IsHaveAutoOpenPanel = false;
    next.LastPkRankContextLocalDate = DateTime::Today();
    Begin(next);
}

// --- Its course

PkGameStatus PkGameModel::Status() const
{
    if (!Data.IsActivityOpen)
        return PkGameStatus::None;
    // Of 15 minutes, a clock set back by 10 at the start leaves 25, and the duel goes on; set back
    // by 20 it leaves 35, more than 30, and the duel is over.
    const double left = (Data.EndDateTime - DateTime::UtcNow()).TotalMinutes();
    const bool isClockTurnedBack = left > 2 * Data.Minutes; // it would go on for days
    return left > 0 && !isClockTurnedBack ? PkGameStatus::Playing : PkGameStatus::Over;
}

PkGameOverStatus PkGameModel::OverStatus() const
{
    const int ahead = Data.SelfPlayerPkData.ItemNum - Data.TargetPlayerPkData.ItemNum;
    return ahead > 0 ? PkGameOverStatus::Win : ahead < 0 ? PkGameOverStatus::Lose : PkGameOverStatus::Deuce;
}

int PkGameModel::NeedCoinStartPkGame() const
{
    return PkStage::Stake(Data.CurRankNum);
}

bool PkGameModel::PayStake()
{
    constexpr int LastOfBeginners = 99;
    // Whoever has paid already is not charged again but still gets a yes, so the call may be
    // repeated until the duel is settled.
    if (Data.Stake > 0 || Data.IsActivityOpen)
        return true;
    // If the coins do not suffice, the data of the last duel stays untouched.
    if (!GameManager::PlayerData().UseItem(TotalItemData::Coin, NeedCoinStartPkGame()))
        return false;
    const int level = GameManager::PlayerData().NowLevel();
    Data.Stake = NeedCoinStartPkGame();
    // From here on the prize hangs on this stage, whatever becomes of CurRankNum.
    Data.LastRankNum = Data.CurRankNum;
    Data.GroupPath = level > LastOfBeginners ? "PkGame" : "PkGameLessThan100";
    Data.SelfPlayerPkData = Self();
    Data.TargetPlayerPkData = {};
    // Ticket and seat belong to the former group; left as they were, the new duel would seem to
    // have its seat already.
    Data.Ticket.clear();
    Data.PlayerPosNum = 0;
    PkPairing::RemoveListen();
    // Whole weeks since a fixed day, by the local clock: day 13 gives 13 / 7 = 1, day 14 gives 2.
    // The cast cuts off the hours before the division.
    Data.RecordVersionNew = static_cast<int>((DateTime::Now() - DateTime(2024, 1, 1)).TotalDays()) / 7;
    SaveToLocal();
    Analytics::Record("PKMatch_Stage", {{"stage", Data.CurRankNum}});
    Analytics::Record("PKMatch_Start", {{"Num", Data.EnterPkGameCount}});
    return true;
}

void PkGameModel::Open()
{
    // Only a paid stake can become a duel, and a second call does not lengthen the one that runs.
    if (Data.IsActivityOpen || Data.Stake == 0)
        return;
    Data.Stake = 0;
    Data.IsActivityOpen = true;
    // Kept with the duel, so that Status() measures it by its own length even if the remote value
    // changes meanwhile.
    Data.Minutes = TimeLenghtByEachGame();
    Data.EndDateTime = DateTime::UtcNow().AddMinutes(Data.Minutes);
    SaveToLocal();
}

// For a duel that never began: the day was over meanwhile, or the game was closed during the search.
void PkGameModel::ReturnStake()
{
    // Taken out and saved before the coins are handed over, so that a second call finds 0 and
    // returns nothing.
    const int stake = std::exchange(Data.Stake, 0);
    if (stake == 0)
        return;
    SaveToLocal();
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, stake);
}

int PkGameModel::PkRewardItemNum(int level) const
{
    // Only the level lost last has its losses counted. After two losses on level 40, that level is
    // worth Gloves(2) and level 41 Gloves(0).
    return PkStage::Gloves(level == Data.CurLevel ? Data.CurLevelFailCount : 0);
}

void PkGameModel::Win(int& addItemNum)
{
    addItemNum = 0;
    if (!Data.IsActivityOpen)
        return;
    addItemNum = PkItemFlyNum = PkRewardItemNum(GameManager::PlayerData().NowLevel());
    // Only after the gloves are reckoned, since PkRewardItemNum reads both fields.
    Data.CurLevel = Data.CurLevelFailCount = 0;
    // Name and portrait are taken afresh, while the gloves add up.
    Data.SelfPlayerPkData = Self(Data.SelfPlayerPkData.ItemNum + addItemNum);
    SaveToLocal();
    PkPairing::SaveSelf();
}

void PkGameModel::Lose()
{
    if (!Data.IsActivityOpen)
        return;
    const int level = GameManager::PlayerData().NowLevel();
    // Losing level 40 twice gives 1, then 2; losing 41 next gives 1 again. The level is stored
    // afterwards, as the comparison needs the old one.
    Data.CurLevelFailCount = level == Data.CurLevel ? Data.CurLevelFailCount + 1 : 1;
    Store(Data.CurLevel, level);
}

bool PkGameModel::HasNoRival() const
{
    // An untouched default means that nobody came; a rival with 0 gloves but a name or portrait of
    // their own is told apart from it.
    return Data.TargetPlayerPkData == PkGamePlayerData();
}

void PkGameModel::MeetRival(const PkGamePlayerData& rival)
{
    // Has to be read before the new rival replaces the old numbers.
    Data.TargetOldSorce = Data.TargetPlayerPkData.ItemNum;
    Store(Data.TargetPlayerPkData, rival);
}

// --- Its end

int PkGameModel::GetRewardCoinNumByRank(PkGameOverStatus status) const
{
    // The winner gets both stakes, a draw returns one's own: for a stake of 100 that is 200, 100
    // or, when lost, 0.
    const int stake = PkStage::Stake(Data.LastRankNum);
    return status == PkGameOverStatus::Win ? 2 * stake : status == PkGameOverStatus::Deuce ? stake : 0;
}

// Won, paid and closed in one step: whoever asks again gets nothing more.
int PkGameModel::BalanceActivity()
{
    if (!Data.IsActivityOpen)
        return 0;
    // Result, prize and lack of a rival are all read before the lines below wipe the scores and
    // the stage moves on.
    const PkGameOverStatus status = OverStatus();
    const int coins = GetRewardCoinNumByRank(status);
    const bool hadNoRival = HasNoRival();
    PassOnStage(status);
    // Comes after PassOnStage, so that a new day overrules the stage just won, and before the date
    // is renewed, or the change of day would go unnoticed.
    if (DateTime::Today() > Data.LastPkRankContextLocalDate.Date())
        Data.CurRankNum = Data.LastRankNum = 1;
    Data.LastPkRankContextLocalDate = DateTime::Today();
    Data.IsActivityOpen = Data.IsHaveAutoOpenPanel = false;
    Data.EndDateTime = DateTime::Min;
    Data.PlayerPosNum = Data.CurLevel = Data.CurLevelFailCount = 0;
    Data.SelfOldSorce = Data.TargetOldSorce = Data.LastTextNum = 0;
    Data.RecordGameOverTextDict.clear();
    Data.SelfPlayerPkData = Self();
    Data.TargetPlayerPkData = {};
    ++Data.EnterPkGameCount;
    PkItemFlyNum = 0;
    PkPairing::RemoveListen();
    SaveToLocal();
    if (coins > 0)
        RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, coins);
    Analytics::Record(status == PkGameOverStatus::Win     ? "PKMatch_Win"
                      : status == PkGameOverStatus::Deuce ? "PKMatch_Draw"
                                                          : "PKMatch_Lose");
    if (status == PkGameOverStatus::Win && hadNoRival)
        Analytics::Record("PKMatch_Win_NoNetwork");
    return coins;
}

void PkGameModel::PassOnStage(PkGameOverStatus status)
{
    const DateTime now = DateTime::Now();
    const int stage = Data.LastRankNum;
    if (status == PkGameOverStatus::Win) {
        RecordCurPeriodWin();
        // Winning the last stage closes the duel for the rest of the day, by way of
        // IsCanOpenByTime, and gives the balloon race its chance.
        if (stage == PkStage::Last) {
            Data.LastPkDailyLimitWinConsumedLocalDate = DateTime::Today();
            BalloonRace::TryOpen(now);
        }
    }
    // From stage 2 a win leads to 3, a draw stays at 2 and a loss goes back to 1; a win at the
    // last stage stays there.
    Data.CurRankNum = status == PkGameOverStatus::Win     ? std::min(stage + 1, PkStage::Last)
                      : status == PkGameOverStatus::Deuce ? stage
                                                          : 1;
}

void PkGameModel::RecordCurPeriodWin()
{
    const DateTime dayEnd = ActivityScheduleHelper::GetLocalDayEnd(DateTime::Now());
    // Another end of day means another day, so the count starts over.
    if (Data.CurPeriodEndDateTime != dayEnd)
        Data.CurPeriodWinCount = 0;
    Data.CurPeriodEndDateTime = dayEnd;
    // Equality, not "at least", reports the fifth win once and stays quiet at the sixth.
    if (++Data.CurPeriodWinCount == 5)
        Analytics::Record("PKMatch_Win_5");
}

// --- What was shown

void PkGameModel::RecordOldSorce(bool isRecordSelfData)
{
    if (isRecordSelfData)
        Data.SelfOldSorce = Data.SelfPlayerPkData.ItemNum;
    Data.TargetOldSorce = Data.TargetPlayerPkData.ItemNum;
    SaveToLocal();
}

// A rival speaks when the lead changes hands, never twice the same in a row, and nothing more than three times.
int PkGameModel::IsShowGameOverGuideText(int rewardNum)
{
    // The numbers are saved, as LastTextNum and as places in the list of counts, so changing them
    // would give old saves another meaning.
    enum Words { Silence, StillAhead = 2, Overtaken = 4, StillBehind, Levelled };
    constexpr int MostOften = 3;
    const int self = Data.SelfPlayerPkData.ItemNum, target = Data.TargetPlayerPkData.ItemNum;
    // Takes the new gloves off again: with 10 after winning 3, against 8, the player had 7 and was
    // behind, so this is Overtaken. Against 7 it was level before, which counts as not behind:
    // StillAhead.
    const bool wasBehind = self - rewardNum < target;
    const int words = !wasBehind      ? (self > target ? StillAhead : Silence)
                      : self > target ? Overtaken
                      : self < target ? StillBehind
                                      : Levelled;
    // Settling a duel empties the list; this fills it with zeros up to the highest number, so that
    // the index below is valid.
    Data.RecordGameOverTextDict.resize(Levelled + 1);
    int& count = Data.RecordGameOverTextDict[static_cast<size_t>(words)];
    if (words == Silence || words == Data.LastTextNum || count >= MostOften)
        return Silence;
    ++count;
    Store(Data.LastTextNum, words);
    return words;
}
