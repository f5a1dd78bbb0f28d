/*
 * Shows a booster earned by an ad and, on the button, closes itself, takes one from the player's
 * stock and applies it.
 */
#include "game/level/boosters/PropAdRewardPanel.h"

#include "engine/render/Image.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/GameUIComponent.h"

FORM(PropAdRewardPanel)

void PropAdRewardPanel::OnInit(const Value& userData)
{
    payload = userData.Or(PropAdRewardPayload());
    const bool isEarned = payload.Type != TotalItemData::None;
    PropIcon_Image->SetActive(isEarned);
    contentText->SetActive(isEarned);
    Use_Btn->OnInit([this] { Use(); });
    if (!isEarned)
        return;
    const std::string name = ToText(payload.Type.Type());
    PropIcon_Image->SetSprite(name);
    contentText->SetTerm("PropAd." + name);
}

void PropAdRewardPanel::Use()
{
    GameManager::UI().HideUIForm(this);
    // OnUse is tested first, so no booster is taken when there is nothing to apply it; with none
    // in stock nothing runs.
    if (payload.OnUse && GameManager::PlayerData().UseItem(payload.Type, 1))
        payload.OnUse();
}
