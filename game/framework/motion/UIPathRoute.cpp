/*
 * Stretches a panel to the screen height of the target, then sends a clone along the points of the
 * route and hands it to onHit at the end.
 */
#include "game/framework/motion/UIPathRoute.h"

#include "game/framework/device/ScreenPositionUtil.h"

COMPONENT(UIPathRoute)

void UIPathRoute::FlyEffectTo(const Placed& originItem, Vec3 targetPosition, float useTime,
                              std::function<void(SceneObject&)> onHit)
{
    const Camera& camera = Camera::Main();
    const float targetY = camera.WorldToScreen(targetPosition.XY()).y;
    // Done before the points are read, since the panel holds them and their world positions may
    // move with it.
    ScreenPositionUtil::RectTransfromResize(*ablePanel, camera, targetY);

    std::vector<Vec3> route;
    for (const SceneObject* point : routeParent->Children())
        route.push_back(point->WorldPosition());
    SceneObject& flier = originItem.Clone(ablePanel->Parent());
    // The route needs at least one point, as front is undefined on an empty vector.
    flier.SetWorldPosition(route.front());
    route.erase(route.begin());
    flier.WorldPathTo(std::move(route), useTime).OnComplete([&flier, onHit = std::move(onHit)] {
        if (onHit)
            onHit(flier);
    });
}
