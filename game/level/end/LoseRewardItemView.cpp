/*
 * Shows one reward of a loss card as its amount and its picture.
 */
#include "game/level/end/LoseRewardItemView.h"

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/level/end/LoseReward.h"

COMPONENT(LoseRewardItemView)

void LoseRewardItemView::Bind(const LoseReward& reward)
{
    NumText->SetText(reward.NumDisplay);
    // The other picture needs both a key of its own and a missing usual asset; without that key
    // the usual one is set regardless.
    const bool usesOther = !reward.SpriteFallbackKey.empty() && !GameManager::Resource().IsHaveAsset(reward.SpriteKey);
    Image->SetSprite(usesOther ? reward.SpriteFallbackKey : reward.SpriteKey);
}
