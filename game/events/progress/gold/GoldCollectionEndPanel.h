#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/common/EventPopup.h"
#include "game/framework/language/LocalizedText.h"

// All carts are full, or the week is over. The mine is closed as soon as this opens, and whoever breaks off here misses
// nothing.
class GoldCollectionEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<LocalizedText> text;
    std::vector<ItemData> rewards; // of carts that were full, and not yet paid

    FIELDS(GoldCollectionEndPanel, EventPopup, text)
};
