/*
 * Declares the purchase form and the Opening that has to be passed to it: the scene, its price,
 * and what to run once it is bought.
 */
#pragma once

#include "engine/text/Text.h"
#include "game/ui/PopupMenuForm.h"

// A scene for sale, as large as the screen.
class BuyBGPanel : public PopupMenuForm {
public:
    struct Opening {
        int bgIndex = 1;
        int coinNum = 600;
        Action buySuccessAction;
    };
    void OnInit(const Value& userData) override;

private:
    void ShowPicture();
    void Buy();

    Ref<Image> BG_Image;
    Ref<DelayButton> Buy_Btn;
    Ref<Text> Coin_Num;
    Opening offer;

    FIELDS(BuyBGPanel, PopupMenuForm, BG_Image, Buy_Btn, Coin_Num)
};
