#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/common/EventPopup.h"

// The party is over as soon as this opens. Whatever piñatas were left are opened now, and shown when it goes.
class PinataEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<SceneObject> textArea; // nothing was left
    Ref<SceneObject> rewardArea;
    Ref<SceneObject> slotRoot;
    std::vector<ItemData> rewards;

    FIELDS(PinataEndPanel, EventPopup, textArea, rewardArea, slotRoot)
};
