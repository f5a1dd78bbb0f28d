/*
 * Shows how a duel ended and settles it when the player leaves. FormName picks the layout and
 * OnInit reads result and prize while the duel is still open, since BalanceActivity wipes the
 * scores they come from. OnClose settles, announces the end and shows the coins; GoOn then offers
 * the next duel or hides the form.
 */
#include "game/events/competitions/duel/PkGameOverPanel.h"

#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/InSight.h"

FORM(PkGameOverPanel)

std::string PkGameOverPanel::FormName()
{
    switch (PkGameModel::Instance().OverStatus()) {
    case PkGameOverStatus::Win:
        return "PkGameWinPanel";
    case PkGameOverStatus::Lose:
        return "PkGameFailPanel";
    default:
        return "PkGameDeucePanel";
    }
}

void PkGameOverPanel::OnInit(const Value& userData)
{
    const PkGameModel& duel = PkGameModel::Instance();
    const PkGameOverStatus status = duel.OverStatus();
    PkPairing::RemoveListen(); // from here on the result stands
    // Lets a form that is initialised again settle once more.
    isSettled = false;
    SetInSight(*this, true);
    PkSorce->Init(true);
    GlyphicZorvLocalize->SetParameterValue("0", std::to_string(duel.GetRewardCoinNumByRank(status)), false);
    // Not each layout has all of these buttons; those that are there do the same.
    for (const OptionalRef<DelayButton>& button : {OptionalRef<DelayButton>(&*CloseBtn), CotinueBtn, ContinueBtn})
        if (button) {
            button->OnInit([this] { OnClose(); });
            button->WaitUntilSeen(); // it comes by itself, while the finger may mean the next level
        }
    if (HelpBtn)
        HelpBtn->OnInit([] { GameManager::UI().ShowUIForm("PkRulesPanel"); });
    SoundExtension::PlayAudio(status == PkGameOverStatus::Win ? "SFX_PK_Success" : "SFX_PK_Lose");
}

void PkGameOverPanel::OnClose()
{
    // Several buttons lead here, and a second press must not start the rewards again.
    if (std::exchange(isSettled, true))
        return;
    // Comes before the event, so that the map entrance refreshes to a duel that is closed, and
    // before the rewards are shown, as it adds the coins to them.
    PkGameModel::Instance().BalanceActivity();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkGameOver));
    // Nobody is offered again what flies to the purse.
    const Action vanish = WhileAlive(this, [this] { SetInSight(*this, false); });
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel,
        {.onGetRewardComplete = WhileAlive(this, [this] { GoOn(); }), .onCreatePanelSuccess = vanish});
}

void PkGameOverPanel::GoOn()
{
    PkGameModel& duel = PkGameModel::Instance();
    // False, for instance, when the last stage was just won and the day's duels are used up.
    if (!duel.IsCanOpen())
        return GameManager::UI().HideUIForm(this);
    duel.Set(duel.Data.IsHaveAutoOpenPanel, true); // whoever declines is not asked again after the next level
    GoOnTo("PkGameStartPanel", true);
}
