#pragma once

#include "engine/core/DateTime.h"
#include "game/events/common/EventModel.h"
#include "game/events/competitions/duel/PkGamePlayerData.h"

#include <array>
#include <vector>

enum class PkGameStatus { None, Playing, Over };
enum class PkGameOverStatus { Win, Lose, Deuce };

struct PkGameModelData {
    bool IsActivityOpen = false; // one has begun, and isn't settled
    bool IsHaveAutoOpenPanel = false;
    DateTime EndDateTime;     // UTC
    int Minutes = 24 * 60;    // that it lasts in all; older saves do not tell, so it may be the longest
    int Stake = 0;            // paid for a duel that has not begun
    int EnterPkGameCount = 1; // which duel it is
    std::string Ticket;       // with which the seat is drawn
    int PlayerPosNum = 0;     // the seat in its group; 0: none yet
    int RecordVersionNew = 0; // the week of the group
    std::string GroupPath = "PkGame";
    PkGamePlayerData SelfPlayerPkData;
    PkGamePlayerData TargetPlayerPkData;
    int SelfOldSorce = 0; // as they were last seen
    int TargetOldSorce = 0;
    int CurLevel = 0; // the level that was lost last, and how often
    int CurLevelFailCount = 0;
    bool IfOpenFirstGuide = false;
    bool IfOpenUpgradesGuide = false;
    DateTime LastPkRankContextLocalDate;     // the day that the stages belong to
    int CurRankNum = 1;                      // the stage of the next duel
    int LastRankNum = 1;                     // of the one that runs, or that was seen last
    int LastTextNum = 0;                     // what the rival said last
    std::vector<int> RecordGameOverTextDict; // and how often
    DateTime CurPeriodEndDateTime;
    int CurPeriodWinCount = 0; // today
    DateTime LastPkDailyLimitWinConsumedLocalDate;

    FIELDS(PkGameModelData, void, IsActivityOpen, IsHaveAutoOpenPanel, EndDateTime, Minutes, Stake, EnterPkGameCount,
           Ticket, PlayerPosNum, RecordVersionNew, GroupPath, SelfPlayerPkData, TargetPlayerPkData, SelfOldSorce,
           TargetOldSorce, CurLevel, CurLevelFailCount, IfOpenFirstGuide, IfOpenUpgradesGuide,
           LastPkRankContextLocalDate, CurRankNum, LastRankNum, LastTextNum, RecordGameOverTextDict,
           CurPeriodEndDateTime, CurPeriodWinCount, LastPkDailyLimitWinConsumedLocalDate)
};

// A duel of a quarter of an hour: both pay the same stake, each won level brings gloves, and who has more takes it all.
// Whoever wins plays for more next time, up to the fourth stage; a loss, or a new day, leads back to the first.
class PkGameModel : public EventModel<PkGameModel, PkGameModelData> {
public:
    static constexpr int OpenPkGameLevel = 35;

    // --- When
    static bool IsCanOpenByLevel();
    bool IsCanOpenByTime() const;
    bool IsCanOpen() const { return !Data.IsActivityOpen && IsCanOpenByLevel() && IsCanOpenByTime(); }
    static bool IsForceOpenPkGame(); // for our own tools
    static void SetForceOpenPkGame(bool isForced);
    static int TimeLenghtByEachGame(); // minutes

    // --- Its course
    PkGameStatus Status() const;
    PkGameOverStatus OverStatus() const;
    DateTime LocalEndDateTime() const { return Data.EndDateTime.ToLocal(); }
    int NeedCoinStartPkGame() const;
    bool PayStake(); // false: there are not enough coins
    void Open();     // somebody was found, or nobody is to be found
    void ReturnStake();
    void Win(int& addItemNum);
    void Lose();
    int PkRewardItemNum(int level) const; // gloves, if it is won now
    bool IsLevelAtStake() const           // it was entered in time
    {
        return Data.IsActivityOpen && RecordEnterGameStatus == PkGameStatus::Playing;
    }
    bool HasNoRival() const; // nobody ever came
    void MeetRival(const PkGamePlayerData& rival);

    // --- Its end: what the player gets, once
    int GetRewardCoinNumByRank(PkGameOverStatus status) const;
    int BalanceActivity();

    // --- What was shown
    void RecordOldSorce(bool isRecordSelfData);
    void SetRank() { Set(Data.LastRankNum, Data.CurRankNum); }
    int IsShowGameOverGuideText(int rewardNum); // what the rival says after that many gloves; 0: nothing

    PkGameModelData GetLocalModel() override;

    int PkItemFlyNum = 0;                                    // gloves on their way to the map
    PkGameStatus RecordEnterGameStatus = PkGameStatus::None; // when the level was entered

protected:
    void FollowCalendar(DateTime now) override;

private:
    void PassOnStage(PkGameOverStatus status);
    void RecordCurPeriodWin();

    FIELDS(PkGameModel, void)
};
