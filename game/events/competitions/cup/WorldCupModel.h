#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/common/EventModel.h"
#include "game/events/competitions/cup/WorldCupBotLiveSimulator.h"

ENUM(WorldCupStatus, Idle = 0, InMatch, Eliminated, PendingClaim, Champion)

// One cup, from the draw to its prize.
struct WorldCupTournament : WorldCupBracket {
    WorldCupStatus Status = WorldCupStatus::Idle;
    int CurrentMatchId = -1;                   // of the player: running, or the last one
    DateTime TournamentStartTime;              // UTC
    float OpponentSimCheckpointElapsedSec = 0; // up to here the opponent has played
    int LockedAtLevel = 0;                     // the lost level that locked the points; 0: they count
    int PendingEntranceFlyScore = 0;           // earned in levels, and not yet flown into the entrance
    bool ShowedEnterAnim = false;

    bool CanGoOn() const; // it runs or waits for the player, and nothing of it is lost

    FIELDS(WorldCupTournament, WorldCupBracket, Status, CurrentMatchId, TournamentStartTime,
           OpponentSimCheckpointElapsedSec, LockedAtLevel, PendingEntranceFlyScore, ShowedEnterAnim)
};

struct WorldCupModelData : WorldCupTournament {
    bool HasShownRulePanel = false;
    bool HasShownBracketGuide = false;
    bool HasShownProgressBarGuide = false;
    bool HasShownLockGuide = false;
    bool HasClaimedChampionReward = false; // ever
    int ScoreLockCount = 0;                // likewise
    DateTime LastAutoOpenStartPanelDate;
    DateTime DailyChampionWinDate;
    int DailyChampionWinCount = 0; // on that day
    DateTime PostTournamentCooldownEndLocal;

    FIELDS(WorldCupModelData, WorldCupTournament, HasShownRulePanel, HasShownBracketGuide, HasShownProgressBarGuide,
           HasShownLockGuide, HasClaimedChampionReward, ScoreLockCount, LastAutoOpenStartPanelDate,
           DailyChampionWinDate, DailyChampionWinCount, PostTournamentCooldownEndLocal)
};

// The Champion Cup: eight play, the player and seven that the game plays for. Three rounds of ten minutes follow each
// other by the clock, wherever the player is meanwhile. Points come from ordinary levels; whoever has more goes on. Two
// cups a day may be won, with a rest after the first.
class WorldCupModel : public EventModel<WorldCupModel, WorldCupModelData> {
public:
    static constexpr int OpenLevel = 50;

    // --- Whether there is a cup
    static bool CanParticipate();
    bool HasJoinedTournament() const { return !Data.Roster.empty(); }
    bool HasRemainingDailyChampionWins() const;
    bool IsInPostWinCooldown() const { return Data.Status == WorldCupStatus::Champion; }
    bool ShouldShowEntrance() const;
    bool CanStartTournament() const;

    // --- From the draw to the prize
    void StartNewTournament(WorldCupBracket drawn);
    void FinalizeEliminatedTournamentSession(); // the player has seen the result
    static std::vector<ItemData> ChampionRewards();
    std::vector<ItemData> ClaimChampionReward(); // once; whoever calls gives them in the same step

    // --- The player's match
    const WorldCupMatchRecord* GetCurrentMatch() const { return Data.GetMatch(Data.CurrentMatchId); }
    const WorldCupMatchRecord* GetSelfLastWonMatch() const;
    WorldCupRound CurrentRound() const; // None: there was no match yet
    bool IsInMatch() const { return Data.Status == WorldCupStatus::InMatch; }
    DateTime MatchEnd() const; // local
    bool IsSelfScoreLocked() const { return IsInMatch() && GetCurrentMatch()->TimelineA.Last().IsLocked; }
    bool IsContestantLocked(const WorldCupMatchRecord& match, int slot) const;
    WorldCupContestant GetContestant(int slot) const;
    WorldCupContestant GetCurrentOpponent() const { return GetContestant(GetCurrentMatch()->ContestantBId); }
    std::vector<WorldCupContestant> OtherGroupWinners(WorldCupRound round) const; // who goes on beside the player

    // A won round that the player has not been told of. After a restart the next one is running, and nothing is said.
    bool PendingPromotionPopup() const { return isPromotionPending && IsInMatch(); }
    void DismissPendingPromotionPopup() { isPromotionPending = false; }
    void PutOffPromotionPopup() { isPromotionPending = true; }

    // --- Levels
    void SetPlayerInWorldCupLevel(bool isInLevel);
    void TickCurrentMatch(float seconds); // the opponent plays on, and watches the player
    bool TryAddComboScore(int points);    // false: they do not count now
    void OnLevelFailedOrQuit();           // locks the score until a level is won
    void OnLevelWonUnlock();

    // --- What may be told by now
    WorldCupRound GetDisplayRound() const;
    float GetRoundPhaseElapsedSec(WorldCupRound round) const;
    int GetContestantScore(const WorldCupMatchRecord& match, int slot) const;
    float GetProgress(const WorldCupMatchRecord& match, int slot) const; // towards the round's target, up to 1
    bool ShouldRevealBracketMatchResult(const WorldCupMatchRecord& match) const;

    WorldCupModelData GetLocalModel() override;
    void SaveToLocal() override;

protected:
    void FollowCalendar(DateTime now) override;

private:
    WorldCupMatchRecord& CurrentMatch() { return *Data.GetMatch(Data.CurrentMatchId); }
    WorldCupBotLiveSimulator& Opponent();
    bool IsResting(DateTime now) const;
    void BeginCurrentMatch(int id);
    void FinishCurrentMatch();
    void ResetTournament() { static_cast<WorldCupTournament&>(Data) = {}; }

    std::optional<WorldCupBotLiveSimulator> opponent; // while a match runs
    bool isPromotionPending = false;
    bool isPlayerInLevel = false;

    FIELDS(WorldCupModel, void)
};
