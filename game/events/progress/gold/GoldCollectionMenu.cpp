#include "game/events/progress/gold/GoldCollectionMenu.h"

#include "game/events/common/LadderPage.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/ui/GameUIComponent.h"

FORM(GoldCollectionMenu)

class GoldCollectionColumn : public LadderRow {
    FIELDS(GoldCollectionColumn, LadderRow)
};
COMPONENT(GoldCollectionColumn)

void GoldCollectionMenu::OnInit(const Value& userData)
{
    GoldCollectionModel& gold = GoldCollectionModel::Now();
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("GoldCollectionRules"); });
    clockBar->SetActive(gold.EndTime() > DateTime::Now());
    clockBar->StartCountdown(gold.EndTime());
    clockBar->AddCountdownOver([this](CountdownTimer&) { clockBar->SetActive(false); });
    gold.SeeAll();
    Get<LadderPage>()->Show(gold.Carts(), gold.Data.currentIndex, gold.Data.totalCollectNum);
}
