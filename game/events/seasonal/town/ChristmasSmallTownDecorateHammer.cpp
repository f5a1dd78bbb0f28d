/*
 * Shows the price of a building's next stage, in a look that tells whether it can be decorated
 * now; a price of 0 hides the whole component.
 */
#include "game/events/seasonal/town/ChristmasSmallTownDecorateHammer.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

COMPONENT(ChristmasSmallTownDecorateHammer)

void ChristmasSmallTownDecorateHammer::Show(int building)
{
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    const int price = town.GetTargetStateConsumeNum(building);
    SetActive(price > 0);
    ApplyLook(*this, town.IsCanDecorate(building) ? "enough" : "short");
    consumeNumText->SetNumber(price);
}
