/*
 * Gives the leaves of one part their levels and resets them with it.
 */
#include "game/events/seasonal/frog/FrogJumpScrollPanel.h"

COMPONENT(FrogJumpScrollPanel)

void FrogJumpScrollPanel::Init(int index)
{
    // Part 1 starts at 2, part 8 at 23.
    int level = index == 0 ? 0 : index * 3 - 1;
    for (const Ref<FrogLeafManager>& leaf : LeafManagers)
        leaf->Init(level++);
}

void FrogJumpScrollPanel::OnReset()
{
    for (const Ref<FrogLeafManager>& leaf : LeafManagers)
        leaf->OnReset();
}
