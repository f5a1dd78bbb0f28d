#pragma once

#include "game/events/common/EventPopup.h"

// The party is over as soon as this opens. Whatever piñatas were left are opened now, and shown when it goes.
class PinataEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    Ref<SceneObject> textArea; // nothing was left
    Ref<SceneObject> rewardArea;
    Ref<SceneObject> slotRoot;

    FIELDS(PinataEndPanel, EventPopup, textArea, rewardArea, slotRoot)
};
