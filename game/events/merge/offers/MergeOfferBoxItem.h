#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

// A pack of boxes. It is the next one, waits for the one before it, or has been bought.
class MergeOfferBoxItem : public Component {
public:
    void Init(const DRMergeOffer& pack, int next); // the number of the one that can be bought
    void OnBuy(Action buy) { GreenBtn->OnInit(std::move(buy)); }
    void PlayUnLockAnim(Action then);

private:
    void ShowThatItWaits();

    Ref<SceneObject> HaveChooseBgImage;
    Ref<SceneObject> HaveBuyOkImage;
    Ref<DelayButton> GrayBtn;
    Ref<DelayButton> GreenBtn;
    Ref<Puppet> LockRigform;
    Ref<LocalizedText> GrayBuyText;
    Ref<LocalizedText> GreenBuyText;
    Ref<Text> RewardNumText;

    FIELDS(MergeOfferBoxItem, Component, HaveChooseBgImage, HaveBuyOkImage, GrayBtn, GreenBtn, LockRigform, GrayBuyText,
           GreenBuyText, RewardNumText)
};
