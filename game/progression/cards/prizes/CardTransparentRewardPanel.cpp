#include "game/rewards/panels/TransparentRewardPanel.h"

// Packs that open at once, over whatever is there.
class CardTransparentRewardPanel : public TransparentRewardPanel {
public:
    RewardArea* CustomRewardArea() const override { return rewardArea.Get(); }

private:
    Ref<RewardArea> rewardArea;

    FIELDS(CardTransparentRewardPanel, TransparentRewardPanel, rewardArea)
};

// They lie in the middle, without a word.
class CardTransparentRewardArea : public RewardArea {
public:
    Routine OnShow() override;

protected:
    Vec3 GetRewardLocalPosition(int) const override { return {}; }

private:
    FIELDS(CardTransparentRewardArea, RewardArea)
};
COMPONENT(CardTransparentRewardPanel)
COMPONENT(CardTransparentRewardArea)

Routine CardTransparentRewardArea::OnShow()
{
    for (int i = 0; i < RewardCount(); ++i)
        Reward(i).SetActive(true);
    co_return;
}
