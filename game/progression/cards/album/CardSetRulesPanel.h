#pragma once

#include "engine/ui/ScrollView.h"
#include "game/ui/screens/CommonRulesPanel.h"

// How the album works, on sheets beside each other. A swipe moves them, a tap closes them.
class CardSetRulesPanel : public CommonRulesPanel {
public:
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<ScrollView> scrollRect;
    bool isSwiped = false;

    FIELDS(CardSetRulesPanel, CommonRulesPanel, scrollRect)
};
