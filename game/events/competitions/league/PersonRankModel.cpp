/*
 * Keeps the player's score, seat and run of wins for one term of the league. The state is not
 * stored but follows from the seat and the clock: TakeSeat starts the playing, the end time
 * finishes it, and Settle or Abandon begins anew. Wins and losses change only the player's own
 * numbers, while TakeGroup replaces the rows of the others; the rank is worked out from both
 * whenever it is asked for.
 */
#include "game/events/competitions/league/PersonRankModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/league/DTPersonRankTaskData.h"
#include "game/events/competitions/league/MedalBonus.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

MODEL(22, PersonRankModel)
REGISTER(LedgerNotes::All, 0, PersonRankModel, [] { // its seat is given up for the prize
    return PersonRankModel::Instance().Data.SerialNum;
})

bool PersonRankModel::IsUnlocked()
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockPersonRankGameLevel;
}

bool PersonRankModel::IsInSight()
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockPersonRankButtonLevel;
}

void PersonRankModel::FollowCalendar(DateTime now)
{
    // Only a player without a seat is moved on because the term has changed. One with a seat keeps
    // the old term, so that its prize can still be settled.
    const bool isFree = Data.SerialNum.empty() && Data.RankTerm != PersonRankTerm::At(now).number;
    if (isFree || IsFromWrongClock(PersonRankTerm::Of(Data.RankTerm).StartTime, 0, now))
        Abandon();
}

void PersonRankModel::TellChange()
{
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PersonRankChanged));
}

PersonRankState PersonRankModel::TaskState() const
{
    // The seat is asked for first: without one, even a term that is over counts as None, and
    // Settle gives nothing.
    if (Data.SerialNum.empty())
        return PersonRankState::None;
    return DateTime::Now() < EndTime() ? PersonRankState::Playing : PersonRankState::Finished;
}

// --- Levels

void PersonRankModel::GameWin()
{
    // Must come before the score grows, since Rank() reads the current score through LocalData().
    Data.LastRank = Rank();
    // The win is paid by the step reached before it; only then is the step raised for the next
    // one. With 40 medals and a bonus of 3, LastScore becomes 40 and Score 43.
    Data.ScoreInGame = MedalBonus::Of(Data.ContinuousWinTime);
    Data.LastScore = Data.Score;
    Data.Score += Data.ScoreInGame;
    ++Data.LevelPass;
    Data.LastContinuousWinTime = Data.ContinuousWinTime;
    Data.ContinuousWinTime = MedalBonus::After(Data.ContinuousWinTime);
    SaveToLocal();
}

void PersonRankModel::GameLose()
{
    Data.LastScore = Data.Score;
    Data.LastContinuousWinTime = Data.ContinuousWinTime;
    // A loss takes the bonus step, but the medals already in Score stay.
    Data.ContinuousWinTime = Data.ScoreInGame = 0;
    SaveToLocal();
}

void PersonRankModel::TakeSeat(const PersonRankSeat& seat)
{
    Set(Data.SerialNum, seat.SerialNumber());
    PlayerPrefsPro::SaveImmediate(); // the others know it already
    TellChange();
}

// Nobody leaves a group. When most have gone, it was lost where it is kept, and the last that was known serves.
void PersonRankModel::TakeGroup(std::vector<PersonRankData> rows)
{
    // With 50 rows known, 24 are refused and 25 are taken. With none known the limit is 0, so the
    // first list passes whatever its size.
    if (rows.size() < Data.RankDatas.size() / 2)
        return;
    Store(Data.RankDatas, std::move(rows));
    TellChange();
}

// --- The group

PersonRankData PersonRankModel::LocalData() const
{
    PlayerDataComponent& player = GameManager::PlayerData();
    return {.Name = player.PlayerName(),
            .Score = Data.Score,
            .SerialNum = Data.SerialNum,
            .HeadId = player.HeadPortrait(),
            .IsNoShowInGroup = Data.IsNoShowInGroup};
}

std::vector<PersonRankData> PersonRankModel::RankDatas() const
{
    // The player's row is made anew on each call, so a win counts here before the group is read
    // again.
    return PersonRankData::Order(Data.RankDatas, LocalData());
}

int PersonRankModel::Rank() const
{
    return Data.SerialNum.empty() ? 0 : PersonRankData::RankOfSelf(RankDatas());
}

int PersonRankModel::UpRange() const
{
    const auto* row = DTPersonRankTaskData::Get().GetPersonRankTaskDataByLevel(static_cast<int>(Data.RankLevel));
    // A league without a row in the table lets nobody up.
    return row ? row->UpRange : 0;
}

bool PersonRankModel::WillLevelUp() const
{
    return Data.RankLevel != PersonRankLevel::Supreme && Rank() <= UpRange();
}

std::vector<ItemData> PersonRankModel::RewardsOf(int rank) const
{
    return DTPersonRankTaskData::Get().GetRewardsByLevel(static_cast<int>(Data.RankLevel), rank);
}

// --- The end of a term

std::optional<PersonRankModel::Result> PersonRankModel::Settle()
{
    if (TaskState() != PersonRankState::Finished)
        return std::nullopt;
    const int rank = Rank();
    // Sets the mark and hands back the old one: a term already marked as paid still gives a
    // result, but with no rewards.
    const bool wasPaid = std::exchange(Data.IsPaid, true);
    // Rank, rise and rewards are all read from the old term, so they must be fixed before Begin
    // replaces it.
    const Result result{Data.RankLevel, rank, WillLevelUp(), wasPaid ? std::vector<ItemData>() : RewardsOf(rank)};
    RewardManager::Instance().AddNeedGetReward(result.Rewards);
    // The bool adds 0 or 1: Silver is 1, and a rise makes it 2, Gold. WillLevelUp() is false for
    // Supreme, so the sum stays within the enum.
    Begin(static_cast<PersonRankLevel>(static_cast<int>(Data.RankLevel) + result.IsLevelUp));
    PlayerPrefsPro::SaveImmediate(); // no kill parts the prize from the note that it was given
    Analytics::Record("PersonRank_Reward_Claim", {{"RankLevel", ToText(result.RankLevel)}, {"Rank", rank}});
    return result;
}

void PersonRankModel::Begin(PersonRankLevel level)
{
    // Fields not named here go in with their defaults: no seat, no score, no bonus, and the
    // welcome not yet shown.
    EventModel::Begin({.RankTerm = PersonRankTerm::At(DateTime::Now()).number,
                       .RankLevel = level,
                       .HasShownPersonRankGuide = Data.HasShownPersonRankGuide});
    TellChange();
}
