#pragma once

#include "game/ui/widgets/ItemSlot.h"

// What a set brings, on its page. A single coin stands for all of them; other things have their number at the lower
// right.
class CardSetRewardSlot : public ItemSlot {
protected:
    void ShowAmount() override;
    std::string PictureKey() const override;

private:
    FIELDS(CardSetRewardSlot, ItemSlot)
};
