#include "game/events/progress/gold/GoldCollectionLosePanel.h"

#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/gold/GoldInLevels.h"

FAIL_PANEL(GoldCollectionLosePanel, [] { return GoldInLevels::Found() > 0; })

void GoldCollectionLosePanel::ShowFailPanel()
{
    const GoldCollectionModel& gold = GoldCollectionModel::Now();
    const int found = GoldInLevels::Found();
    const int after = gold.Data.totalCollectNum + found;
    const bool fillsCart = gold.Carts().CanReachIndex(after) >= gold.Data.currentIndex;
    goldArea->SetActive(!fillsCart);
    sliderArea->SetActive(fillsCart);
    goldCount->SetNumber(found);
    bar->Show(gold.Carts(), gold.Data.currentIndex, after);
    describeText->SetTerm(fillsCart ? "Gold.LoseReward" : "Gold.LoseGold");
}
