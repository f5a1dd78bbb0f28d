#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"

// In place of the map when that cannot be made: says so, leads into the next level all the same, and looks for the map
// now and then.
class MapStandIn : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<DelayButton> Level_Btn;
    Ref<LocalizedText> Level_Text;
    float untilNextLook = 0; // seconds

    FIELDS(MapStandIn, CenterForm, Level_Btn, Level_Text)
};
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
