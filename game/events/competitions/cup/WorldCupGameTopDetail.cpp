/*
 * Passes the two contestants and their scores to the widgets; the slider calls it whenever a shown
 * score changes.
 */
#include "game/events/competitions/cup/WorldCupGameTopDetail.h"

COMPONENT(WorldCupGameTopDetail)

void WorldCupGameTopDetail::Init(const WorldCupContestant& self, const WorldCupContestant& target)
{
    Self->Init(self);
    Target->Init(target);
}

void WorldCupGameTopDetail::ShowScores(int self, int target)
{
    SelfScoreText->SetNumber(self);
    TargetScoreText->SetNumber(target);
}
