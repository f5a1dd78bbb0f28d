/*
 * Keeps the player's cup: the draw, the clock, the matches, the locks and the prize. A cup stores
 * its start time, and the rounds follow one another at fixed lengths from it; FollowCalendar
 * finishes whatever has run out. A won match leads into the next through BeginCurrentMatch, a lost
 * one to Eliminated, a won final to PendingClaim. The opponent is a simulator made when needed,
 * whose time is saved as a checkpoint. It is moved by TickCurrentMatch during a cup level and by
 * FollowCalendar otherwise.
 */
#include "game/events/competitions/cup/WorldCupModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/common/CupOrDuel.h"
#include "game/events/competitions/cup/WorldCupBotProfileHelper.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

MODEL(34, WorldCupModel)
LEDGER_NOTE(WorldCupModel)

using enum WorldCupStatus;

namespace {

constexpr float Duration = WorldCupMatchRecord::DurationSec;
constexpr int DailyChampionWinLimit = 2;
constexpr double PostWinCooldownMinutes = 5;

} // namespace

// A damaged save may name a status, a winner or a match that there is not.
bool WorldCupTournament::CanGoOn() const
{
    const WorldCupMatchRecord* match = GetMatch(CurrentMatchId);
    // Leans on the order of the statuses: all that belong to a begun cup lie after Idle and up to
    // Champion.
    const bool hasBegun = Status > Idle && Status <= Champion;
    // A match has a winner exactly when the status is no longer InMatch; a save where the two
    // disagree is turned down.
    return hasBegun && IsComplete() && match && match->InvolvesSelf() && match->IsFinished() == (Status != InMatch) &&
           OpponentSimCheckpointElapsedSec >= 0;
}

// --- Whether there is a cup

bool WorldCupModel::CanParticipate()
{
    return GameManager::PlayerData().NowLevel() >= OpenLevel && GameManager::Resource().IsHaveAsset("WorldCup");
}

bool WorldCupModel::HasRemainingDailyChampionWins() const
{
    return Data.DailyChampionWinCount < DailyChampionWinLimit;
}

bool WorldCupModel::ShouldShowEntrance() const
{
    return CanParticipate() && (HasJoinedTournament() || CanStartTournament());
}

bool WorldCupModel::CanStartTournament() const
{
    // PendingClaim and Champion are not in the list, so a new cup has to wait until the prize is
    // taken and the rest is over.
    return CanParticipate() && ActivityScheduleHelper::IsWorldCupActivityOpen(DateTime::Now()) &&
           HasRemainingDailyChampionWins() && (Data.Status == Idle || Data.Status == Eliminated) &&
           !CupOrDuel::IsDuelPlayed();
}

// --- The clock. All follows from when the cup began, so that a match also ends while the game is closed.

void WorldCupModel::FollowCalendar(DateTime now)
{
    constexpr float Near = 0.05f;
    if (Data.DailyChampionWinDate != now.Date()) {
        Data.DailyChampionWinDate = DateTime::Today();
        Data.DailyChampionWinCount = 0;
        // Without an end time nobody is resting, so a champion of the day before is reset further
        // down in this same call.
        Data.PostTournamentCooldownEndLocal = {};
        SaveToLocal();
    }
    // A start less than an hour ahead is kept; its elapsed time stays 0 until the clock gets
    // there.
    if (IsInMatch() && Data.TournamentStartTime > DateTime::UtcNow().AddHours(1)) {
        ResetTournament(); // it began while the clock was ahead, and its match would not end before that time
        SaveToLocal();
    }
    // Several matches may have run out while the game was closed. Each pass either begins the next
    // round, whose time is counted from the same start, or leaves InMatch, so the loop ends after
    // the final at the latest.
    while (IsInMatch() && GetRoundPhaseElapsedSec(CurrentRound()) >= Duration)
        FinishCurrentMatch();
    if (Data.Status == Champion && !IsResting(now)) {
        ResetTournament();
        SaveToLocal();
    }
    // While the player is elsewhere, the opponent plays without looking.
    if (const float elapsed = GetRoundPhaseElapsedSec(CurrentRound());
        IsInMatch() && !isPlayerInLevel && Opponent().MatchTime() < elapsed - Near)
        Opponent().PlayAlone(elapsed, CurrentMatch().TimelineB);
}

bool WorldCupModel::IsResting(DateTime now) const
{
    const DateTime end = Data.PostTournamentCooldownEndLocal;
    // An end further off than a full cooldown does not count. With an end at 12:05 and the clock
    // put back to 11:00, 12:05 lies past 11:05 and the rest is over.
    return now < end && end <= now.AddMinutes(PostWinCooldownMinutes);
}

float WorldCupModel::GetRoundPhaseElapsedSec(WorldCupRound round) const
{
    if (round == WorldCupRound::None)
        return 0;
    const double elapsed = (DateTime::UtcNow() - Data.TournamentStartTime).TotalSeconds();
    // Held between 0 and one Duration. If that were 100 seconds, 250 seconds after the start would
    // give 100, 100 and 50 for rounds 1, 2 and 3.
    return static_cast<float>(std::clamp(elapsed - Duration * (static_cast<int>(round) - 1), 0.0, double{Duration}));
}

DateTime WorldCupModel::MatchEnd() const
{
    // Round 2 ends two Durations after the start. The start is kept in UTC, so the end is turned
    // into local time for the clock on screen.
    return Data.TournamentStartTime.AddSeconds(Duration * static_cast<int>(CurrentRound())).ToLocal();
}

// --- From the draw to the prize

void WorldCupModel::StartNewTournament(WorldCupBracket drawn)
{
    // Asked again here, since the event may have ended while the contestants gathered.
    if (!CanStartTournament())
        return;
    ResetTournament();
    // Writes the bracket part alone, and after the reset, which would otherwise wipe the new draw.
    // The count of the day's wins stays.
    static_cast<WorldCupBracket&>(Data) = std::move(drawn);
    Data.TournamentStartTime = DateTime::UtcNow();
    isPromotionPending = false;
    // Match 0 has to be the player's, as the current match is taken to be theirs throughout.
    BeginCurrentMatch(0);
}

void WorldCupModel::BeginCurrentMatch(int id)
{
    Data.Status = InMatch;
    Data.CurrentMatchId = id;
    Data.LockedAtLevel = 0;
    Data.OpponentSimCheckpointElapsedSec = 0;
    // Must go before SaveToLocal, which would write the old opponent's time over the checkpoint
    // just set to 0. The next call of Opponent then makes one for this round.
    opponent.reset();
    Analytics::Record("Champion Cup_match_start",
                      {{"match_id", std::to_string(id)}, {"round", static_cast<int>(CurrentRound())}});
    SaveToLocal();
}

void WorldCupModel::FinishCurrentMatch()
{
    WorldCupMatchRecord& match = CurrentMatch();
    // The opponent plays to the very end first, so that the winner is found from full scores.
    Opponent().PlayAlone(Duration, match.TimelineB);
    opponent.reset();
    match.WinnerSlotId = match.ResolveWinnerSlot();
    Data.LockedAtLevel = 0;
    const bool isWon = !match.IsLoser(WorldCupContestant::SelfSlot);
    // A won final leads to the prize, not to another round.
    isPromotionPending = isWon && match.Round() != WorldCupRound::GrandFinal;
    Data.Advance(Dice());
    if (isPromotionPending)
        return BeginCurrentMatch(Data.Matches.back().MatchId); // for which the player was paired just now
    Data.Status = isWon ? PendingClaim : Eliminated;
    // Adds 1 for a win and 0 otherwise. The win counts from here on, not from the claim.
    Data.DailyChampionWinCount += isWon;
    SaveToLocal();
}

void WorldCupModel::FinalizeEliminatedTournamentSession()
{
    // The main screen calls this at closing whatever the status, so a cup still being played or
    // waiting for its prize must pass untouched.
    if (Data.Status != Eliminated)
        return;
    ResetTournament();
    SaveToLocal();
}

std::vector<ItemData> WorldCupModel::ChampionRewards()
{
    return {{TotalItemData::Prop_ChangePos, 1},
            {TotalItemData::Prop_Grab, 1},
            {TotalItemData::Prop_Back, 1},
            {TotalItemData::Prop_Absorb, 1},
            {TotalItemData::Prop_AddOneStep, 1}};
}

std::vector<ItemData> WorldCupModel::ClaimChampionReward()
{
    constexpr int FirstReward = 100001;
    if (Data.Status != PendingClaim)
        return {};
    const bool isFirst = !std::exchange(Data.HasClaimedChampionReward, true);
    Analytics::Record("Champion Cup_champion_claim",
                      {{"reward_id", isFirst ? FirstReward : 0}, {"is_first_win", isFirst ? 1 : 0}});
    const DateTime next = DateTime::Now().AddMinutes(PostWinCooldownMinutes);
    // Resting makes sense only if another cup can follow. After the first win of the day 1 is
    // below 2, and with the event still open in five minutes the status becomes Champion; after
    // the second the cup is cleared at once.
    if (HasRemainingDailyChampionWins() && ActivityScheduleHelper::IsWorldCupActivityOpen(next)) {
        Data.Status = Champion;
        Data.PostTournamentCooldownEndLocal = next;
    } else {
        ResetTournament();
    }
    SaveToLocal();
    return ChampionRewards();
}

// --- The player's match

const WorldCupMatchRecord* WorldCupModel::GetSelfLastWonMatch() const
{
    const WorldCupMatchRecord* last = nullptr;
    // Goes on to the end, so the latest won match in the list is returned, or null if there is
    // none.
    for (const WorldCupMatchRecord& match : Data.Matches)
        if (match.WinnerSlotId == WorldCupContestant::SelfSlot)
            last = &match;
    return last;
}

WorldCupRound WorldCupModel::CurrentRound() const
{
    const WorldCupMatchRecord* match = GetCurrentMatch();
    return match ? match->Round() : WorldCupRound::None;
}

bool WorldCupModel::IsContestantLocked(const WorldCupMatchRecord& match, int slot) const
{
    // A lock is told of only while its match is being played; it is the flag on the last entry of
    // that timeline.
    return IsInMatch() && match.MatchId == Data.CurrentMatchId && match.TimelineOf(slot).Last().IsLocked;
}

WorldCupContestant WorldCupModel::GetContestant(int slot) const
{
    // The player is read afresh each time, the others come from the roster as drawn.
    return slot == WorldCupContestant::SelfSlot ? WorldCupBotProfileHelper::GetLiveSelfContestant()
                                                : Data.Roster.at(static_cast<size_t>(slot));
}

std::vector<WorldCupContestant> WorldCupModel::OtherGroupWinners(WorldCupRound round) const
{
    std::vector<WorldCupContestant> winners;
    for (const WorldCupMatchRecord& match : Data.Matches)
        if (match.Round() == round && !match.InvolvesSelf() && match.IsFinished())
            winners.push_back(GetContestant(match.WinnerSlotId));
    return winners;
}

// After a start of the game it goes on where it was last saved.
WorldCupBotLiveSimulator& WorldCupModel::Opponent()
{
    // Takes up the saved match time with a new random number. CurrentRound has to be the round of
    // the match it plays.
    if (!opponent)
        opponent.emplace(CurrentRound(), Dice().Next(), Data.OpponentSimCheckpointElapsedSec);
    return *opponent;
}

// Who is in a cup that cannot be played on begins another one. So does who never looked how one of last summer ended.
WorldCupModelData WorldCupModel::GetLocalModel()
{
    constexpr double Days = 3;
    WorldCupModelData stored = EventModel::GetLocalModel();
    const DateTime start = stored.TournamentStartTime.ToLocal(); // behind the summer's end, after a flight to the east
    const DateTime summerEnd = std::max(start, ActivityScheduleHelper::GetWorldCupNowActivePeriodEndTime(start));
    // Only a lost cup grows old; a prize still to be claimed is kept however long it takes.
    const bool isOldNews = stored.Status == Eliminated && DateTime::Now() > summerEnd.AddDays(Days);
    if (!stored.CanGoOn() || isOldNews)
        static_cast<WorldCupTournament&>(stored) = {};
    return stored;
}

void WorldCupModel::SaveToLocal()
{
    if (opponent)
        Data.OpponentSimCheckpointElapsedSec = opponent->MatchTime();
    EventModel::SaveToLocal();
}

// --- Levels

void WorldCupModel::SetPlayerInWorldCupLevel(bool isInLevel)
{
    Now(); // the opponent has played on until here
    // From now on either TickCurrentMatch or FollowCalendar moves the opponent, depending on this
    // flag.
    isPlayerInLevel = isInLevel;
}

// One that has fallen behind, as after a call, hurries without leaping.
void WorldCupModel::TickCurrentMatch(float seconds)
{
    constexpr float LeastStep = 0.15f, LongestStep = 0.35f;
    if (!IsInMatch())
        return;
    const float now = GetRoundPhaseElapsedSec(CurrentRound());
    WorldCupMatchRecord& match = CurrentMatch();
    // With the opponent at 10 seconds and the clock at 40, a frame of 0.02 brings it to 10.15 and
    // one of 2 seconds to 10.35. So it gains on the clock in small steps, and min keeps it from
    // running past.
    Opponent().PlayAgainst(match.TimelineA,
                           std::min(now, Opponent().MatchTime() + std::clamp(seconds, LeastStep, LongestStep)),
                           match.TimelineB);
}

bool WorldCupModel::TryAddComboScore(int points)
{
    if (points <= 0 || !IsInMatch() || IsSelfScoreLocked())
        return false;
    WorldCupTimeline& own = CurrentMatch().TimelineA;
    // An entry holds the new total, not the gain: 30 points on top of 120 are stored as 150.
    own.Append(GetRoundPhaseElapsedSec(CurrentRound()), own.GetFinalScore() + points, false);
    Data.PendingEntranceFlyScore += points;
    SaveToLocal();
    return true;
}

void WorldCupModel::OnLevelFailedOrQuit()
{
    if (!IsInMatch() || IsSelfScoreLocked())
        return;
    WorldCupMatchRecord& match = CurrentMatch();
    const int score = match.TimelineA.GetFinalScore();
    // The same score once more, now marked as locked. TryAddComboScore refuses points until
    // OnLevelWonUnlock adds an open entry.
    match.TimelineA.Append(GetRoundPhaseElapsedSec(match.Round()), score, true);
    Data.LockedAtLevel = GameManager::PlayerData().NowLevel();
    ++Data.ScoreLockCount;
    Analytics::Record("Champion Cup_score_locked", {{"match_id", std::to_string(match.MatchId)},
                                                    {"lock_trigger_reason", "failure"},
                                                    {"locked_duration", 0},
                                                    {"Level", Data.LockedAtLevel},
                                                    {"bot_score_at_lock", match.TimelineB.GetFinalScore()},
                                                    {"player_score_at_lock", score}});
    SaveToLocal();
}

void WorldCupModel::OnLevelWonUnlock()
{
    if (!IsSelfScoreLocked())
        return;
    WorldCupTimeline& own = CurrentMatch().TimelineA;
    // Repeats the score with the lock off; points missed meanwhile are not made up for.
    own.Append(GetRoundPhaseElapsedSec(CurrentRound()), own.GetFinalScore(), false);
    Data.LockedAtLevel = 0;
    SaveToLocal();
}

// --- What may be told by now

// Who is out watches how the others go on.
WorldCupRound WorldCupModel::GetDisplayRound() const
{
    if (Data.Status != Eliminated)
        return CurrentRound();
    // Asked from the latest round back. With rounds of 100 seconds, 150 seconds in the semi final
    // has had 50 and the quarter final its full 100, so the semi final is shown.
    return GetRoundPhaseElapsedSec(WorldCupRound::SemiFinal) >= Duration      ? WorldCupRound::GrandFinal
           : GetRoundPhaseElapsedSec(WorldCupRound::QuarterFinal) >= Duration ? WorldCupRound::SemiFinal
                                                                              : WorldCupRound::QuarterFinal;
}

int WorldCupModel::GetContestantScore(const WorldCupMatchRecord& match, int slot) const
{
    const WorldCupTimeline& points = match.TimelineOf(slot);
    const float elapsed = GetRoundPhaseElapsedSec(match.Round());
    // Opponents stand at 0 during the first moments of a match, whatever their timeline says; the
    // player's own points show at once.
    if (slot != WorldCupContestant::SelfSlot && elapsed < WorldCupRobotConfig::Get().Rubberband.MatchStartGraceSec)
        return 0;
    // The player's match grows as it is played, so its last total is the present one. Other
    // matches may already hold points for later, and are read at the time that has passed.
    return match.InvolvesSelf() ? points.GetFinalScore() : points.GetScoreAt(elapsed);
}

float WorldCupModel::GetProgress(const WorldCupMatchRecord& match, int slot) const
{
    const int target = WorldCupRobotConfig::Get().GetRoundConfig(match.Round()).TargetScore;
    // The bar is full at 1: 150 points of 120 give 1, not 1.25. A target of 0 counts as 1, which
    // avoids dividing by zero.
    return std::min(1.0f,
                    static_cast<float>(GetContestantScore(match, slot)) / static_cast<float>(std::max(1, target)));
}

bool WorldCupModel::ShouldRevealBracketMatchResult(const WorldCupMatchRecord& match) const
{
    // Matches among the others may have their winner before their time is up, so the result waits
    // for the end of the round.
    return match.IsFinished() && (match.InvolvesSelf() || GetRoundPhaseElapsedSec(match.Round()) >= Duration);
}
