/*
 * Picks the text by the number of the face, and hides itself for a number outside 0 to 9.
 */
#include "game/events/common/NeighbourStory.h"

#include "game/events/common/NeighbourFaces.h"

COMPONENT(NeighbourStory)

void NeighbourStory::Show(int headId)
{
    SetActive(headId >= 0 && headId < NeighbourFaces::Count);
    if (IsActive())
        Story_Text->SetTerm("PersonRank.Neighbour" + std::to_string(headId));
}
