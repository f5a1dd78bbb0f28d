/*
 * Switches a contestant's card between its normal and its locked look.
 */
#include "game/events/competitions/cup/WorldCupGameTopPlayer.h"

#include "engine/scene/SceneObject.h"

COMPONENT(WorldCupGameTopPlayer)

void WorldCupGameTopPlayer::ShowLock(bool isLocked)
{
    constexpr Color Shade{0.5f, 0.5f, 0.5f, 1}, GreyName{0.65f, 0.65f, 0.65f, 1}; // which stays readable
    // The padlock itself holds the state, so a call in each frame only compares until the lock
    // changes.
    if (LockImage->IsActive() == isLocked)
        return;
    LockImage->SetActive(isLocked);
    LockBg->SetActive(isLocked);
    NormalBg->SetActive(!isLocked);
    HeadImage->SetColor(isLocked ? Shade : Color());
    NameText->SetColor(isLocked ? GreyName : Color());
}
