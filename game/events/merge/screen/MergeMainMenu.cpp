/*
 * Adds the shelf of stages, the presentation of new finds and the final prize to the common merge
 * menu. A stage upgrade becomes a find, which is shown on m_NewPropMergedBoard and then flies to
 * its place, where m_ProgressBoard marks the stage as reached. Closing goes through an open find
 * and waiting rewards before the base class closes the menu.
 */
#include "game/events/merge/screen/MergeMainMenu.h"

#include "engine/ui/Pointer.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/framework/Analytics.h"
#include "game/rewards/RewardManager.h"

FORM(MergeMainMenu)

void MergeMainMenu::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    m_ProgressBoard->Show(MergeModel::Instance().Data.currentMaxMergeStage);
    m_FinalRewardButton->OnInit([this] { OnFinalRewardButtonClick(); });
    m_NewPropMergedBoard->SetActive(false);
    m_NewPropMergedBoard->hideAction = {}; // of a find that was left before a tap
    m_FinalChestPromptBox->HidePromptBox();
}

void MergeMainMenu::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    MergeMainMenuBase::OnUpdate(elapseSeconds, realElapseSeconds);
    if (Pointer::Get().WentDown())
        m_FinalChestPromptBox->HidePromptBox();
}

void MergeMainMenu::OnClose()
{
    // With a find open, this call only hides it; the menu itself stays.
    if (m_NewPropMergedBoard->IsActive())
        return m_NewPropMergedBoard->Hide();
    // What was won a moment ago, and has not been seen yet, comes first.
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel,
        {.onGetRewardComplete = WhileAlive(this, [this] { MergeMainMenuBase::OnClose(); })});
}

void MergeMainMenu::OnFinalRewardButtonClick()
{
    ShowItems(*m_FinalChestPromptBox, PromptBoxShowDirection::Down, Activity().GreatPrize(),
              m_FinalRewardButton->WorldPosition());
}

void MergeMainMenu::OnStageUpgrade(Prop& prop)
{
    // Stages lag one behind ranks: a prop of rank 2 unlocks stage 1.
    const int stage = prop.Rank() - 1;
    Analytics::Record("Merge_Task_Unlock", {{"stage", stage}});
    const std::string picture = prop.IsGreatPrize() ? Activity().GreatPicture() : Activity().PictureOf(prop.PropId());
    ShowFind(picture, stage, Board().WorldPlaceOf(*prop.GetSquare()));
}

// It is presented, flies to its place on the shelf, and shines there.
void MergeMainMenu::ShowFind(const std::string& picture, int stage, Vec3 place)
{
    // Picture and place are copied, so the delayed step does not need the prop, which may have
    // left by then.
    After(UntilMerged, [this, picture, stage, place, isGreat = picture == Activity().GreatPicture()] {
        const Action shine = [this, stage, place] { ShowStage(stage, place); };
        // An opened prize is already on the reward stage, so its presentation is skipped and only
        // the flight to the shelf follows.
        if (isGreat && RewardManager::HasStage()) // it was opened at once
            return shine();
        m_NewPropMergedBoard->ShowInTurn(picture, shine, stage);
    });
}

void MergeMainMenu::ShowStage(int stage, Vec3 from)
{
    ShowShiningFlyEffect(from, m_ProgressBoard->GetStagePos(stage),
                         [this, stage] { m_ProgressBoard->ReachStage(stage); });
}
