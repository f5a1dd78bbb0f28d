#include "game/events/progress/beanstalk/ClimbSummit.h"

#include "engine/scene/SceneObject.h"

COMPONENT(ClimbSummit)

Routine ClimbSummit::Blossom()
{
    constexpr float Away = 950;
    int number = 0;
    for (SceneObject* each : cloud->Children()) {
        const float side = each->Position().x < 0 ? -1.0f : 1.0f;
        each->MoveXTo(each->Position().x + side * Away, 0.8f)
            .Delay(0.1f * static_cast<float>(number++))
            .Ease(Ease::InQuart);
    }
    co_await Seconds(0.8f);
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
