/*
 * Fills one row of the stage list from its stage and the number of the current one. Comparing the
 * two picks the look and also what a tap does: a later stage shakes its lock, the current one asks
 * its owner for a preview if it has several prizes, and a done one stays still.
 */
#include "game/events/farm/FarmSudokuStageColumn.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(FarmSudokuStageColumn)

void FarmSudokuStageColumn::Init(const FarmSudokuRewardRow& stage, int currentStage,
                                 std::function<void(Placed& column)> onPreview)
{
    const bool isDone = stage.index < currentStage;
    const bool isLater = currentStage < stage.index;
    ApplyLook(*this, isDone ? "done" : isLater ? "later" : "now");
    indexText->SetNumber(stage.index);
    Animal->SetSprite(FarmSudokuAnimalCatalog::AnimalImageAddress(stage.AnimalId()));
    const std::vector<ItemData> rewards = stage.Rewards();
    if (!isDone)
        ShowReward(rewards);
    // Copies the flags and onPreview, because taps come after Init has returned.
    rewardButton->OnInit([=, this, hasMore = rewards.size() > 1] {
        if (isLater)
            lockImage->ShakePosition(0.25f, {8, 0}, 22, {.fadesOut = false});
        else if (!isDone && hasMore)
            onPreview(*rewardButton);
    });
}

void FarmSudokuStageColumn::ShowReward(const std::vector<ItemData>& rewards)
{
    const bool isChest = rewards.size() > 1;
    normalReward->SetActive(!isChest);
    chestReward->SetActive(isChest);
    rewardText->SetActive(!isChest);
    if (isChest)
        return;
    // Needs at least one prize, since an empty list does not count as a chest and gets here too.
    const ItemData& reward = rewards.front();
    normalImage->SetSprite(AnviloUtility::GetRewardSpriteKey(reward.type, reward.num));
    rewardText->SetText((reward.type == TotalItemData::Coin ? "" : "x ") + std::to_string(reward.num));
}
