/*
 * Introduces the gold event, or shows a locked look to players below the unlock level. The arrival
 * step brings the form up while CanOpen holds, and OnInit then opens the event in the model, so
 * merely showing the panel to an unlocked player starts it.
 */
#include "engine/scene/LayoutLook.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelID.h"
#include "game/events/common/EventPopup.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

// Opens the mine. Before the player's level is high enough, it tells when that will be.
class GoldCollectionStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    static void Open();

    FIELDS(GoldCollectionStartPanel, EventPopup)
};
FORM(GoldCollectionStartPanel)

ARRIVAL_STEP(
    ShowGoldCollectionStartPanel, .form = "GoldCollectionStartPanel",
    .isDue = [](ProcedureSkipType) { return GoldCollectionModel::Now().CanOpen(); }, .afterStart = 40, .canWait = true,
    .rank = 1.5, .group = "GoldCollection", .turn = 19, .introducedAt = Constant::GameConfig::UnlockGoldCollectionLevel)

void GoldCollectionStartPanel::OnInit(const Value& userData)
{
    const GoldCollectionModel& gold = GoldCollectionModel::Now();
    // EndTime also answers for a locked player, so the countdown has a date in both looks.
    EventPopup::OnInit(gold.EndTime());
    ApplyLook(*this, GoldCollectionModel::IsUnlocked() ? "open" : "locked");
    // Asked again here because the form can also be shown to a player who is locked or has already
    // opened the event.
    if (gold.CanOpen())
        Open();
}

void GoldCollectionStartPanel::Open()
{
    // Turns CanOpen false, so a later showing neither marks another level nor records the opening
    // twice.
    GoldCollectionModel::Now().Open();
    DTLevelID::Get().SetAsSpecialGoldTile(GameManager::PlayerData().RealLevel()); // nobody has to look for the first
    GameManager::Event().Fire(nullptr, FeatureUnlockEventArgs::Create("System_GoldEvent"));
    Analytics::Record("Lucky_Collect_Activity_Open");
}
