#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/merge/board/Prop.h"
#include "game/ui/PopupMenuForm.h"

// Asks before a soap bubble on the board bursts with all that is in it, or before what is in it is bought free. It is
// opened with true for the one, false for the other, and is about the chosen prop. Its time waits meanwhile.
class MergeConfirmMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    bool IsInBubble() const;
    void Burst();
    void BuyFree();

    Ref<Image> m_TargetImage;
    Ref<SceneObject> m_PopText;
    Ref<DelayButton> m_PopButton;
    Ref<DelayButton> m_CancelButton;
    Ref<DelayButton> m_TipButton;
    Ref<SceneObject> m_UseCoinText;
    Ref<DelayButton> m_CoinBuyButton;
    Ref<Text> m_CoinCostText;
    Ref<Prop> selectedProp;

    FIELDS(MergeConfirmMenu, PopupMenuForm, m_TargetImage, m_PopText, m_PopButton, m_CancelButton, m_TipButton,
           m_UseCoinText, m_CoinBuyButton, m_CoinCostText)
};
