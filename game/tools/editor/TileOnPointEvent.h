#pragma once

#include "engine/text/Text.h"
#include "game/tools/editor/AnviloOnPointEvent.h"

// A tile in the level editor: its picture on a plate, what is attached to it, and the number of its cell.
class TileOnPointEvent : public AnviloOnPointEvent {
public:
    void SetColor(::Color color) override;
    void SetFace(Sprite sprite) { Face->SetSprite(std::move(sprite)); }
    void SetAttachSprite(const Sprite& sprite); // none hides it
    void SetIndex(int cell, bool isShown);

private:
    Ref<Image> Face;
    OptionalRef<Image> attachmentImg;
    Ref<Text> IndexLabel;

    FIELDS(TileOnPointEvent, AnviloOnPointEvent, Face, attachmentImg, IndexLabel)
};
