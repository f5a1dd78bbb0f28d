#include "game/level/tiles/GoodJobFlyEffect.h"

#include "engine/render/Group.h"
#include "engine/scene/SceneObject.h"

COMPONENT(GoodJobFlyEffect)

void GoodJobFlyEffect::OnShow(Vec3 worldStartPos, Action onComplete, int count)
{
    constexpr float Rise = 0.22f; // in the world
    SetWorldPosition(worldStartPos);
    Get<Group>()->SetAlpha(1);
    countText->SetText("+" + std::to_string(count));
    ItemPrefab->KillTweens();
    ItemPrefab->SetScale(0);
    ItemPrefab->SetPosition({});
    ItemPrefab->ScaleTo(1, 0.2f);
    ItemPrefab->WorldMoveYTo(worldStartPos.y + Rise, 1).Ease(Ease::InSine).Delay(rest);
    FadeTo(0, 0.4f).Delay(0.6f).OnComplete(std::move(onComplete));
}
