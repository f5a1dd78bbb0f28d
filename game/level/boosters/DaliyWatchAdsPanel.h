#pragma once

#include "game/framework/TotalItemData.h"
#include "game/ui/SimpleForm.h"

#include <vector>

class UICommonController;

// One of up to three boosters that can help the running level now. It works at once; there is no other way out, for it
// has been paid for.
class DaliyWatchAdsPanel : public SimpleForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override {}
    void OnRelease() override;

private:
    void SetPropItem(UICommonController& cell, const TotalItemData& type);
    void Pick(const TotalItemData& type);
    void ShakePictures();
    void BobArrows();

    Ref<SceneObject> PropItem_Trans;
    std::vector<Ref<SceneObject>> pictures;
    std::vector<Ref<SceneObject>> arrows; // for those who have never picked one
    Tween sequence;
    Tween arrowSequence;

    FIELDS(DaliyWatchAdsPanel, SimpleForm, PropItem_Trans)
};
