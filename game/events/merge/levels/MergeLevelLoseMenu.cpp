#include "engine/render/Image.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/BaseGameFailPanel.h"

// The card with what a lost level costs during a merge event: the boxes that it would have given.
class MergeLevelLoseMenu : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::MergeLevelLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::Merge; }
    void ShowFailPanel() override;

private:
    std::vector<Ref<Image>> boxes;
    Ref<LocalizedText> Info_Text;

    FIELDS(MergeLevelLoseMenu, BaseGameFailPanel, boxes, Info_Text)
};
FAIL_PANEL(MergeLevelLoseMenu, [] { return MergeManager::BoxesToLose() > 0; })

void MergeLevelLoseMenu::ShowFailPanel()
{
    for (const Ref<Image>& box : boxes)
        box->SetSprite(MergeManager::GetEntranceFlySpriteName());
    Info_Text->SetTerm(MergeManager::BoxWords().LoseCard);
}
