/*
 * Tells the player what a lost level costs in gold. The fail panel is offered when
 * GoldInLevels::Found is above zero, and ShowFailPanel adds that find to the saved total to see
 * how far it would have reached. It changes nothing in the model.
 */
#include "engine/text/Text.h"
#include "game/events/common/LadderBar.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/gold/GoldInLevels.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/BaseGameFailPanel.h"

// What a lost level costs in the mine: its gold, or a cart that would be full.
class GoldCollectionLosePanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::GoldCollectionLosePanel;
    }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::GoldCollection;
    }
    void ShowFailPanel() override;

private:
    Ref<SceneObject> goldArea;
    Ref<SceneObject> sliderArea;
    Ref<Text> goldCount;
    Ref<LadderBar> bar;
    Ref<LocalizedText> describeText;

    FIELDS(GoldCollectionLosePanel, BaseGameFailPanel, goldArea, sliderArea, goldCount, bar, describeText)
};
FAIL_PANEL(GoldCollectionLosePanel, [] { return GoldInLevels::Found() > 0; })

void GoldCollectionLosePanel::ShowFailPanel()
{
    const GoldCollectionModel& gold = GoldCollectionModel::Now();
    const int found = GoldInLevels::Found();
    const int after = gold.Data.totalCollectNum + found;
    // The same test as IsRewardDue, but with the find added. If cart 3 is next, a reach of 3 shows
    // the slider and a reach of 2 shows only the lost gold.
    const bool fillsCart = gold.Carts().CanReachIndex(after) >= gold.Data.currentIndex;
    goldArea->SetActive(!fillsCart);
    sliderArea->SetActive(fillsCart);
    goldCount->SetNumber(found);
    bar->Show(gold.Carts(), gold.Data.currentIndex, after);
    // The text follows the same flag as the two areas, so words and picture agree.
    describeText->SetTerm(fillsCart ? "Gold.LoseReward" : "Gold.LoseGold");
}
