/*
 * Keeps no amounts of its own: the stars and the time of the last daily pack are in the album's
 * data, and the fields only point to widgets. A purchase therefore changes the data first and then
 * calls ShowStars or ShowDailyPack, which read it anew.
 */
#pragma once

#include "game/framework/events/GameEvents.h"
#include "game/progression/cards/store/StarOffer.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/NewItemPromptBox.h"

// The star market: chests for spare stars, and once a day the best pack for coins.
class CardSetStorePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ShowStars();
    void ShowDailyPack();
    void LookInto(const StarOffer& offer);
    void Buy(const StarOffer& offer);
    void BuyDailyPack();
    // Coins can change while the panel is open, for instance through its own purchase.
    void OnCoinNumChange(const CoinNumChangeEventArgs&) { ShowDailyPack(); }

    Ref<LocalizedText> starNum;
    Ref<SceneObject> Offers;
    Ref<NewItemPromptBox> newItemPromptBox;
    Ref<DelayButton> coinBtn;
    Ref<LocalizedText> coinText;
    Ref<SceneObject> limitText;
    Ref<LocalizedText> refreshText;
    Ref<CountdownTimer> countdownTimer;

    FIELDS(CardSetStorePanel, PopupMenuForm, starNum, Offers, newItemPromptBox, coinBtn, coinText, limitText,
           refreshText, countdownTimer)
};
