#pragma once

#include "game/meta/shop/packs/GiftPackMenuBase.h"

// Three packs, to be bought one after the other; behind the third the first one comes again. Those that have to wait
// show their price and a padlock.
class CommonGiftMenu_CircularThree : public GiftPackMenuBase {
protected:
    void BindLayout() override;
    void OnBuySuccess() override;

private:
    size_t ReadStep();
    void BtnEvent();
    void PlayNextGiftUnlockAnim();

    size_t curPackBuyLevel = 0;                // which one is on sale
    int packBuyLevelKey = 10000;               // of this offer: a new one begins with the first
    std::vector<Ref<DelayButton>> GreyButtons; // of the second and the third
    std::vector<Ref<LocalizedText>> GreyPriceText;
    std::vector<Ref<Puppet>> lockRigforms;

    FIELDS(CommonGiftMenu_CircularThree, GiftPackMenuBase, packBuyLevelKey, GreyButtons, GreyPriceText, lockRigforms)
};
