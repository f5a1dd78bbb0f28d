#include "game/level/tiles/GoldFlyObject.h"

#include "engine/scene/SceneObject.h"

COMPONENT(GoldFlyObject)

void GoldFlyObject::OnInit()
{
    KillTweens();
    SetScale(1);
    SetRotation(0);
    collectEffect->SetActive(false);
    trailEffect->SetActive(false);
    image->SetActive(true);
}

void GoldFlyObject::OnShow(const Placed& goal, Action completeAction)
{
    constexpr float Hover = 0.07f; // in the world
    OnInit();
    const Vec3 place = WorldPosition();
    const float bow = (goal.WorldPosition().y - place.y) * -0.5f;
    const auto wake = [](Particles& effect) {
        return [&effect] {
            effect.SetActive(true);
            effect.Play();
        };
    };
    Sequence()
        .Append(ScaleTo(1.4f, 0.2f))
        .Then(wake(*collectEffect))
        .Append(ScaleTo(1.3f, 0.05f))
        .Then(wake(*trailEffect))
        .Append(ScaleTo(1.2f, 0.25f).Ease(Ease::InQuad))
        .Join(RotateTo(-100, 0.25f).Ease(Ease::InQuad))
        .Join(WorldMoveYTo(place.y + Hover, 0.15f))
        .Insert(0.4f, WorldMoveYTo(place.y, 0.1f))
        .Append(ScaleTo(0.7f, 0.3f).Ease(Ease::InOutQuad))
        .Join(RotateTo(-170, 0.3f).Ease(Ease::InOutQuad))
        .Join(WorldJumpTo(goal, bow, 0.3f).Ease(Ease::InOutQuad))
        .OnComplete([this, completeAction = std::move(completeAction)] {
            image->SetActive(false);
            trailEffect->Stop();
            completeAction();
        })
        .OwnedBy(&ThisObject());
}
