/*
 * Books a won level in one pass. Book reads the player's level once, clears what was recorded
 * about the attempt, reports, lets the witnesses hear, counts for objectives and the piggy bank,
 * and then moves the player on. Advance stands near the end because the steps before it count for
 * the level just won. A calendar challenge goes through BookChallenge, which leaves the player's
 * level as it is.
 */
#include "game/level/won/WinBooking.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/progression/ObjectiveComponent.h"

void WinBooking::Book(const PlinketPanelData& data)
{
    PlayerDataComponent& player = GameManager::PlayerData();
    const int level = player.NowLevel();
    LevelModel& levels = LevelModel::Instance();
    levels.Data.RecordIncentiveLevel = levels.Data.CurLevelUseIncentive = 0;
    levels.Data.CurLevelUseIncentiveParameters.clear();
    levels.RecordContinueWinOrFail(true, true);
    if (player.ShowSuperSaverPack())
        player.SetShowSuperSaverPack(false);
    player.SetBuySupportPack(false);
    levels.ClearEnterLevelCountByWin();

    Report(level, data);
    // Before Advance, so a witness that asks for NowLevel still gets the level that was won.
    for (const auto& [order, name, hear] : Witnesses)
        Guarded("Win of " + name, [&] { hear(data); });
    CountForObjectives(level);
    PiggyBankModel::Instance().RecordCoinByLevelWin(level);
    player.RecordPlayerLevelWinBehavior();
    player.RecordPlayerLevelWinByDaliy_Rate(level);
    // A win moves the player on only in the level where he stands: with the player at 57, a win in
    // level 40 is booked but leaves him at 57.
    if (data.LevelNum == level)
        Advance();
    // After Advance, so that the LevelPass added there is among what gets confirmed.
    GameManager::Task().ConfirmTargetCollection();
}

void WinBooking::BookChallenge(const PlinketPanelData& data)
{
    LevelModel::Instance().RecordContinueWinOrFail(false, true);
    Analytics::Record("DailyChallenge_Level_Win", {{"DailyLevel", data.LevelNum}});
}

void WinBooking::Report(int level, const PlinketPanelData& data)
{
    constexpr int LastReported = 2499;
    Analytics::Record(
        "Level_Pass_Time",
        {{"Level", level}, {"UseTime", static_cast<int>(Clock::Get().RealTime()) - data.RecordStartGameTime}});
    Analytics::Record("Level_Win", {{"Level", level}});
    // Level 35 is recorded a second time as "Level_Win_35". The last level with a name of its own
    // is 2495, the highest multiple of five under the limit.
    if (level % 5 == 0 && level <= LastReported)
        Analytics::Record(Format("{0}_{1}", "Level_Win", level));
    PlayerDataComponent& player = GameManager::PlayerData();
    // Advance has not raised this count yet, so the present win is not in it. It passes at 100,
    // 105 and so on up to 300.
    if (const int passed = player.AFPassLevel(); passed % 5 == 0 && passed >= 100 && passed <= 300)
        GameManager::AppsFlyer().SendGameWinEvent();
    // Every fifty levels up to 200, then every hundred from 300 to 1000; 250 is left out.
    if (level == 50 || level == 100 || level == 150 || level == 200 ||
        (level % 100 == 0 && level >= 300 && level <= 1000))
        player.RecordPlayerItemDataByLevel();
}

void WinBooking::CountForObjectives(int level)
{
    const bool isFirstWin = LevelFirstWinUtil::IsFirstWin(level);
    GameManager::DataNode().SetData(IsFirstWinNode, isFirstWin);
    using enum ObjectiveType;
    ObjectiveComponent& objectives = GameManager::Objective();
    if (isFirstWin)
        objectives.ChangeDailyObjectiveProgress(Daily_First_Mainline_Win, 1);
    // A difficulty of 0 counts for neither objective, 2 for the super hard one, another positive
    // value for the hard one.
    if (const int hard = DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel(level)); hard > 0)
        objectives.ChangeDailyObjectiveProgress(hard == 2 ? Daily_Super_Hard_Level_Win : Daily_Hard_Level_Win, 1);
    objectives.ChangeDailyObjectiveProgress(Daily_Continuous_Win, 1);
}

void WinBooking::Advance()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    GameManager::Objective().ChangeQuietly(ObjectiveType::Pass_Levels, 1); // the win panel tells of it
    player.SetWinLastGame(true);
    player.SetNowLevel(player.NowLevel() + 1);
    GameManager::Task().AddTargetCollection(TaskTarget::LevelPass, 1);
    player.SetAFPassLevel(player.AFPassLevel() + 1);
}
