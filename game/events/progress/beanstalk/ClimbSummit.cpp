/*
 * Plays the arrival at the top of the stalk as one routine, stage after stage: the clouds part,
 * the view leaps to the tree, the slider fills, haze slides in, the tree grows and the
 * congratulation pops up. A stage waits for the one before through co_await, while a tween that is
 * started without it runs beside whatever is awaited next.
 */
#include "game/events/progress/beanstalk/ClimbSummit.h"

#include "engine/scene/SceneObject.h"

COMPONENT(ClimbSummit)

// It takes a short run-up.
Routine ClimbSummit::ComeNear()
{
    constexpr float Zoom = 1.4f, OnTheWay = 1.12f, RunUp = 0.2f, Leap = 0.3f;
    const Vec2 Back{0, 200}, Middle{0, 100};
    // With the view scaled by Zoom, a local point p lies at position + p * Zoom, so this position
    // brings the tree to Middle. A tree at local (0, 1000) gives y = 100 - 1400 = -1300.
    const Vec2 place = Middle - scrollView->ToLocal(topTree->WorldPosition().XY()) * Zoom;
    scrollView->ScaleTo(OnTheWay, RunUp).Ease(Ease::OutCubic);
    co_await scrollView->MoveTo(Back, RunUp).Ease(Ease::OutCubic);
    scrollView->ScaleTo(Zoom, Leap).Ease(Ease::InCubic);
    co_await scrollView->MoveTo(place, Leap).Ease(Ease::InCubic);
}

Routine ClimbSummit::Blossom()
{
    constexpr float Away = 950;
    int number = 0;
    for (SceneObject* each : cloud->Children()) {
        const float side = each->Position().x < 0 ? -1.0f : 1.0f;
        // Each cloud starts 0.1 s after the one before, but the wait below lasts 0.8 s in all: the
        // third cloud lands at 1.0 s, when the view is already moving.
        each->MoveXTo(each->Position().x + side * Away, 0.8f)
            .Delay(0.1f * static_cast<float>(number++))
            .Ease(Ease::InQuart);
    }
    co_await Seconds(0.8f);
    co_await ComeNear();
    co_await topSlider->ValueTo(1, 0.3f);
    for (const Ref<SceneObject>& haze : purpleCloud) {
        haze->SetActive(true);
        haze->Get<Graphic>()->SetAlpha(0);
        haze->FadeTo(1, 0.6f);
        haze->MoveXTo(0, 0.6f).Ease(Ease::OutQuint);
    }
    topTree->SetActive(true);
    topTree->SetClip("shengzhang");
    effect->SetActive(true);
    co_await Seconds(topTree->ClipLength("shengzhang"));
    congratulution->SetScale(0);
    congratulution->SetActive(true);
    co_await congratulution->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
}
