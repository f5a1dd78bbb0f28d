#pragma once

#include "game/ui/PopupMenuForm.h"

// The base of the popups with the rules of an event: the pages pop in one after another, then any tap closes it.
class CommonRulesPanel : public PopupMenuForm {
public:
    void OnShowInit(UIFormAction showInitSuccessAction, const Value& userData) override;
    void OnShow(UIFormAction showSuccessAction, const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide(Action hideSuccessAction, const Value& userData) override;
    void OnReset() override;

private:
    std::vector<Ref<SceneObject>> guides;
    bool isAnimFinish = false;
    Tween pages;

    FIELDS(CommonRulesPanel, PopupMenuForm, guides)
};
