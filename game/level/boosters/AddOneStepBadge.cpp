/*
 * Switches the parts of the badge so that they fit one of the states Hold, Buy and Ad, or a free
 * use.
 */
#include "game/level/boosters/AddOneStepBadge.h"

#include "engine/scene/SceneObject.h"

COMPONENT(AddOneStepBadge)

void AddOneStepBadge::UpdateAddOneStepBadgeVisual(PropAdState state, int count, int price)
{
    constexpr float AboveThePrice = 26, Usual = 6;
    AddOneStepObj->SetActive(state == PropAdState::Hold);
    BuyAddOneObj->SetActive(state == PropAdState::Buy);
    AddOneTileAdBadgeObj->SetActive(state == PropAdState::Ad);
    AddOneTileFreeBannerObj->SetActive(state == PropAdState::Ad);
    // Cleared on each update, or a badge once shown as free would stay so.
    AddOneStep_Free->SetActive(false);
    AddOneImageRect->SetPosition({0, state == PropAdState::Buy ? AboveThePrice : Usual});
    AddOneStep_Text->SetNumber(count);
    BuyAddOneText->SetNumber(price);
}

void AddOneStepBadge::ShowFree()
{
    // Hold puts away price and advertisement and sets the usual height; then the count gives way
    // to the free sign.
    UpdateAddOneStepBadgeVisual(PropAdState::Hold, 0, 0);
    AddOneStepObj->SetActive(false);
    AddOneStep_Free->SetActive(true);
}
