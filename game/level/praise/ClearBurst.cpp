/*
 * Shows a ribbon when a clear empties the rack. OnMoved arms it, OnCleared sees that the last
 * three tiles are going and waits for them, ShowIncentiveClearAllChooseTileEffect spends the flag
 * and asks for the ribbon, and Play runs it. isComing covers the time until shown is set, so that
 * IsShown has no gap in between.
 */
#include "game/level/praise/ClearBurst.h"

#include "engine/motion/Puppet.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/praise/CombManager.h"
#include "game/level/praise/Combos.h"
#include "game/level/screen/RackMotion.h"

LEVEL_PART(64, ClearBurst)

void ClearBurst::OnMoved(TotalItemData source)
{
    // Once set, the flag stays through later moves, even those that find the rack empty, until a
    // burst spends it.
    isNeedShowClearAllChooseTileEffect |=
        source == TotalItemData::None && PlinketBarUtil::CountChooseTypeNum(Run().Rack()) > 0;
}

void ClearBurst::OnLanded(TileItem&)
{
    constexpr int BesideRibbon = 1;
    if (SceneObject* burst = shown.Get();
        burst && PlinketBarUtil::CountChooseTotal(Get<RackMotion>().Shown(), false) > BesideRibbon) {
        // Forgotten before it fades, so that the next tile to land does not start a second fade
        // and IsShown already says no.
        shown = nullptr;
        burst->FadeTo(0, 0.15f).OnComplete([burst] { GameManager::Resource().ReleaseInstance(burst); });
    }
}

void ClearBurst::OnCleared(const Clearing&)
{
    constexpr float TilesGo = 0.2f;
    constexpr int ThisThree = 3;
    // The rack as shown still holds the three that are being cleared, so exactly 3 means that
    // nothing else lies there.
    if (PlinketBarUtil::CountChooseTotal(Get<RackMotion>().Shown(), false) != ThisThree)
        return;
    isComing = true;
    After(TilesGo, [this] { ShowIncentiveClearAllChooseTileEffect(); });
}

// The ribbon lies over what an event lets wait above the rack, and that would hide its words. Only the last one leaves
// with the rack.
void ClearBurst::ShowIncentiveClearAllChooseTileEffect()
{
    isComing = std::exchange(isNeedShowClearAllChooseTileEffect, false);
    if (!isComing)
        return;
    // The number of slots picks both the asset and the clip: 7 slots would ask for
    // ClearAllChooseTileEffect_7 and play Clear_7.
    const std::string slots = std::to_string(Run().TileCellNum());
    const bool isLast = Run().Board().Count() == 0;
    panel.InstantiateAsync("ClearAllChooseTileEffect_" + slots,
                           isLast ? panel.ChooseImagesTransform.Get() : panel.IncentiveRoot.Get(),
                           [this, slots](SceneObject& burst) { Play(burst, slots); });
    Get<RackMotion>().ShakeChooseBarOnClear();
}

void ClearBurst::Play(SceneObject& burst, const std::string& slots)
{
    constexpr float BelowRack = 70, RibbonOpens = 0.3f;
    ++clearAllTime;
    isComing = false;
    shown = &burst;
    // The parent differs for the last burst, so the place is taken from the rack in world space
    // first and then lowered.
    burst.SetWorldPosition(panel.ChooseImagesTransform->WorldPosition());
    burst.SetLocalPosition(burst.LocalPosition() - Vec3(0, BelowRack, 0));
    for (LocalizedText* text : burst.GetAllBelow<LocalizedText>(true)) {
        text->SetParameterValue("{0}", std::to_string(clearAllTime), false);
        text->SetTerm(clearAllTime == 1 ? "Incentive.Clear!" : "Incentive.Clear x{0}");
    }
    burst.GetBelow<Puppet>(true)->SetClip("Clear_" + slots, false, {.onComplete = [ended = Ref<SceneObject>(burst)] {
                                              GameManager::Resource().ReleaseInstance(ended.Get());
                                          }});
    After(RibbonOpens, [this] { Get<Combos>().Counter().EndPraise(); });
    SoundExtension::PlayAudio("SFX_Level_Eliminate _Column_Cleared");
}
