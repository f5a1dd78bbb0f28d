#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/merge/halloween/GuestRows.h"
#include "game/ui/widgets/DelayButton.h"

// Something that can be sewn for a guest, and how much thread it takes. It is grey as long as there is not enough.
class HalloweenDecorateButton : public Component {
public:
    void Show(const DRCharacterDecorateItem& newPiece, const std::string& picture, int thread);
    void Refresh(int thread);
    void OnTap(Action tap) { btn->OnInit(std::move(tap)); }
    const DRCharacterDecorateItem& Piece() const { return piece; }

private:
    Ref<DelayButton> btn;
    Ref<Image> icon;
    Ref<Text> num;
    DRCharacterDecorateItem piece;

    FIELDS(HalloweenDecorateButton, Component, btn, icon, num)
};
