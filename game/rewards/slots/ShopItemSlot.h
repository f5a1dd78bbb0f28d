#pragma once

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/ItemSlot.h"

// A line of what an offer holds: the thing on the left, how many on the right. An end to advertisements has no number,
// but words.
class ShopItemSlot : public ItemSlot {
public:
    void OnReset() override;

    static std::string CoinText(int num); // "12 345"

protected:
    void WhenCreated() override { term = itemNumText->Get<LocalizedText>(); }
    void ShowAmount() override;

private:
    void ShowWords(bool areWords);

    Ref<LocalizedText> term; // on the number's text; sleeps while there is a number

    FIELDS(ShopItemSlot, ItemSlot)
};
