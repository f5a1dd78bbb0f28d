#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"

// The boxes have run out. More come from the next level, from the offers, and every few minutes from an advertisement.
class MergeGetBoxMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;

private:
    void PlayLevel();
    void SeeOffers();
    void WatchAd();
    void RefreshAdsButton(bool isReady);
    static void Give(int boxes);

    Ref<SceneObject> m_Banner2;
    Ref<DelayButton> m_Button1;
    Ref<DelayButton> m_Button2;
    Ref<DelayButton> m_Button3;
    Ref<LocalizedText> m_AdsText;
    Ref<CountdownTimer> m_Timer; // until the next advertisement
    Ref<Text> levelBoxes;        // that the next one gives
    Ref<Text> adBoxes;
    int boxesForAd = 3;

    FIELDS(MergeGetBoxMenu, PopupMenuForm, m_Banner2, m_Button1, m_Button2, m_Button3, m_AdsText, m_Timer, levelBoxes,
           adBoxes, boxesForAd)
};
