/*
 * Shows one of three results of a restore, and on closing leads a player whose ads are gone to the
 * thanks.
 */
#include "game/meta/shop/RestorePanel.h"

#include "game/ads/AdsComponent.h"
#include "game/ui/GameUIComponent.h"

FORM(RestorePanel)

void RestorePanel::OnInit(const Value& userData)
{
    const bool isSucceed = userData.Or(false);
    isFound = isSucceed && GameManager::Ads().IsRemovePopupAds();
    successObj->SetActive(isFound);
    nullObj->SetActive(isSucceed && !isFound);
    failObj->SetActive(!isSucceed);
}

void RestorePanel::OnClose()
{
    if (!isFound)
        return PopupMenuForm::OnClose();
    // The panel hides through either callback of the next form, so it doesn't depend on just one
    // of them.
    const Action hide = WhileAlive(this, [this] { GameManager::UI().HideUIForm(this); });
    GameManager::UI().ShowUIForm(
        "RemovePopupAdsBuySuccessMenu", [hide](UIForm&) { hide(); }, hide);
}
