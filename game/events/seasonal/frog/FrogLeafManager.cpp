/*
 * Ties a leaf to a level, draws its prize and tells FrogJumpMenu when it comes and goes. Init and
 * OnReset fire their events at once, and from these the menu keeps its map of leaves; Refresh
 * hides the prize as soon as the frog's level has reached this one.
 */
#include "game/events/seasonal/frog/FrogLeafManager.h"

#include "game/events/seasonal/frog/DTFrogJumpData.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"

COMPONENT(FrogLeafManager)

void FrogLeafManager::Init(int level)
{
    constexpr float ScaleOfCoins = 0.5f, ScaleOfOthers = 0.4f;
    Level = level;
    GameManager::Event().FireNow(
        this, CommonEventArgs::Create(CommonEventType::FrogLeafCreated, {Ref<FrogLeafManager>(this), level}));
    // Level 0 gets no picture or number, and Refresh keeps both hidden there.
    if (const ItemData reward = DTFrogJumpData::Get().GetReward(level); level > 0) {
        rewardImage->SetSprite(AnviloUtility::GetRewardSpriteKey(reward.type, reward.num));
        rewardImage->SetScale(reward.type == TotalItemData::Coin ? ScaleOfCoins : ScaleOfOthers);
        AnviloExtension::SetItemText(*numText, reward.num, reward.type, true);
    }
    Refresh(FrogJumpModel::Instance().CurFrogJumpLevel());
}

void FrogLeafManager::Refresh(int curLevel)
{
    ShowReward(Level > 0 && Level > curLevel);
}

void FrogLeafManager::ShowReward(bool isShown)
{
    rewardImage->SetActive(isShown);
    numText->SetActive(isShown);
    tickImage->SetActive(false);
}

void FrogLeafManager::ShowActiveAnim()
{
    leafParticle->Play();
    leafRigform->PlayThenLoop("active", "idle");
}

void FrogLeafManager::OnReset()
{
    // Fired while Level still holds the number, as the menu erases the leaf by it.
    GameManager::Event().FireNow(this, CommonEventArgs::Create(CommonEventType::FrogLeafDestroy, {Level}));
    Level = -1;
}
