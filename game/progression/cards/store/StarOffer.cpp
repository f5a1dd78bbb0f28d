/*
 * Turns one row of the reward table into a chest with a price button. It keeps a copy of the row,
 * and passes itself to the callbacks so that the store can read the offer and its place.
 */
#include "game/progression/cards/store/StarOffer.h"

#include "engine/render/Image.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(StarOffer)

void StarOffer::Init(const CardStarReward& offered, ActionOf<StarOffer&> look, ActionOf<StarOffer&> buy)
{
    reward = offered;
    SetName("Chest" + std::to_string(reward.ID));
    box->SetSkins({"box" + std::to_string(reward.ID)});
    box->ShowFrame("open", 0);
    starText->SetTerm(std::to_string(reward.StarNum));
    AnviloUtility::SetBtnEvent(*chest, [this, look = std::move(look)] { look(*this); });
    starBtn->OnInit([this, buy = std::move(buy)] { buy(*this); });
}

void StarOffer::ShowPrice(bool isAffordable)
{
    Colour(*starBtn, *starText, isAffordable, 'm');
}

void StarOffer::Colour(DelayButton& button, LocalizedText& price, bool isAffordable, char shape)
{
    const std::string colour = isAffordable ? "leaf" : "stone";
    // The name is put together from colour and shape: an affordable star price gives
    // Kit[btn_leaf_m], a used daily pack Kit[btn_stone_l].
    button.FindBelow("Face")->Get<Image>()->SetSprite("Kit[btn_" + colour + "_" + shape + "]");
    price.SetMaterialPreset(isAffordable ? MaterialPresetName::Btn_Green : MaterialPresetName::Btn_Grey);
}
