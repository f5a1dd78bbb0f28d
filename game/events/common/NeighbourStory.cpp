#include "game/events/common/NeighbourStory.h"

COMPONENT(NeighbourStory)

void NeighbourStory::Show(int headId)
{
    constexpr int Known = 10; // faces, from 0
    SetActive(headId >= 0 && headId < Known);
    if (IsActive())
        Story_Text->SetTerm("PersonRank.Neighbour" + std::to_string(headId));
}
