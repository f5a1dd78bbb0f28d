#pragma once

#include "game/framework/PerGame.h"
#include "game/rewards/panels/ChestRewardPanel.h"

#include <vector>

class DelayButton;
class Text;

// The end of a league's week: the badge, the player's place and, for the best ten, a chest that opens at a tap.
//
//     PersonRankRewardPanel::SetData(level + 1, 4, 1);
//     RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::PersonRankRewardPanel, {.onGetRewardComplete = …});
class PersonRankRewardPanel : public ChestRewardPanel {
public:
    static void SetData(int iconIndex, int chestIndex, int rank); // of the next show; chest 0: there is none

    RewardArea* CustomRewardArea() const override;
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    bool NeedsTap() const override { return !HasChest(); } // it was tapped already
    Button& ClickButton() const override;

private:
    struct Result {
        int iconIndex = 1;
        int chestIndex = 0;
        int rank = 1;
    };
    static bool HasChest() { return result->chestIndex != 0; }
    static const char* GetChestSkinName(int chestIndex);
    void ShowIcon();
    void ShowChest();
    void OpenAnim();
    Routine OpenChest();

    static inline PerGame<Result> result;

    Ref<RewardArea> defaultRewardArea; // without a chest
    Ref<Image> IconImage;
    Ref<DelayButton> ClaimBtn;
    std::vector<Ref<Group>> _allGraphics; // they come in this order
    Ref<SceneObject> effectObjParent;
    Ref<Text> rankText;

    FIELDS(PersonRankRewardPanel, ChestRewardPanel, defaultRewardArea, IconImage, ClaimBtn, _allGraphics,
           effectObjParent, rankText)
};
