#include "game/events/merge/screen/PointsTip.h"

#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

void PointsTip::Show(const Placed& root, int points, Vec3 place)
{
    constexpr float Rise = 90, RiseTime = 0.6f, Read = 0.4f;
    SceneObject* tip = GameManager::Resource().InstantiateSync("MergeAddNumTip", &root.ThisObject());
    if (!tip)
        return;
    tip->SetWorldPosition(place);
    tip->GetBelow<Text>()->SetFormat("+{0}", points);
    tip->Pop();
    tip->MoveBy({0, Rise}, RiseTime).Delay(Read);
    tip->FadeTo(0, RiseTime / 2).Delay(Read + RiseTime / 2).OnComplete([tip] { tip->Destroy(); });
}
