#pragma once

#include "game/events/common/EventEndPanel.h"
#include "game/framework/language/LocalizedText.h"

// All carts are full, or the week is over. Full ones that were not paid yet are paid now.
class GoldCollectionEndPanel : public EventEndPanel {
public:
    void OnInit(const Value& userData) override;

private:
    std::vector<ItemData> Settle() override;

    Ref<LocalizedText> text;

    FIELDS(GoldCollectionEndPanel, EventEndPanel, text)
};
