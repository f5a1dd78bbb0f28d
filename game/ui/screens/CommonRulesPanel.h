#pragma once

#include "game/ui/PopupMenuForm.h"

// The base of the popups with the rules of an event: the pages pop in one after another, then any tap closes it.
class CommonRulesPanel : public PopupMenuForm {
public:
    bool UseEntryAnim() const override { return false; }
    void OnShowInit() override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override { pages.Kill(); }

protected:
    void Appear() override;
    void Disappear() override;

    std::vector<Ref<SceneObject>> guides;
    bool isAnimFinish = false; // all of them are there

private:
    Tween pages;

    FIELDS(CommonRulesPanel, PopupMenuForm, guides)
};
