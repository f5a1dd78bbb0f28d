/*
 * Shows the way to the pass on the map with the number of waiting prizes, and lets won fuel fly
 * in. Once the fuel has arrived, the number is refreshed, and if the model finds that enough is
 * waiting, opening the pass is registered as a step among the others that are to be shown.
 */
#include "game/progression/pass/TilePassEntrance.h"

#include "engine/scene/LayoutLook.h"
#include "game/flow/ProcessComponent.h"
#include "game/progression/pass/TilePassMainMenu.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassSkinStrings.h"
#include "game/ui/GameUIComponent.h"

FORM(TilePassEntrance)
MAP_ENTRANCE(
    TilePassEntrance, 10, .side = MapEntrance::Right,
    .isOpen = [] { return TilePassModel::Instance().IsUnlockByDateTime(); })

void TilePassEntrance::Refresh()
{
    const int waiting = TilePassModel::Instance().CheckUnclaimedRewards();
    ApplyLook(button->ThisObject(), "TilePassBadge", TilePassSkinStrings::Look());
    warningSign->SetActive(waiting > 0);
    warningText->SetNumber(waiting);
    CountDownTo(TilePassModel::Instance().EndTime());
}

void TilePassEntrance::OnButtonClick()
{
    if (GameManager::Process().Count() == 0) // else something is about to be shown
        GameManager::UI().ShowUIForm<TilePassMainMenu>();
}

void TilePassEntrance::FlyReward()
{
    // Collecting the fuel touches only the model and does not need this entrance, while the
    // arrival works on its sign and is bound to its life.
    FlyIn({.picture = TilePassSkinStrings::GetLoadAddress("TilePassTarget"),
           .count = TilePassModel::Instance().LevelCollectTargetNum(),
           .taken = [] { TilePassModel::Instance().CollectFuel(); },
           .arrived = WhileAlive(this, [this] {
               // First, so that the sign is on and has its new number when it pops.
               Refresh();
               warningSign->Pop();
               ShowTilePassMainMenuByUnClaimedRewardNum();
           })});
}

void TilePassEntrance::ShowTilePassMainMenuByUnClaimedRewardNum()
{
    constexpr auto Step = ProcessType::ShowTilePassPanel;
    constexpr int Priority = 101;
    const TilePassModel& pass = TilePassModel::Instance();
    if (!pass.IsNeedOpenTilePassPanelByUnClaimedRewardNum(pass.CheckUnclaimedRewards()))
        return;
    ProcessComponent& steps = GameManager::Process();
    // Drops a step left from an earlier arrival, so that the pass is not queued twice.
    steps.Unregister(Step);
    steps.Register(
        Step, Priority,
        [] {
            GameManager::Process().ShowUIForm(Step, "TilePassMainMenu", {}, [](UIForm&) {
                // Noted when the form is there, not when the step is registered, as it may have to
                // wait behind others.
                TilePassModel::Instance().RecordLastUnClaimedRewardNum();
                GameManager::UI().HideUIForm("GlobalMaskPanel");
            });
        },
        [] { return true; });
    steps.ExecuteProcess();
}
