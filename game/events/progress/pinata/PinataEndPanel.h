#pragma once

#include "game/events/common/EventEndPanel.h"

// The party is over. Whatever piñatas were left are opened now.
class PinataEndPanel : public EventEndPanel {
public:
    void OnInit(const Value& userData) override;

private:
    std::vector<ItemData> Settle() override;

    Ref<SceneObject> textArea; // nothing was left
    Ref<SceneObject> rewardArea;
    Ref<SceneObject> slotRoot;

    FIELDS(PinataEndPanel, EventEndPanel, textArea, rewardArea, slotRoot)
};
