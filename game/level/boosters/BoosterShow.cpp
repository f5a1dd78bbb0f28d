#include "game/level/boosters/BoosterShow.h"

#include "game/flow/ProcessComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(43, BoosterShow)

namespace {

constexpr float Swollen = 1.2f; // tiles that are about to fly

std::vector<TileItemView*> ViewsTaken(const LevelEvents& events)
{
    std::vector<TileItemView*> views;
    for (const LevelEvent& event : events)
        if (event.Type == LevelEventType::Taken)
            views.push_back(event.Tile().View);
    return views;
}

} // namespace

void BoosterShow::ShowPropAnim(const Booster& booster, LevelEvents events)
{
    panel.LockInput();
    panel.Tell(&LevelPart::OnBooster);
    SoundExtension::PlayAudio(booster.ChooseSound);
    panel.Start(Play(&booster, std::move(events)));
}

Routine BoosterShow::Play(const Booster* booster, LevelEvents events)
{
    float length = 0; // without a figure the work begins at once
    Guarded("[Plinket] ShowPropAnim", [&] { length = ShowFigure(booster->AnimName); });
    co_await Seconds(length);
    Guarded("[Plinket] ShowPropAnim", [&] { HideFigure(); });
    SoundExtension::PlayAudio(booster->Sound);
    panel.Start(Work(booster, std::move(events)));
    co_await Seconds(booster->WorkTime);
    panel.UnlockInput();
    GameManager::Process().EndProcess(ProcessType::ShowGameSkillGuide);
}

Routine BoosterShow::Work(const Booster* booster, LevelEvents events)
{
    if (booster->Item == TotalItemData::Prop_Absorb)
        co_await Absorb(std::move(events));
    else if (booster->Item == TotalItemData::Prop_Grab)
        co_await Grab(std::move(events));
    else
        co_await Tell(std::move(events), booster->Item);
}

void BoosterShow::ShowGrapple(LevelEvents events, Action finishAction)
{
    panel.LockInput();
    SoundExtension::PlayAudio(SoundType::SFX_GrappleTool_Choose);
    panel.Start(PullWithoutFigure(std::move(events), std::move(finishAction)));
}

Routine BoosterShow::PullWithoutFigure(LevelEvents events, Action finishAction)
{
    panel.Start(Grab(std::move(events)));
    co_await Seconds(Booster::Find(TotalItemData::Prop_Grab)->WorkTime);
    panel.UnlockInput();
    finishAction();
}

// They swell and wriggle first: something pulls at them.
Routine BoosterShow::Absorb(LevelEvents events)
{
    for (TileItemView* view : ViewsTaken(events)) {
        view->SetAsLastSibling();
        view->PlayPropAbsorbAnim(true);
    }
    co_await Seconds(TileItemView::AbsorbTime);
    co_await Tell(std::move(events), TotalItemData::Prop_Absorb);
}

// Out of the depth into the light.
Routine BoosterShow::Grab(LevelEvents events)
{
    constexpr float Swelling = 0.3f, Hold = 0.1f;
    for (TileItemView* view : ViewsTaken(events)) {
        view->SetSuppressCoverDimForSkill(true);
        view->SetAsLastSibling();
        view->ImageTrans().ScaleTo(Swollen, Swelling).Ease(Ease::OutBack);
    }
    co_await Seconds(Swelling + Hold);
    co_await Tell(std::move(events), TotalItemData::Prop_Grab);
}

// Tiles leave one after the other; all else happens with them.
Routine BoosterShow::Tell(LevelEvents events, TotalItemData source)
{
    bool isFirst = true;
    for (const LevelEvent& event : events) {
        const bool isTaken = event.Type == LevelEventType::Taken;
        if (isTaken && !std::exchange(isFirst, false))
            co_await NextFrame();
        panel.Tell(&LevelPart::OnEvent, event, source);
        if (isTaken) {
            event.Tile().View->ImageTrans().SetScale(Swollen);
            event.Tile().View->ImageTrans().ScaleTo(1, 0.4f).Ease(Ease::InOutSine);
        }
    }
    panel.Tell(&LevelPart::OnMoved, source);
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

void BoosterShow::HideFigure()
{
    constexpr float Fade = 0.1f;
    figure->SetActive(false);
    dusk->KillTweens();
    dusk->FadeTo(0, Fade).OnComplete([this] { dusk->SetActive(false); });
}
