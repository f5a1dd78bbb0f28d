/*
 * Draws a knockout of eight, plays out matches between bots at once and leaves those of the player
 * open. Draw makes the four quarter-finals and calls Advance, which adds a later match as soon as
 * both of its feeders have a winner. Once the player's match has its WinnerSlotId, Advance has to
 * be called again.
 */
#include "game/events/competitions/cup/WorldCupBracket.h"

#include "engine/core/Random.h"
#include "game/events/competitions/cup/WorldCupBotLiveSimulator.h"
#include "game/events/competitions/cup/WorldCupBotProfileHelper.h"

#include <algorithm>

namespace {

constexpr int Players = 8, FirstSemiFinal = 4, GrandFinal = 6;

} // namespace

std::string GetRoundTitleTerm(WorldCupRound round)
{
    return round == WorldCupRound::GrandFinal  ? "WorldCup.Grand Final"
           : round == WorldCupRound::SemiFinal ? "WorldCup.Semi Final"
                                               : "WorldCup.Quarter Final";
}

WorldCupRound WorldCupMatchRecord::Round() const
{
    return MatchId < FirstSemiFinal ? WorldCupRound::QuarterFinal
           : MatchId < GrandFinal   ? WorldCupRound::SemiFinal
                                    : WorldCupRound::GrandFinal;
}

int WorldCupMatchRecord::NumberInRound() const
{
    return MatchId < FirstSemiFinal ? MatchId : MatchId < GrandFinal ? MatchId - FirstSemiFinal : 0;
}

int WorldCupMatchRecord::ResolveWinnerSlot() const
{
    const int a = TimelineA.GetFinalScore(), b = TimelineB.GetFinalScore();
    // At 5000 each, with A there at 580 seconds and B at 560, B wins; if both got there at the
    // same time, A does.
    const bool isFirstAhead = a != b ? a > b : TimelineA.GetFirstReachTime(a) <= TimelineB.GetFirstReachTime(b);
    return isFirstAhead ? ContestantAId : ContestantBId;
}

WorldCupBracket WorldCupBracket::Draw(Random& random)
{
    WorldCupBracket drawn;
    drawn.Roster = WorldCupBotProfileHelper::CreateRoster(random);
    for (int id = 0; id < FirstSemiFinal; ++id)
        drawn.AddMatch(id, 2 * id, 2 * id + 1, random);
    // Quarter-finals 1 to 3 are decided by now, so match 5 is added here, while match 4 waits for
    // the player's.
    drawn.Advance(random);
    return drawn;
}

void WorldCupBracket::Advance(Random& random)
{
    // Going upward lets a match that is decided on being added feed the final in the same pass:
    // once the player is out, 4 and 6 can follow together.
    for (int id = FirstSemiFinal; id <= GrandFinal; ++id) {
        // The lower feeder gives side A, which keeps slot 0 first all the way to the final;
        // InvolvesSelf relies on that.
        const int feeder = 2 * (id - FirstSemiFinal);
        const int first = WinnerOf(feeder), second = WinnerOf(feeder + 1);
        if (!GetMatch(id) && first >= 0 && second >= 0)
            AddMatch(id, first, second, random);
    }
}

bool WorldCupBracket::IsComplete() const
{
    // Checks that the slots fit together, not that the cup is over: undecided matches pass.
    const auto isPlayer = [](int slot) { return slot >= 0 && slot < Players; };
    return Roster.size() == Players && std::ranges::all_of(Matches, [&](const WorldCupMatchRecord& match) {
               const int a = match.ContestantAId, b = match.ContestantBId, winner = match.WinnerSlotId;
               return isPlayer(a) && isPlayer(b) && (!match.IsFinished() || winner == a || winner == b);
           });
}

void WorldCupBracket::AddMatch(int id, int slotA, int slotB, Random& random)
{
    // Adding to the vector can move the matches, so a pointer from GetMatch must not be used after
    // this.
    WorldCupMatchRecord& match = Matches.emplace_back();
    match.MatchId = id;
    match.ContestantAId = slotA;
    match.ContestantBId = slotB;
    if (match.InvolvesSelf())
        return;
    for (WorldCupTimeline* side : {&match.TimelineA, &match.TimelineB})
        WorldCupBotLiveSimulator(match.Round(), random.Next())
            .PlayAlone(match.DurationSec, *side, WorldCupBotLiveSimulator::Exact);
    match.WinnerSlotId = match.ResolveWinnerSlot();
}

const WorldCupMatchRecord* WorldCupBracket::GetMatch(int id) const
{
    const auto match = std::ranges::find(Matches, id, &WorldCupMatchRecord::MatchId);
    return match == Matches.end() ? nullptr : &*match;
}

WorldCupMatchRecord* WorldCupBracket::GetMatch(int id)
{
    return const_cast<WorldCupMatchRecord*>(std::as_const(*this).GetMatch(id));
}

int WorldCupBracket::WinnerOf(int id) const
{
    const WorldCupMatchRecord* match = GetMatch(id);
    return match ? match->WinnerSlotId : -1;
}
