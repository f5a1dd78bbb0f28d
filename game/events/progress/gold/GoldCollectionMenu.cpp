/*
 * Shows the carts of the current gold event with a clock for its end. Opening it also marks the
 * collected gold as seen, and the LadderPage on the same form draws the carts from the model's
 * index and total.
 */
#include "game/events/common/LadderPage.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ClockBar.h"

// The mine itself: the cart that fills, and all twelve on their rails.
class GoldCollectionMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> tipButton;
    Ref<ClockBar> clockBar;

    FIELDS(GoldCollectionMenu, CenterForm, tipButton, clockBar)
};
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
    // Afterwards HasNews holds only while a full cart is still unpaid, or once more gold is added.
    gold.SeeAll();
    Get<LadderPage>()->Show(gold.Carts(), gold.Data.currentIndex, gold.Data.totalCollectNum);
}
