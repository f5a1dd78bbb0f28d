/*
 * Fills one item of the loss list with its amount and its picture.
 */
#include "game/level/lost/LoseRewardItemView.h"

#include "engine/assets/Assets.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/level/lost/LoseReward.h"

COMPONENT(LoseRewardItemView)

void LoseRewardItemView::Bind(const LoseReward& reward)
{
    NumText->SetText(reward.NumDisplay);
    // The fallback is used just when one is named and the main sprite is missing; otherwise
    // SpriteKey is set even if it is missing.
    const bool usesOther = !reward.SpriteFallbackKey.empty() && !Assets::Get().Has(AssetKind::Sprite, reward.SpriteKey);
    Image->SetSprite(usesOther ? reward.SpriteFallbackKey : reward.SpriteKey);
}
