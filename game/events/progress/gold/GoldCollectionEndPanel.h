#pragma once

#include "game/events/common/EventPopup.h"
#include "game/framework/language/LocalizedText.h"

// All carts are full, or the week is over. The mine is closed as soon as this opens, and whoever breaks off here misses
// nothing.
class GoldCollectionEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    Ref<LocalizedText> text;

    FIELDS(GoldCollectionEndPanel, EventPopup, text)
};
