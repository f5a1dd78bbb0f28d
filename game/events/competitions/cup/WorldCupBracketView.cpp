/*
 * Rebuilds the bracket on screen from the cup's matches and keeps a list of the avatars it made.
 * Show throws away the old copies and clones one for each side of each match up to the display
 * round, so a contestant has an avatar in each round reached. FollowScores updates these avatars
 * without building new ones. A pointer from Find is good only until the next Show.
 */
#include "game/events/competitions/cup/WorldCupBracketView.h"

#include "engine/scene/LayoutLook.h"
#include "engine/scene/SceneObject.h"
#include "game/events/competitions/cup/WorldCupModel.h"

COMPONENT(WorldCupBracketView)

namespace {

// The champion stays in the light.
float Brightness(const WorldCupMatchRecord& match, int slot)
{
    constexpr float Self = 0.75f, Winner = 0.5f, Loser = 0.4f;
    const bool isOut = match.IsLoser(slot);
    if (match.Round() == WorldCupRound::GrandFinal && !isOut)
        return 1;
    // The player stays at 0.75 even after losing; of two others the winner gets 0.5 and the loser
    // 0.4.
    return slot == WorldCupContestant::SelfSlot ? Self : isOut ? Loser : Winner;
}

} // namespace

void WorldCupBracketView::Show(const WorldCupModel& cup, const Tapped& tapped)
{
    for (const Avatar& avatar : std::exchange(avatars, {}))
        avatar.view->Destroy();
    UseHeight();
    for (const WorldCupMatchRecord& match : cup.Data.Matches) {
        // Later matches may already be known and played, and showing them would give results away.
        if (match.Round() > cup.GetDisplayRound())
            continue;
        for (const int slot : {match.ContestantAId, match.ContestantBId}) {
            SceneObject& copy = Template(cup, match.MatchId, slot).Clone(PlaceOf(match, slot).Get());
            copy.SetPosition({});
            copy.SetActive(true);
            auto& view = *copy.Get<WorldCupMatchPlayerController>();
            view.Init(cup.GetContestant(slot));
            // tapped is copied, since the button can be pressed long after Show has returned.
            view.Button().OnInit([tapped, slot, &view] { tapped(slot, view); });
            if (cup.ShouldRevealBracketMatchResult(match))
                view.ShowResult(match.IsLoser(slot), Brightness(match, slot));
            avatars.push_back({&view, match.MatchId, slot});
        }
    }
    FollowScores(cup);
}

// On screens between short and tall ones the tall bracket is smaller, as long as its faces are still the larger ones.
void WorldCupBracketView::UseHeight()
{
    constexpr float Tall = 1600, Least = 1300;
    const float height = Size().y;
    const bool isTall = height >= Least;
    ApplyLook(*this, isTall ? "tall" : "wide");
    // A height of 1450 gives the tall look at about 0.91, and 1200 the wide one. The wide look
    // needs its scale of 1 set, as an earlier Show may have shrunk the view.
    SetScale(isTall ? std::min(height / Tall, 1.0f) : 1);
}

const Ref<SceneObject>& WorldCupBracketView::PlaceOf(const WorldCupMatchRecord& match, int slot) const
{
    const auto& round = match.Round() == WorldCupRound::QuarterFinal ? QuarterFinal
                        : match.Round() == WorldCupRound::SemiFinal  ? SemiFinal
                                                                     : GrandFinal;
    // Each match takes two places in its round: the second side of match 3 stands at index 7, the
    // first side of match 5 at index 2.
    return round.at(static_cast<size_t>(2 * match.NumberInRound() + (slot != match.ContestantAId)));
}

const WorldCupMatchPlayerController& WorldCupBracketView::Template(const WorldCupModel& cup, int matchId,
                                                                   int slot) const
{
    const bool isNow = matchId == cup.Data.CurrentMatchId;
    if (slot == WorldCupContestant::SelfSlot)
        return isNow ? *OtherSelf : *CurSelf;
    return isNow ? *CurTarget : *OtherTarget;
}

void WorldCupBracketView::FollowScores(const WorldCupModel& cup)
{
    for (const Avatar& avatar : avatars)
        if (const WorldCupMatchRecord* match = cup.Data.GetMatch(avatar.matchId)) {
            avatar.view->SetScore(cup.GetContestantScore(*match, avatar.slot));
            avatar.view->ShowLock(cup.IsContestantLocked(*match, avatar.slot));
        }
}

WorldCupMatchPlayerController* WorldCupBracketView::Find(int slot) const
{
    // A slot's later matches stand later in the list, so a search from the back finds its latest
    // round.
    const auto last = std::ranges::find(avatars.rbegin(), avatars.rend(), slot, &Avatar::slot);
    return last == avatars.rend() ? nullptr : last->view.Get();
}
