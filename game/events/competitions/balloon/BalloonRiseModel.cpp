/*
 * Holds the saved state of the balloon race and the rules that move it on.
 * TryOpenFromActivityTrigger opens a window for the day, InitStage starts a stage in it, and
 * GameWin and GameLose turn the winning streak into the score. A stage ends when a racer reaches
 * the target or its time runs out; Settle then returns the prizes of a win, marks the step up and
 * clears the stage for the next InitStage. Ranks are worked out afresh by BalloonRisePlayerDatas,
 * which also fills up missing robots.
 */
#include "game/events/competitions/balloon/BalloonRiseModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/RandomNamesConfig.h"
#include "game/events/common/BalloonRace.h"
#include "game/events/common/NeighbourFaces.h"
#include "game/events/competitions/balloon/DTBalloonRiseReward.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Dice.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>
#include <set>

MODEL(3, BalloonRiseModel)
LEDGER_NOTE(BalloonRiseModel)

ANSWER(BalloonRace::TryOpen, [](DateTime now) { return BalloonRiseModel::Now().TryOpenFromActivityTrigger(now); })

namespace {

constexpr int RobotCount = 4, LastStage = 3;

struct StageRule {
    int target;
    double minutes;
};
// Indexed by stage minus one: Rules[1] makes stage 2 a race to 5 wins in a row within 25 minutes.
constexpr StageRule Rules[LastStage] = {{3, 15}, {5, 25}, {7, 40}};

} // namespace

// Where a damaged save has lost a racer, all are drawn anew. Older ones only tell how many there are.
MySelf::Model::BalloonRiseData BalloonRiseModel::GetLocalModel()
{
    MySelf::Model::BalloonRiseData saved = EventModel::GetLocalModel();
    std::vector<BalloonRiseRobotPlayer>& robots = saved.robotPlayerDatas;
    // An empty list is a valid result, since BalloonRisePlayerDatas fills it up again while a
    // stage has an end time.
    if (std::ssize(robots) != RobotCount || std::ranges::count(robots, "", &BalloonRiseRobotPlayer::Name) > 0)
        robots.clear();
    return saved;
}

void BalloonRiseModel::SetScore(int score)
{
    // An unchanged score must keep its updateTime, because the earlier time wins a tie.
    if (Data.score == score)
        return;
    Data.updateTime = DateTime::Now();
    Store(Data.score, score);
}

bool BalloonRiseModel::CheckIsOpen() const
{
    // After a win in stage 3 nothing is left to play. Otherwise a stage not yet settled keeps the
    // event open even beyond endTime.
    const bool isFinished = Data.stage == LastStage && Data.upgrade;
    return GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockBalloonRiseLevel && !isFinished &&
           (Data.stageEndTime != DateTime::Min || Data.endTime > DateTime::Now());
}

// It ends with its day, unless a chest still waits for the player.
void BalloonRiseModel::FollowCalendar(DateTime now)
{
    if (Data.endTime == DateTime::Min && !Reopen())
        return;
    const bool isOver = now >= Data.endTime || IsFromWrongClock(Data.endTime, 1, now);
    // A stage that is running or lost is dropped with its window, while a won one holds the window
    // until Settle has cleared the flag behind HasWon.
    if (!isOver || HasWon())
        return;
    Keep();
    Data.endTime = DateTime::Min;
    ResetStage();
    Reopen(); // before another one may begin
}

bool BalloonRiseModel::TryOpenFromActivityTrigger(DateTime now)
{
    if (Data.balloonDailyTriggerSealLocalDate.Date() == now.Date() || now < Data.endTime)
        return false;
    // Must come before the stage is set to 0 and reset, as the prizes depend on the old stage and
    // its start level.
    RewardManager::Instance().AddNeedGetReward(Settle()); // of yesterday
    Data.endTime = ActivityScheduleHelper::GetLocalDayEnd(now);
    Data.balloonDailyTriggerSealLocalDate = DateTime::Today();
    // From 0 NextStage gives 1, whether or not Settle has just set upgrade.
    Data.stage = 0;
    Data.showedStartGuide = false;
    ResetStage();
    return true;
}

bool BalloonRiseModel::IsStageOver() const
{
    return Data.stageEndTime != DateTime::Min && (Data.checkIsFinishStage || DateTime::Now() >= Data.stageEndTime);
}

bool BalloonRiseModel::HasWon()
{
    // Robots set checkIsFinishStage too, so the player's own score and rank must be asked as well.
    return Data.checkIsFinishStage && Data.score >= Data.stageTarget && RankNow() == 1;
}

int BalloonRiseModel::NextStage() const
{
    // A new window goes from 0 to 1, a won stage 1 to 2, a lost stage 2 stays 2, and a won 3 is
    // held at 3.
    return std::clamp(Data.stage + (Data.upgrade ? 1 : 0), 1, LastStage);
}

std::string BalloonRiseModel::ChestPicture() const
{
    return "BalloonRise[宝箱" + std::to_string(std::clamp(Data.stage, 1, LastStage)) + "]";
}

std::vector<ItemData> BalloonRiseModel::StageRewards() const
{
    return DTBalloonRiseReward::Get().RewardsOf(Data.stage, Data.stageStartLevel);
}

std::vector<ItemData> BalloonRiseModel::Settle()
{
    if (!IsStageOver())
        return {};
    // Result and prizes are read first because ResetStage clears the score and the flag. It also
    // sets stageEndTime to "never", so a second call returns nothing. The stage number stays for
    // NextStage.
    const bool hasWon = HasWon();
    const std::vector<ItemData> rewards = hasWon ? StageRewards() : std::vector<ItemData>();
    Data.upgrade = hasWon;
    ResetStage();
    if (hasWon)
        Analytics::Record("Balloon_Finish", {{"Stage", Data.stage}});
    return rewards;
}

void BalloonRiseModel::InitStage()
{
    // NextStage reads upgrade, so it must run before the flag is cleared.
    Data.stage = NextStage();
    Data.upgrade = false;
    const StageRule& rule = Rules[Data.stage - 1];
    const DateTime now = DateTime::Now();
    Data.stageTarget = rule.target;
    Data.stageEndTime =
        ActivityScheduleHelper::ClampBalloonRiseStageEndLocal(now, now.AddMinutes(rule.minutes), Data.endTime);
    Data.stageStartLevel = GameManager::PlayerData().NowLevel();
    // The grades depend on Data.stage, which is set above. Four are added whatever the list holds,
    // so it must be empty, as ResetStage leaves it.
    AddRobot(RobotCount);
    GameManager::Task().AddDelayTriggerTask(0.01f, [this] {
        if (!Data.robotPlayerDatas.empty()) { // the player starts among the others
            const int robot = Dice().Range(0, static_cast<int>(Data.robotPlayerDatas.size()));
            // With scores still at 0, time alone decides the order: given the same time as this
            // robot, the player is appended last, sorted stably, and so stands behind it.
            Store(Data.updateTime, Data.robotPlayerDatas[static_cast<size_t>(robot)].UpdateTime);
        }
    });
    SaveToLocal();
    Analytics::Record("Balloon_Start", {{"Stage", Data.stage}});
}

void BalloonRiseModel::ResetStage()
{
    Data.stageEndTime = DateTime::Min;
    Data.robotPlayerDatas.clear();
    SetScore(0);
    Data.recordScore = Data.rank = Data.winningStreakTimes = 0;
    Data.scoreChange = Data.showedStartMenu = Data.checkIsFinishStage = false;
    SaveToLocal();
}

void BalloonRiseModel::GameWin()
{
    if (!IsStageRunning())
        return;
    // The score is the streak itself: two wins and a loss give 1, 2, 0. The win that reaches the
    // target sets the flag, after which IsStageRunning is false and later results change nothing.
    SetWinningStreakTimes(Data.winningStreakTimes + 1);
    SetScore(Data.winningStreakTimes);
    SetScoreChange(true);
    if (Data.score >= Data.stageTarget)
        SetCheckIsFinishStage(true);
}

// A race that is decided stays so.
void BalloonRiseModel::GameLose()
{
    if (!IsStageRunning())
        return;
    SetWinningStreakTimes(0);
    SetScore(0);
}

BalloonRiseModel::Players BalloonRiseModel::BalloonRisePlayerDatas()
{
    if (Data.stageEndTime == DateTime::Min)
        return {};
    // Comes before the pointers are taken, because a growing vector would leave them dangling.
    AddRobot(RobotCount - static_cast<int>(Data.robotPlayerDatas.size()));
    Players players;
    for (BalloonRiseRobotPlayer& robot : Data.robotPlayerDatas)
        players.push_back(&robot);
    self = LocalPlayer();
    players.push_back(&self);
    OrderPlayerDatas(players);
    return players;
}

BalloonRisePlayer BalloonRiseModel::LocalPlayer() const
{
    BalloonRisePlayer player;
    player.SerialNumber = Data.serialNumber;
    player.Name = GameManager::PlayerData().PlayerName();
    player.Avatar = GameManager::PlayerData().HeadPortrait();
    player.RealScore = static_cast<float>(Data.score);
    player.RecordScore = Data.recordScore;
    player.UpdateTime = Data.updateTime;
    player.Rank = Data.rank;
    return player;
}

void BalloonRiseModel::OrderPlayerDatas(Players& players)
{
    // Scores 5, 3, 3 give places 1, 2, 3; of the two equal ones the earlier UpdateTime goes first.
    std::stable_sort(players.begin(), players.end(), [](const auto* a, const auto* b) {
        return a->Score() != b->Score() ? a->Score() > b->Score() : a->UpdateTime < b->UpdateTime;
    });
    int place = 0;
    for (BalloonRisePlayerBase* player : players) {
        // A nameless racer uses up no place and keeps its old rank.
        if (player->Name.empty())
            continue;
        player->Rank = ++place;
        // The list holds a copy of the player, so the place must go back into Data.
        if (player->IsSelf())
            SetRank(place);
    }
}

int BalloonRiseModel::RankNow()
{
    BalloonRisePlayerDatas();
    // Without a stage nothing is sorted, and this is the stored rank, 0 after ResetStage.
    return Data.rank;
}

// No two of the same name or face race each other.
void BalloonRiseModel::AddRobot(int count)
{
    std::set<std::string> names{GameManager::PlayerData().PlayerName()};
    for (const BalloonRiseRobotPlayer& robot : Data.robotPlayerDatas)
        names.insert(robot.Name);
    std::vector<int> faces = NeighbourFaces::Deal(Dice(), std::max(0, count));
    // A name already in use adds nobody and takes no face, so the loop asks again. It counts on
    // GetRobotName calling back before it returns.
    while (!faces.empty())
        GetRobotName([&](const std::string& name) {
            if (names.insert(name).second)
                Data.robotPlayerDatas.emplace_back().InitRobot(name, Dice().Take(faces));
        });
}

void BalloonRiseModel::SimulateRobotTimeAdd(int robot, float seconds)
{
    if (robot >= 0 && robot < std::ssize(Data.robotPlayerDatas))
        Data.robotPlayerDatas[static_cast<size_t>(robot)].UpdateByTime(seconds, seconds);
}

void BalloonRiseModel::GetRobotName(const std::function<void(const std::string&)>& take)
{
    constexpr float Nameless = 0.07f;
    const std::string nameless = "User" + std::to_string(Dice().Range(0, 1000));
    // About 7 in 100 get a name such as "User417" even when the list is there; it is also the
    // fallback when the list is empty.
    if (Dice().Chance(Nameless))
        return take(nameless);
    LoadRandomNames([&](bool isLoaded) { take(isLoaded ? RandomNamesConfig::Get().GetRandomName() : nameless); });
}

void BalloonRiseModel::LoadRandomNames(const std::function<void(bool)>& done)
{
    done(!RandomNamesConfig::Get().RandomNames.empty());
}
