#include "game/events/common/LadderChestRewardPanel.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/screen/MergeMainMenu.h"
#include "game/events/merge/valentine/MergeNewGiftBoard_Valentine.h"

// The board of the letters from nobody. What is new shines on the shelf at once; then somebody has a thought about it.
// The chest on the board waits until he has said it.
class MergeMainMenu_Valentine : public MergeMainMenu {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool IsBusy() const override { return MergeMainMenu::IsBusy() || news.IsRunning() || opening.IsRunning(); }

    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

protected:
    void ShowFind(const std::string& picture, int stage, Vec3 place) override;

private:
    Routine TellNews(std::string picture, int stage, Vec3 place);
    Routine OpenChest(std::vector<ItemData> items);

    Ref<SceneObject> finalChest;
    RunningRoutine news;
    RunningRoutine opening; // of the chest

    FIELDS(MergeMainMenu_Valentine, MergeMainMenu, finalChest)
};
FORM(MergeMainMenu_Valentine)

void MergeMainMenu_Valentine::OnInit(const Value& userData)
{
    MergeMainMenu::OnInit(userData);
    finalChest->SetActive(true);
}

void MergeMainMenu_Valentine::OnRelease()
{
    news.Stop();
    opening.Stop();
    MergeMainMenu::OnRelease();
}

void MergeMainMenu_Valentine::ShowFind(const std::string& picture, int stage, Vec3 place)
{
    news.Stop(); // this one is better
    news = Start(TellNews(picture, stage, place));
}

Routine MergeMainMenu_Valentine::TellNews(std::string picture, int stage, Vec3 place)
{
    constexpr float UntilItShines = 1.05f;
    co_await Seconds(UntilMerged);
    ShowStage(stage, place);
    co_await Seconds(UntilItShines);
    m_NewPropMergedBoard->Get<MergeNewGiftBoard_Valentine>()->Present(picture, stage + 1);
}

void MergeMainMenu_Valentine::OnGreatPrize(Prop&, const std::vector<ItemData>& items)
{
    const auto open = [this, items] { opening = Start(OpenChest(items)); };
    if (news.IsRunning())
        m_NewPropMergedBoard->hideAction += open;
    else
        open();
}

// It leaves the board, and grows on its way.
Routine MergeMainMenu_Valentine::OpenChest(std::vector<ItemData> items)
{
    const Action leap = WhileAlive(this, [this] {
        LadderChestRewardPanel::ComeFrom(finalChest->WorldPosition());
        finalChest->SetActive(false);
    });
    co_await ShowPrizes(RewardPanelType::FinalChestRewardPanel_Valentine, std::move(items),
                        {.onCreatePanelSuccess = leap});
    finalChest->SetActive(true);
    finalChest->Pop();
}
