/*
 * Shows a banner whose tween also decides its end: the release and onGone both hang on the kill of
 * that tween, and a tap on the banner's Image kills it.
 */
#include "game/level/praise/LevelBanner.h"

#include "game/level/screen/PlinketPanel.h"

void ShowLevelBanner(PlinketPanel& panel, const std::string& asset, std::function<Tween(SceneObject& banner)> move,
                     Action onGone)
{
    if (!GameManager::Resource().IsHaveAsset(asset)) {
        AnviloUtility::InvokeSafely(onGone);
        return;
    }
    panel.InstantiateAsync(
        asset, panel.IncentiveRoot.Get(),
        [move = std::move(move), onGone](SceneObject& banner) {
            Tween motion = move(banner);
            motion.LinkTo(&banner).OnKill([shown = Ref<SceneObject>(banner), onGone] {
                // The banner may be gone before its motion is killed; then nothing is released,
                // but onGone is still called.
                if (shown)
                    GameManager::Resource().ReleaseInstance(shown.Get());
                AnviloUtility::InvokeSafely(onGone);
            });
            banner.FindBelow("Image")->Get<DelayButton>()->OnInit([motion]() mutable { motion.Kill(); });
        },
        onGone);
}
