/*
 * Places the chest at its lender's spot and size first, then moves it to its own end point at full
 * scale. PutChest must run before TakeOver, which reads the clip name and starts from that place.
 */
#include "game/rewards/panels/LentChestRewardPanel.h"

#include "game/framework/AnviloUtility.h"

void LentChestRewardPanel::PutChest(const std::string& inputAnimName, Vec3 inputGlobalPosition, float scaleRatio)
{
    chestAnimName = inputAnimName;
    chest->SetWorldPosition(inputGlobalPosition);
    // A ratio of 0.6 under a parent scaled to 2 gives a local scale of 0.3.
    chest->SetScale(scaleRatio / chest->Parent()->Scale().x); // things are larger here than where it comes from
}

void LentChestRewardPanel::TakeOver(bool loops, float jumpPower)
{
    OpenBackground(1);
    ShowChest(chest->HasClip(chestAnimName) ? chestAnimName : "active", loops); // nobody has lent one
    chest->WorldJumpTo(*chestTweenEndTrans, jumpPower, 0.5f);
    chest->ScaleTo(1, 1);
    // Emptied before the call, so a later show cannot run the same callback again.
    AnviloUtility::InvokeSafely(std::exchange(OnShowCallback, nullptr));
}
