/*
 * Slides a banner in and takes it away again, with isShowing making repeated calls to Show or Hide
 * harmless.
 */
#include "game/level/lost/LevelBannerBase.h"

#include "engine/scene/SceneObject.h"
#include "game/ads/HidesBanner.h"

COMPONENT(LevelBannerBase)

void LevelBannerBase::Show()
{
    // It starts at -600, overshoots to 20 and settles at 0, 0.2 seconds for each move.
    constexpr float Below = -600, Beyond = 20;
    if (std::exchange(isShowing, true))
        return;
    GetOrAdd<HidesBanner>();
    SetPosition({0, Below});
    SetActive(true);
    Sequence().Append(MoveYTo(Beyond, 0.2f)).Append(MoveYTo(0, 0.2f)).OwnedBy(&ThisObject());
}

void LevelBannerBase::Hide()
{
    if (!std::exchange(isShowing, false))
        return;
    KillTweens();
    SetActive(false);
}
