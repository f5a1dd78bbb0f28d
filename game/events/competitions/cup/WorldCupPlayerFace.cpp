/*
 * Fills the portrait and name widgets of a face from the contestant it is given.
 */
#include "game/events/competitions/cup/WorldCupPlayerFace.h"

#include "game/ui/HeadPortraitLoader.h"

COMPONENT(WorldCupPlayerFace)

void WorldCupPlayerFace::Init(const WorldCupContestant& contestant)
{
    HeadPortraitLoader::LoadToImage(*HeadImage, contestant.Head);
    NameText->SetText(contestant.Name);
}
