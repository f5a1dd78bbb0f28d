/*
 * Puts a piece on the button with its picture and price, and picks the look by the thread there
 * is: exactly enough already counts as ready.
 */
#include "game/events/merge/halloween/HalloweenDecorateButton.h"

#include "engine/scene/LayoutLook.h"

COMPONENT(HalloweenDecorateButton)

void HalloweenDecorateButton::Show(const DRCharacterDecorateItem& newPiece, const std::string& picture, int thread)
{
    piece = newPiece;
    icon->SetSprite(picture);
    num->SetNumber(piece.Cost);
    SetActive(true);
    Refresh(thread);
    Pop();
}

void HalloweenDecorateButton::Refresh(int thread)
{
    ApplyLook(*this, thread < piece.Cost ? "poor" : "ready");
}
