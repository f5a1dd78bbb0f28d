/*
 * Runs the board screen on which finds help a dog, and holds back the great prize until he is
 * home. OnInit gives the area the stage reached so far and links it to the panel that presents new
 * props. OnGreatPrize merely keeps the items; ShowStage opens the chest when the last stage is
 * shown and items are waiting.
 */
#include "game/events/merge/dog/MergeMainMenu_SaveDog.h"

#include "game/events/common/LadderChestRewardPanel.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/rewards/RewardManager.h"

FORM(MergeMainMenu_SaveDog)

void MergeMainMenu_SaveDog::OnInit(const Value& userData)
{
    MergeMainMenu::OnInit(userData);
    const int stage = MergeModel::Instance().Data.currentMaxMergeStage;
    prize.clear();
    m_SaveDogArea->Initialize(stage);
    m_NewPropMergedBoard->Get<NewPropMergedBoard_SaveDog>()->Begin(*m_SaveDogArea);
    ShowThatHeIsWell(stage >= SaveDogArea::MaxDogStage);
}

void MergeMainMenu_SaveDog::OnReset()
{
    m_SaveDogArea->Release();
    MergeMainMenu::OnReset();
}

void MergeMainMenu_SaveDog::OnPropCame(Prop&, const PropEntry&)
{
    m_SaveDogArea->WakeUp();
}

void MergeMainMenu_SaveDog::ShowStage(int stage, Vec3)
{
    m_ProgressBoard->ReachStage(stage);
    // Without waiting items the last stage opens no chest.
    if (stage >= SaveDogArea::MaxDogStage && !prize.empty())
        ShowPrize();
}

// --- The chest at the end of his way

void MergeMainMenu_SaveDog::ShowThatHeIsWell(bool isWell)
{
    m_ChestOpenImg->SetActive(isWell);
    m_ChestCloseImg->SetActive(!isWell);
    Friend->SetClip(isWell ? "well" : "idle", true);
}

// It shakes, and leaps out of the board.
void MergeMainMenu_SaveDog::ShowPrize()
{
    constexpr float ShakeTime = 0.8f, Angle = 10;
    m_ChestCloseImg->ShakeRotation(ShakeTime, {0, 0, Angle});
    After(ShakeTime, [this] {
        // The panel takes its starting point from the closed chest before ShowThatHeIsWell hides
        // that picture and shows the open one.
        const Action leap = WhileAlive(this, [this] {
            LadderChestRewardPanel::ComeFrom(m_ChestCloseImg->WorldPosition());
            ShowThatHeIsWell(true);
        });
        // The exchange empties the prize as it is handed over, so a later ShowStage does not
        // present it again.
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::SaveDogChestRewardPanel, std::exchange(prize, {}),
                                                     {.isGiven = true, .onCreatePanelSuccess = leap});
    });
}
