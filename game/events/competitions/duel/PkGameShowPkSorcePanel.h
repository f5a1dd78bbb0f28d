#pragma once

#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"

// After a won level: the gloves fly in, and the rival has something to say about it. It is opened with the number of
// those words, or 0.
class PkGameShowPkSorcePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { hurry.Update(); }
    void OnHide() override { hurry.End(); }
    bool UseEntryAnim() const override { return false; }

private:
    Routine Speak(int words);

    Ref<::PkSorce> PkSorce;
    Ref<SceneObject> AnimObjs;
    Ref<Image> HeadImage;
    Ref<::Group> TextBgGroup;
    Ref<SceneObject> GuideTextsParent; // the words, each called like its number
    int words = 0;
    bool isSeen = false;
    TapToHurry hurry;

    FIELDS(PkGameShowPkSorcePanel, PopupMenuForm, PkSorce, AnimObjs, HeadImage, TextBgGroup, GuideTextsParent)
};
