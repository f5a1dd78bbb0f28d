/*
 * Plays out level events that have already been decided. Begin locks input and stores the events,
 * then one routine keeps the time while a second animates the tiles and tells the events to the
 * other parts of the level. End stops the work, tells what is left, unlocks input and calls the
 * stored action. The told counter is shared by the routine and End, so no event is told twice.
 * OnUpdate finishes a show whose routine no longer runs.
 */
#include "game/level/boosters/BoosterShow.h"

#include "game/flow/ProcessComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(43, BoosterShow)

namespace {

constexpr float Swollen = 1.2f; // tiles that are about to fly

} // namespace

void BoosterShow::ShowPropAnim(const Booster& booster, LevelEvents found)
{
    Begin(booster.Item, std::move(found), [] { GameManager::Process().EndProcess(ProcessType::ShowGameSkillGuide); });
    panel.Tell(&LevelPart::OnBooster);
    SoundExtension::PlayAudio(booster.ChooseSound);
    // On an inactive panel no routine starts; playing stays empty, and OnUpdate ends the show once
    // the panel is active.
    if (panel.IsActiveInTree())
        playing = panel.Start(Play(&booster));
}

void BoosterShow::ShowGrapple(LevelEvents found, Action finishAction)
{
    Begin(TotalItemData::Prop_Grab, std::move(found), std::move(finishAction));
    SoundExtension::PlayAudio(SoundType::SFX_GrappleTool_Choose);
    if (panel.IsActiveInTree())
        playing = panel.Start(PullWithoutFigure());
}

// Each Begin needs exactly one End, since it takes an input lock and sets whenOver, which marks
// the show as running.
void BoosterShow::Begin(TotalItemData item, LevelEvents found, Action then)
{
    panel.LockInput();
    source = item;
    events = std::move(found);
    told = 0;
    whenOver = std::move(then);
    playing = {};
}

void BoosterShow::End()
{
    working.Stop(); // it may be late, and another booster may follow at once
    // Whatever the routine had no time for is told now within one frame, so the other parts still
    // learn of every event.
    while (told < events.size())
        TellUpToNextTile();
    panel.UnlockInput();
    // Cleared before it is called, so the action may begin another show without its own whenOver
    // being wiped.
    std::exchange(whenOver, nullptr)();
}

// A screen that comes over the level ends the show. When the level is seen again, the tiles go all the same.
void BoosterShow::OnUpdate(float)
{
    if (!whenOver || playing.IsRunning() || !panel.IsActiveInTree())
        return;
    if (figure && figure->IsActive())
        HideFigure();
    End();
}

Routine BoosterShow::Play(const Booster* booster)
{
    float length = 0; // without a figure the work begins at once
    Guarded("[Plinket] ShowPropAnim", [&] { length = ShowFigure(booster->AnimName); });
    // If the figure could not be shown, length is still 0 and the tiles do not wait for it.
    co_await Seconds(length);
    Guarded("[Plinket] ShowPropAnim", [&] { HideFigure(); });
    SoundExtension::PlayAudio(booster->Sound);
    working = panel.Start(Work(booster->Item));
    // Runs beside the work and not after it: WorkTime alone decides when input comes back.
    co_await Seconds(booster->WorkTime);
    End();
}

Routine BoosterShow::PullWithoutFigure()
{
    working = panel.Start(Grab());
    co_await Seconds(Booster::Find(TotalItemData::Prop_Grab)->WorkTime);
    End();
}

Routine BoosterShow::Work(TotalItemData item)
{
    if (item == TotalItemData::Prop_Absorb)
        co_await Absorb();
    else if (item == TotalItemData::Prop_Grab)
        co_await Grab();
    else
        co_await Tell();
}

// They swell and wriggle first: something pulls at them.
Routine BoosterShow::Absorb()
{
    for (TileItemView* view : ViewsTaken()) {
        view->SetAsLastSibling();
        view->PlayPropAbsorbAnim(true);
    }
    co_await Seconds(TileItemView::AbsorbTime);
    co_await Tell();
}

// Out of the depth into the light.
Routine BoosterShow::Grab()
{
    constexpr float Swelling = 0.3f, Hold = 0.1f;
    for (TileItemView* view : ViewsTaken()) {
        view->SetSuppressCoverDimForSkill(true);
        view->SetAsLastSibling();
        view->ImageTrans().ScaleTo(Swollen, Swelling).Ease(Ease::OutBack);
    }
    // 0.3 seconds of swelling and 0.1 of rest, so tiles leave 0.4 seconds after the start.
    co_await Seconds(Swelling + Hold);
    co_await Tell();
}

std::vector<TileItemView*> BoosterShow::ViewsTaken() const
{
    std::vector<TileItemView*> views;
    for (const LevelEvent& event : events)
        if (event.Type == LevelEventType::Taken)
            views.push_back(event.Tile().View);
    return views;
}

// Tiles leave one after the other; all else happens with them.
Routine BoosterShow::Tell()
{
    while (TellUpToNextTile())
        co_await NextFrame();
}

// Tells one event and those after it up to the next Taken. With Taken, other, Taken, the first
// call tells two and answers true; the second tells the last, then OnMoved, and answers false.
bool BoosterShow::TellUpToNextTile()
{
    // Also keeps OnMoved from being sent again when End follows a finished Tell.
    if (told == events.size())
        return false;
    do {
        const LevelEvent& event = events[told++];
        panel.Tell(&LevelPart::OnEvent, event, source);
        if (event.Type == LevelEventType::Taken) {
            // Set outright, because tiles of boosters without a swelling phase are still at their
            // normal size.
            event.Tile().View->ImageTrans().SetScale(Swollen);
            event.Tile().View->ImageTrans().ScaleTo(1, 0.4f).Ease(Ease::InOutSine);
        }
    } while (told < events.size() && events[told].Type != LevelEventType::Taken);
    if (told < events.size())
        return true;
    panel.Tell(&LevelPart::OnMoved, source);
    return false;
}

float BoosterShow::ShowFigure(const char* clip)
{
    constexpr float Fade = 0.2f;
    // Made at the first use and kept for later shows.
    if (!skillAnim) {
        skillAnim = panel.InstantiateSync("PropAnim", &*panel.Prop_Parent);
        figure = skillAnim->GetBelow<Puppet>(true);
        dusk = skillAnim->GetBelow<Image>(true);
    }
    dusk->SetActive(true);
    dusk->SetColor({1, 1, 1, 0});
    // A fade-out left from the last show would switch the dusk off when it completes.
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
