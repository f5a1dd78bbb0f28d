#include "game/level/boosters/BoosterShow.h"

#include "game/flow/ProcessComponent.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(43, BoosterShow)

namespace {

constexpr float Swollen = 1.2f; // tiles that are about to fly
constexpr float Hold = 0.4f;    // seconds
constexpr float Apart = 0.07f;  // between two that fly

} // namespace

void BoosterShow::ShowPropAnim(const Booster& booster, LevelEvents events)
{
    panel.LockInput();
    SoundExtension::PlayAudio(booster.ChooseSound);
    panel.Start(Play(&booster, std::move(events)));
}

Routine BoosterShow::Play(const Booster* booster, LevelEvents events)
{
    float length = 0; // without a figure the work begins at once
    Guarded("[Plinket] ShowPropAnim", [&] { length = ShowFigure(booster->AnimName); });
    co_await Seconds(std::max(length - Hold, 0.0f));
    TakeHold(events, booster->Item);
    Guarded("[Plinket] ShowPropAnim", [&] { LightUp(); });
    co_await Seconds(Hold);
    SoundExtension::PlayAudio(booster->Sound);
    co_await Tell(std::move(events), booster->Item);
    co_await Seconds(booster->SettleTime);
    panel.UnlockInput();
    GameManager::Process().EndProcess(ProcessType::ShowGameSkillGuide);
}

void BoosterShow::ShowGrapple(LevelEvents events, Action finishAction)
{
    panel.LockInput();
    SoundExtension::PlayAudio(SoundType::SFX_GrappleTool_Choose);
    panel.Start(PullWithoutFigure(std::move(events), std::move(finishAction)));
}

Routine BoosterShow::PullWithoutFigure(LevelEvents events, Action finishAction)
{
    TakeHold(events, TotalItemData::Prop_Grab);
    co_await Seconds(Hold);
    co_await Tell(std::move(events), TotalItemData::Prop_Grab);
    co_await Seconds(Booster::Find(TotalItemData::Prop_Grab)->SettleTime);
    panel.UnlockInput();
    finishAction();
}

// Tiles leave one after the other; all else happens with them.
Routine BoosterShow::Tell(LevelEvents events, TotalItemData source)
{
    bool isFirst = true;
    for (const LevelEvent& event : events) {
        const bool isTaken = event.Type == LevelEventType::Taken;
        if (isTaken && !std::exchange(isFirst, false))
            co_await Seconds(Apart);
        panel.Tell(&LevelPart::OnEvent, event, source);
        if (isTaken)
            LetGo(event.Tile());
    }
    panel.Tell(&LevelPart::OnMoved, source);
}

void BoosterShow::TakeHold(const LevelEvents& events, const TotalItemData& source)
{
    for (const LevelEvent& event : events)
        if (event.Type == LevelEventType::Taken) {
            TileItemView& view = *event.Tile().View;
            view.SetAsLastSibling();
            view.ApplyVisualColor({}, Hold / 2);
            view.ImageTrans().ScaleTo(Swollen, Hold * 3 / 4).Ease(Ease::OutBack);
            if (source == TotalItemData::Prop_Absorb)
                GameManager::ObjectPool().SpawnWithRecycle<EffectObject>(
                    "RigformTilePropAnims", TileItemView::EffectPoolName, 1, view.WorldPosition(), 0, &view, nullptr);
        }
}

void BoosterShow::LetGo(TileItem& tile)
{
    tile.View->ImageTrans().SetScale(Swollen);
    tile.View->ImageTrans().ScaleTo(1, Hold).Ease(Ease::InOutSine);
}

float BoosterShow::ShowFigure(const char* clip)
{
    constexpr float Fade = 0.2f;
    if (!skillAnim) {
        skillAnim = panel.InstantiateSync("PropAnim", &*panel.Prop_Parent);
        figure = skillAnim->GetBelow<Puppet>(true);
        dusk = skillAnim->GetBelow<Image>(true);
    }
    dusk->SetActive(true);
    dusk->SetColor({1, 1, 1, 0});
    dusk->KillTweens();
    dusk->FadeTo(1, Fade);
    figure->SetActive(true);
    figure->SetClip(clip);
    return figure->ClipLength(clip);
}

// The tiles are to be seen when something takes hold of them.
void BoosterShow::LightUp()
{
    dusk->KillTweens();
    dusk->FadeTo(0, Hold).OnComplete([this] {
        dusk->SetActive(false);
        figure->SetActive(false);
    });
}
