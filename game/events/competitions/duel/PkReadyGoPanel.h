/*
 * Declares a form that runs by itself: OnInit sets the starting places, OnShow starts the one
 * routine, and that routine hides the form at its end.
 */
#pragma once

#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"

// Before a level: both players slide in and meet.
class PkReadyGoPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { hurry.Update(); }
    void OnClose() override {} // it goes by itself
    void OnHide() override { hurry.End(); }
    bool UseEntryAnim() const override { return false; }

private:
    // Has to reach its end for the form to go, as closing is switched off above.
    Routine ShowAnim();

    Ref<::PkSorce> PkSorce;
    Ref<SceneObject> SelfTrans;
    Ref<SceneObject> TargetTrans;
    Ref<::Group> VsGroup;
    Ref<::Group> Bg_Image;
    TapToHurry hurry;

    FIELDS(PkReadyGoPanel, PopupMenuForm, PkSorce, SelfTrans, TargetTrans, VsGroup, Bg_Image)
};
