#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"

// Three ways to more hammers: a level, an ad every few minutes, a box from the shop.
class ChristmasSmallTownGetMoreMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void RefreshAdsButton();
    void OnClickAdsButton();
    void OnClickLevelButton();

    Ref<DelayButton> levelBtn;
    Ref<DelayButton> shopBtn;
    Ref<DelayButton> adsBtn;
    Ref<CountdownTimer> m_Timer;

    FIELDS(ChristmasSmallTownGetMoreMenu, PopupMenuForm, levelBtn, shopBtn, adsBtn, m_Timer)
};
