#include "game/events/common/LadderPage.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/ui/PopupMenuForm.h"

// All gifts of the little town, from the first one at the bottom to the great one at the top.
class ChristmasSmallTownRewardMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    FIELDS(ChristmasSmallTownRewardMenu, PopupMenuForm)
};
FORM(ChristmasSmallTownRewardMenu)

// Two things are shown as they are; more of them are in a chest.
class ChristmasSmallTownRewardItem : public LadderRow {
public:
    void Show(const RewardTask& stage, int index, int current, Place place) override
    {
        LadderRow::Show(stage, index, current, place);
        const bool hasSecond = stage.Reward.size() == Room() && index >= current;
        Reward2->SetActive(hasSecond);
        if (hasSecond)
            ShowReward(*rewardImage2, *rewardText2, stage.Reward.back());
    }
    size_t Room() const override { return 2; }

private:
    Ref<SceneObject> Reward2;
    Ref<Image> rewardImage2;
    Ref<Text> rewardText2;

    FIELDS(ChristmasSmallTownRewardItem, LadderRow, Reward2, rewardImage2, rewardText2)
};
COMPONENT(ChristmasSmallTownRewardItem)

void ChristmasSmallTownRewardMenu::OnInit(const Value& userData)
{
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    Get<LadderPage>()->Show(town.Gifts(), town.Data.currentTaskId, 0);
}
