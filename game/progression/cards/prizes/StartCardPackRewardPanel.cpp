#include "game/rewards/panels/RewardPanel.h"

// The first pack of a new album, with a few words.
class StartCardPackRewardPanel : public RewardPanel {
public:
    Routine OnShow() override;
    Routine OnHide() override;

private:
    std::vector<Ref<SceneObject>> transList; // they pop in one after the other

    FIELDS(StartCardPackRewardPanel, RewardPanel, transList)
};
COMPONENT(StartCardPackRewardPanel)

Routine StartCardPackRewardPanel::OnShow()
{
    for (const Ref<SceneObject>& part : transList)
        part->SetActive(false);
    OpenBackground(0.2f);
    for (const Ref<SceneObject>& part : transList) {
        Start(Pop(part));
        co_await Seconds(0.2f);
    }
    co_await Area().OnShow();
    ShowTip();
}

Routine StartCardPackRewardPanel::OnHide()
{
    for (const Ref<SceneObject>& part : transList)
        Start(ShrinkOut(part));
    co_await RewardPanel::OnHide();
}
