/*
 * Fills a list with one entry for each contestant in the roster, the player's own in a look of its
 * own. Show then goes through the matches to find the score, lock and result that may be seen by
 * now.
 */
#include "engine/scene/LayoutLook.h"
#include "game/events/competitions/cup/WorldCupMatchPlayerController.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/ui/FillList.h"
#include "game/ui/PopupMenuForm.h"

// Who is in the cup and how each of them stands, at a glance.
class WorldCupMatchPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    static void Show(const WorldCupModel& cup, int slot, WorldCupMatchPlayerController& player);

    Ref<SceneObject> Players;

    FIELDS(WorldCupMatchPanel, PopupMenuForm, Players)
};
FORM(WorldCupMatchPanel)

void WorldCupMatchPanel::OnInit(const Value&)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    FillList(*Players, cup.Data.Roster, [&cup](WorldCupMatchPlayerController& player, const WorldCupContestant& each) {
        Show(cup, each.SlotId, player);
    });
}

// By the last match that has begun.
void WorldCupMatchPanel::Show(const WorldCupModel& cup, int slot, WorldCupMatchPlayerController& player)
{
    ApplyLook(player.ThisObject(), "CupPlayer", slot == WorldCupContestant::SelfSlot ? "self" : "other");
    player.Init(cup.GetContestant(slot));
    for (const WorldCupMatchRecord& match : cup.Data.Matches) {
        // Rounds still to come are passed over. Each match that fits overwrites the one before, so
        // the last in the list stays.
        if (match.Round() > cup.GetDisplayRound() || (slot != match.ContestantAId && slot != match.ContestantBId))
            continue;
        player.SetScore(cup.GetContestantScore(match, slot));
        player.ShowLock(cup.IsContestantLocked(match, slot));
        // ShowResult multiplies the colours it finds; brightness 1 leaves them alone, so calling
        // it for several matches does no harm.
        player.ShowResult(cup.ShouldRevealBracketMatchResult(match) && match.IsLoser(slot), 1);
    }
}
