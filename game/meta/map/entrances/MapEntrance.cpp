#include "game/meta/map/entrances/MapEntrance.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/Cheats.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIManager.h"

REGISTER(UIManager::WhenGone, 0, MapEntrance, MapEntrance::BringAll)
ANSWER(Cheats::ShowChange, MapEntrance::BringAll)

MapEntrance* MapEntrance::Find(const std::string& name)
{
    const auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    SceneObject* entrance = map ? map->GetEntrance(name) : nullptr;
    return entrance ? entrance->Get<MapEntrance>() : nullptr;
}

void MapEntrance::BringAll()
{
    auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    if (map && map->IsActiveInTree())
        map->BringEntrances();
}

void MapEntrance::Receive(Placed& picture, const Ref<Particles>& reachEffect, Action showNews)
{
    if (reachEffect)
        reachEffect->Play();
    picture.KillTweens();
    picture.ScaleTo(0.85f, 0.15f)
        .Ease(Ease::OutCubic)
        .OnComplete([picture = Ref<SceneObject>(&picture.ThisObject()), showNews = std::move(showNews)] {
            picture->ScaleTo(1, 0.15f);
            AnviloUtility::InvokeSafely(showNews);
            if (EntranceFlyObjectManager* flights = EntranceFlyObjectManager::Instance())
                flights->EndEntranceFlyEvent();
        });
}
