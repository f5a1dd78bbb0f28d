#include "game/meta/map/MapStandIn.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MapStandIn)

namespace {

constexpr float BetweenLooks = 10; // seconds

} // namespace

void MapStandIn::OnInit(const Value& userData)
{
    Level_Text->SetParameterValue("0", std::to_string(GameManager::PlayerData().NowLevel()));
    Level_Btn->OnInit(ProcedureUtil::ProcedureMapToGame);
    untilNextLook = BetweenLooks;
}

void MapStandIn::OnUpdate(float, float realElapseSeconds)
{
    untilNextLook -= realElapseSeconds;
    if (untilNextLook > 0)
        return;
    untilNextLook = BetweenLooks;
    GameManager::UI().ShowUIForm<MapTopPanelManager>([](UIForm&) { GameManager::UI().HideUIForm<MapStandIn>(); });
}
