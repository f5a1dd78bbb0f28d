#pragma once

#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"

// After a won level: the gloves fly in, one of them strikes the rival, who has something to say about it. It is opened
// with the number of those words, or 0.
class PkGameShowPkSorcePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { hurry.Update(); }
    void OnHide() override { hurry.End(); }
    bool UseEntryAnim() const override { return false; }

private:
    Routine Answer();
    Routine Strike();

    Ref<::PkSorce> PkSorce;
    Ref<SceneObject> AnimObjs;
    Ref<Image> SelfHead;
    Ref<Image> HeadImage; // the rival
    Ref<Image> Glove;
    Ref<Particles> Bang;
    Ref<::Group> TextBgGroup;
    Ref<SceneObject> GuideTextsParent; // the words, each called like its number
    int words = 0;
    bool isSeen = false;
    TapToHurry hurry;

    FIELDS(PkGameShowPkSorcePanel, PopupMenuForm, PkSorce, AnimObjs, SelfHead, HeadImage, Glove, Bang, TextBgGroup,
           GuideTextsParent)
};
