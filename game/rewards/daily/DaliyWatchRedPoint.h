#pragma once

#include "engine/scene/SceneObject.h"

// A dot on a button that leads to a rewarded advertisement, seen as long as one is ready.
class DaliyWatchRedPoint : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void RewardAdLoad(bool isReady) { RedPoint_Obj->SetActive(isReady); }

    Ref<SceneObject> RedPoint_Obj;

    FIELDS(DaliyWatchRedPoint, Component, RedPoint_Obj)
};
