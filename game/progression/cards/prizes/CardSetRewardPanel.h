#pragma once

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/progression/cards/prizes/CardSetRewardArea.h"
#include "game/rewards/panels/RewardPanel.h"

// A set is complete: its cover leaps out of the album, and what it brings stands below.
class CardSetRewardPanel : public RewardPanel {
public:
    void SetCardSet(int cardSetId);
    RewardArea* CustomRewardArea() const override { return rewardArea.Get(); }
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;

private:
    void GetReward(); // a tap on the cover: they go one after the other

    Ref<SceneObject> cardSetItem;
    Ref<Button> cover;
    Ref<Image> cardSetCover;
    Ref<Image> cardSetBanner;
    Ref<LocalizedText> cardSetName;
    Ref<Particles> bgEffect;
    Ref<Particles> ribbon1;
    Ref<Particles> ribbon2;
    Ref<SceneObject> transList; // what pops in: the title
    Ref<CardSetRewardArea> rewardArea;

    FIELDS(CardSetRewardPanel, RewardPanel, cardSetItem, cover, cardSetCover, cardSetBanner, cardSetName, bgEffect,
           ribbon1, ribbon2, transList, rewardArea)
};
