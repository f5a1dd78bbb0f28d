/*
 * Dresses a tile on the editor's board: one tint goes to the plate, the picture and the attachment
 * alike, and the attachment image, being optional, is touched only where there is one.
 */
#include "game/tools/editor/TileOnPointEvent.h"

COMPONENT(TileOnPointEvent)

void TileOnPointEvent::SetColor(::Color color)
{
    AnviloOnPointEvent::SetColor(color);
    Face->SetColor(color);
    if (attachmentImg)
        attachmentImg->SetColor(color);
}

void TileOnPointEvent::SetAttachSprite(const Sprite& sprite)
{
    if (!attachmentImg)
        return;
    attachmentImg->SetActive(static_cast<bool>(sprite));
    if (sprite)
        attachmentImg->SetSprite(sprite);
}

void TileOnPointEvent::SetIndex(int cell, bool isShown)
{
    SetName(std::to_string(cell));
    IndexLabel->SetText(std::to_string(cell));
    IndexLabel->SetActive(isShown);
}
