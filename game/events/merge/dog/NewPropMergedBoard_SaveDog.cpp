/*
 * Lets a new prop fly to the dog before its panel closes. The first Hide starts the flight,
 * further calls are ignored until the prop has arrived, and after that one more closes the panel
 * at once. On arrival the area takes over with Care, and the routine waits for it to finish. Begin
 * must have set the area before the first flight.
 */
#include "game/events/merge/dog/NewPropMergedBoard_SaveDog.h"

#include "engine/core/Clock.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(NewPropMergedBoard_SaveDog)

void NewPropMergedBoard_SaveDog::Hide()
{
    const bool isSettled = MergeModel::Instance().Data.currentMaxMergeStage == 0; // his event, meanwhile
    if (scene.IsRunning() && isOnItsWay)
        return;
    if (scene.IsRunning() || isSettled)
        return NewPropMergedBoard::Hide();
    scene = Start(FlyToDog());
}

Routine NewPropMergedBoard_SaveDog::FlyToDog()
{
    constexpr float FlyTime = 0.7f, FadeTime = 0.2f;
    constexpr double Longest = 6;
    isOnItsWay = true;
    m_BgEffect->FadeTo(0, FadeTime);
    m_Title->ScaleTo(0, FadeTime);
    m_Tip->ScaleTo(0, FadeTime);
    SoundExtension::PlayAudio(SoundType::SFX_Rescue_Item_Show);
    const Placed& target = area->TargetOf(stage);
    m_Prop->ScaleTo(target.Scale(), FlyTime);
    co_await m_Prop->WorldMoveTo(target, FlyTime);
    m_PropImage->FadeTo(0, FadeTime);
    area->Care(stage);
    isOnItsWay = false;
    // The six seconds count from the arrival, so a long care cannot hold the panel open beyond
    // them.
    co_await Until(
        [this, end = Clock::Get().Time() + Longest] { return !area->IsCaredFor() || Clock::Get().Time() > end; });
    NewPropMergedBoard::Hide();
}

void NewPropMergedBoard_SaveDog::WhenDisabled()
{
    // The tweens are stopped before the values are reset, or a fade still running would overwrite
    // them.
    m_BgEffect->KillTweens();
    m_BgEffect->SetAlpha(1);
    m_Prop->KillTweens();
    m_Prop->SetPosition({});
    m_PropImage->KillTweens();
    m_PropImage->SetAlpha(1);
}
