/*
 * Adds a hand to the guide that is drawn over its siblings and hidden on reset.
 */
#include "game/progression/pass/TilePassGuideMenu.h"

FORM(TilePassGuideMenu)

void TilePassGuideMenu::Showhand(Vec3 place)
{
    hand->SetWorldPosition(place);
    hand->SetAsLastSibling();
    hand->SetActive(true);
}

void TilePassGuideMenu::OnReset()
{
    NPCGuideMenu::OnReset();
    HideHand();
}
