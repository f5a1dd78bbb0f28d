/*
 * Shows exactly one of three messages, chosen by userData and by whether the player has ads
 * removed.
 */
#include "game/meta/map/RestorePanel.h"

#include "game/data/PlayerDataComponent.h"

FORM(RestorePanel)

void RestorePanel::OnInit(const Value& userData)
{
    // Opened without a value, it counts as failed.
    const bool isSucceed = userData.Or(false);
    const bool isFound = isSucceed && GameManager::PlayerData().IsRemoveAds();
    successObj->SetActive(isFound);
    nullObj->SetActive(isSucceed && !isFound);
    failObj->SetActive(!isSucceed);
}
