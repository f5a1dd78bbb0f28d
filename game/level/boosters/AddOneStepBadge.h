/*
 * Holds the parts of the badge on the plus and the calls that change them. The picture and the
 * text preset are set on their own; state, count and price go together through one update, which
 * also ends what ShowFree has shown.
 */
#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/level/model/boosters/PropPrices.h"

// What the plus on the rack says: how many the player has, or what one costs.
class AddOneStepBadge : public Component {
public:
    void SetAddOneStepImage(const std::string& sprite) { AddOneStepImage->SetSprite(sprite); }
    void SetAddOneStepMaterial(const std::string& preset) { AddOneStepText->SetPreset(preset); }
    void UpdateAddOneStepBadgeVisual(PropAdState state, int count, int price);
    void ShowFree(); // this time

private:
    Ref<Image> AddOneStepImage;
    Ref<SceneObject> AddOneImageRect;
    Ref<SceneObject> AddOneStepObj;
    Ref<Text> AddOneStep_Text;
    Ref<SceneObject> BuyAddOneObj;
    Ref<Text> BuyAddOneText;
    Ref<SceneObject> AddOneTileAdBadgeObj;
    Ref<SceneObject> AddOneTileFreeBannerObj;
    // Takes the text preset, unlike AddOneStep_Text, which shows the count.
    Ref<Text> AddOneStepText;
    Ref<SceneObject> AddOneStep_Free;

    FIELDS(AddOneStepBadge, Component, AddOneStepImage, AddOneImageRect, AddOneStepObj, AddOneStep_Text, BuyAddOneObj,
           BuyAddOneText, AddOneTileAdBadgeObj, AddOneTileFreeBannerObj, AddOneStepText, AddOneStep_Free)
};
