#pragma once

#include "engine/text/Text.h"
#include "game/events/merge/board/Prop.h"
#include "game/ui/widgets/DelayButton.h"

class MergeMainMenuBase;

// Three ways to end a bubble: burst it with what is inside, or set that free for an advertisement or for coins.
class BubbleOperationBox : public Component {
public:
    void Show(MergeMainMenuBase& newMenu, Prop& newProp, Vec3 place);
    void Hide();
    bool IsAbout(const Prop& other) const { return IsActive() && prop == &other; }

    static int PriceOf(const Prop& prop);         // in coins; 0: it is not for sale
    static bool CanBeFreedByAd(const Prop& prop); // now; a few a day, and not one right after the other

private:
    void WatchAd();
    static void Free(const Ref<Prop>& bubble, const Ref<MergeMainMenuBase>& menu);

    Ref<SceneObject> m_Body;
    Ref<SceneObject> m_Box;
    Ref<DelayButton> m_PunctureButton;
    Ref<DelayButton> m_AdsBuyButton;
    Ref<DelayButton> m_CoinBuyButton;
    Ref<Text> m_CoinCostText;
    Ref<MergeMainMenuBase> menu;
    Ref<Prop> prop;

    FIELDS(BubbleOperationBox, Component, m_Body, m_Box, m_PunctureButton, m_AdsBuyButton, m_CoinBuyButton,
           m_CoinCostText)
};
