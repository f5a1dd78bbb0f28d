#pragma once

#include "engine/core/DateTime.h"
#include "game/data/items/ItemData.h"
#include "game/events/common/EventModel.h"
#include "game/events/competitions/balloon/BalloonRisePlayer.h"

#include <functional>
#include <vector>

namespace MySelf::Model {

struct BalloonRiseData {
    DateTime endTime;      // of the race window; "never" when none is open
    bool upgrade = false;  // the stage was won: the next one is higher
    int stage = 0;         // 1 to 3
    DateTime stageEndTime; // "never" when none runs
    int stageTarget = 0;
    int stageStartLevel = 0;
    std::vector<BalloonRiseRobotPlayer> robotPlayerDatas;
    std::string serialNumber;
    int score = 0;
    int recordScore = 0;
    DateTime updateTime;
    int rank = 0;
    int winningStreakTimes = 0;
    bool scoreChange = false;
    bool showedStartGuide = false;
    bool showedStartMenu = false;
    bool checkIsFinishStage = false;           // somebody has reached the target
    DateTime balloonDailyTriggerSealLocalDate; // a day has one window at most

    FIELDS(BalloonRiseData, void, endTime, upgrade, stage, stageEndTime, stageTarget, stageStartLevel, robotPlayerDatas,
           serialNumber, score, recordScore, updateTime, rank, winningStreakTimes, scoreChange, showedStartGuide,
           showedStartMenu, checkIsFinishStage, balloonDailyTriggerSealLocalDate)
};

} // namespace MySelf::Model

// A race against four robots through three stages: who first wins so many levels in a row takes the stage. A win in
// another competition opens it for the rest of the day.
class BalloonRiseModel : public EventModel<BalloonRiseModel, MySelf::Model::BalloonRiseData> {
public:
    using Players = std::vector<BalloonRisePlayerBase*>; // until the next call, or change of the robots

    void SetScore(int score);
    void SetRank(int rank) { Set(Data.rank, rank); }
    void SetWinningStreakTimes(int times) { Set(Data.winningStreakTimes, times); }
    void SetScoreChange(bool is) { Set(Data.scoreChange, is); }
    void SetCheckIsFinishStage(bool is) { Set(Data.checkIsFinishStage, is); }
    void SetShowedStartMenu(bool is) { Set(Data.showedStartMenu, is); }

    bool CheckIsOpen() const;
    bool IsStageOver() const; // somebody has arrived, or the time is up; it waits to be settled
    bool IsStageRunning() const { return Data.stageEndTime != DateTime::Min && !IsStageOver(); }
    bool IsScoreAtStake() const { return IsStageRunning() && Data.score > 0; }
    bool HasWon();
    int NextStage() const;
    std::string ChestPicture() const;
    std::vector<ItemData> StageRewards() const;
    std::vector<ItemData> Settle(); // once; what the player has won, and a stage up then
    bool TryOpenFromActivityTrigger(DateTime now);
    void InitStage(); // the next one begins
    void ResetStage();
    void GameWin(); // a level, while a stage runs
    void GameLose();

    Players BalloonRisePlayerDatas(); // the best first; none while no stage runs
    BalloonRisePlayer LocalPlayer() const;
    int RankNow();
    void OrderPlayerDatas(Players& players);
    void AddRobot(int count);
    void SimulateRobotTimeAdd(int robot, float seconds); // as if they had passed for it, counted from 0
    static void GetRobotName(const std::function<void(const std::string&)>& take);
    static void LoadRandomNames(const std::function<void(bool isLoaded)>& done);

    MySelf::Model::BalloonRiseData GetLocalModel() override;

protected:
    void FollowCalendar(DateTime now) override;

private:
    BalloonRisePlayer self;

    FIELDS(BalloonRiseModel, void)
};
