/*
 * Draws the cup as it stands and leads the player on from it. Refresh redraws the whole when the
 * status or the displayed round changes; in between, OnUpdate lets the scores follow. ShowNews
 * comes with each showing and each change, and picks between the celebration and the guide once a
 * won round has been told of. Taking the prize and closing the screen both change the cup itself,
 * so the screen is also where a finished cup gets cleared away.
 */
#include "engine/ui/Pointer.h"
#include "game/events/common/ExplainThings.h"
#include "game/events/common/TellPrizes.h"
#include "game/events/competitions/cup/WorldCupBracketView.h"
#include "game/events/competitions/cup/WorldCupBubble.h"
#include "game/events/competitions/cup/WorldCupChampion.h"
#include "game/events/competitions/cup/WorldCupLevelUpPanel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/cup/WorldCupScoringConfig.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemSlot.h"
#include "game/ui/widgets/TextPromptBox.h"

// The cup: who plays whom, and how it stands. Whoever has won it is celebrated here, and gets the prize.
class WorldCupMainPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnReset() override;

private:
    void Refresh();
    void ShowNews();
    void ShowGuide();
    void ShowPrize();
    void ExplainLock(int slot, const WorldCupMatchPlayerController& avatar);
    void TakePrize();

    Ref<WorldCupBracketView> Field;
    Ref<SceneObject> CenterRoot;
    Ref<LocalizedText> CurrentMatchTypeText;
    Ref<::ClockBar> ClockBar;
    Ref<DelayButton> HelpBtn;
    Ref<DelayButton> FinalRewardBtn;
    Ref<DelayButton> PlayBtn;
    Ref<SceneObject> FinalRewardPanel;
    Ref<SceneObject> Prizes;
    Ref<::TextPromptBox> TextPromptBox;
    Ref<WorldCupChampion> GameWinRoot;

    // With shownRound, what Refresh drew last. The round is needed too, as the status is InMatch
    // again after a won match.
    WorldCupStatus shownStatus = WorldCupStatus::Idle;
    WorldCupRound shownRound = WorldCupRound::None;
    bool isExplained = false; // or it is just being read
    WorldCupBubble bubble;

    FIELDS(WorldCupMainPanel, CenterForm, Field, CenterRoot, CurrentMatchTypeText, ClockBar, HelpBtn, FinalRewardBtn,
           PlayBtn, FinalRewardPanel, Prizes, TextPromptBox, GameWinRoot)
};
FORM(WorldCupMainPanel)

void WorldCupMainPanel::OnInit(const Value& userData)
{
    HelpBtn->OnInit([] { GameManager::UI().ShowUIForm("WorldCupRulePanel"); });
    FinalRewardBtn->OnInit([this] { ShowPrize(); });
    PlayBtn->OnInit([this] { GoOnTo("WorldCupMatchingPanel"); });
    ClockBar->timer->SetHideZeroHour(true);
    GameWinRoot->SetActive(false);
    // A guide that was broken off may come again after the next OnInit, as only its end is booked
    // in the cup's data.
    isExplained = false;
    Refresh();
}

void WorldCupMainPanel::OnShow()
{
    ShowNews();
}

void WorldCupMainPanel::OnReset()
{
    bubble.Hide();
}

void WorldCupMainPanel::OnUpdate(float, float)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    bubble.Follow();
    // Lifting the finger anywhere puts the prompt away.
    if (Pointer::Get().WentUp())
        TextPromptBox->HidePromptBox();
    // Nothing but the scores can have moved, so the costlier redraw is spared.
    if (cup.Data.Status == shownStatus && cup.GetDisplayRound() == shownRound)
        return Field->FollowScores(cup);
    Refresh();
    ShowNews();
}

void WorldCupMainPanel::Refresh()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    // Noted before drawing, so that OnUpdate comes here again only at the next change.
    shownStatus = cup.Data.Status;
    shownRound = cup.GetDisplayRound();
    CurrentMatchTypeText->SetTerm(GetRoundTitleTerm(cup.CurrentRound()));
    if (cup.IsInMatch())
        ClockBar->StartCountdown(cup.MatchEnd());
    else
        ClockBar->SetFinishState();
    // CanStartTournament would also allow an idle cup; the button is for those who have just been
    // knocked out and may try again.
    PlayBtn->SetActive(shownStatus == WorldCupStatus::Eliminated && cup.CanStartTournament());
    Field->Show(cup, [this](int slot, const WorldCupMatchPlayerController& avatar) { ExplainLock(slot, avatar); });
}

// A won round first, then what else there is to say.
void WorldCupMainPanel::ShowNews()
{
    // The action may come much later, when the other panel has closed, so the cup is looked up
    // inside it and not handed in.
    WorldCupLevelUpPanel::TryPresentPending(WhileAlive(this, [this] {
        WorldCupModel& cup = WorldCupModel::Now();
        // After a won final no further match was begun, so the current match is still that final
        // and gives the score to celebrate. The check of GameWinRoot keeps a second call from
        // starting the scene again.
        if (cup.Data.Status == WorldCupStatus::PendingClaim && !GameWinRoot->IsActive())
            GameWinRoot->Play(cup.GetContestant(WorldCupContestant::SelfSlot),
                              cup.GetCurrentMatch()->TimelineA.GetFinalScore(), [this] { TakePrize(); });
        else if (cup.IsInMatch() && cup.CurrentRound() == WorldCupRound::QuarterFinal &&
                 !cup.Data.HasShownBracketGuide && !std::exchange(isExplained, true))
            ShowGuide();
    }));
}

void WorldCupMainPanel::ShowGuide()
{
    // Both places have to be in the bracket; ShowNews sees to that by calling this during the
    // quarter final.
    const auto both = {Ref<SceneObject>(&Field->Find(WorldCupContestant::SelfSlot)->ThisObject()),
                       Ref<SceneObject>(&Field->Find(WorldCupModel::Now().GetCurrentOpponent().SlotId)->ThisObject())};
    const Action end = WhileAlive(this, [this] {
        WorldCupModel& cup = WorldCupModel::Now();
        if (IsActiveInTree()) // else the player was gone before it had come
            cup.Set(cup.Data.HasShownBracketGuide, true);
    });
    // The second text is handed over as the action that follows the first, and the booking as the
    // action that follows the second. Whoever leaves halfway has not booked it.
    ExplainThings(both, "WorldCup.Guide1",
                  WhileAlive(this, [this, end] { ExplainThings({CenterRoot}, "WorldCup.Guide2", end); }));
}

void WorldCupMainPanel::ShowPrize()
{
    FillList(*Prizes, WorldCupModel::ChampionRewards(),
             [](ItemSlot& slot, const ItemData& prize) { slot.OnInit(prize.type, prize.num); });
    bubble.Show(*FinalRewardPanel);
}

void WorldCupMainPanel::ExplainLock(int slot, const WorldCupMatchPlayerController& avatar)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const WorldCupMatchRecord* match = cup.GetCurrentMatch();
    // A tap on somebody who is not locked in the current match says nothing.
    if (!match || !cup.IsContestantLocked(*match, slot))
        return;
    // The player is spoken to directly; anybody else is named through {1}. Both texts have the
    // icon at {0}.
    TextPromptBox->SetText(slot == WorldCupContestant::SelfSlot
                               ? "WorldCup.Beat this level to keep collecting points{0}!"
                               : "WorldCup.{1} needs to beat the level to keep collecting points{0}!");
    auto& words = *TextPromptBox->GetBelow<LocalizedText>(true);
    words.SetParameterValue("0", WorldCupScoringConfig::Icon, false);
    words.SetParameterValue("1", cup.GetContestant(slot).Name);
    TextPromptBox->ShowPromptBox(SideWithRoom(avatar.WorldPosition()), avatar.WorldPosition());
}

// Given and booked in one step; the show that follows may break off.
void WorldCupMainPanel::TakePrize()
{
    // The claim saves the cup's new state before the list comes back. Outside PendingClaim the
    // list is empty, so a second call brings no second prize.
    const std::vector<ItemData> prizes = WorldCupModel::Now().ClaimChampionReward();
    RewardManager::Instance().AddNeedGetReward(prizes);
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, prizes);
}

// Whoever is out leaves the cup with the screen, and may begin the next one.
void WorldCupMainPanel::OnClose()
{
    // The celebration cannot be closed from here; it leads on through TakePrize.
    if (GameWinRoot->IsActive())
        return;
    WorldCupModel& cup = WorldCupModel::Now();
    // Read before the next call, which resets a lost cup and its status with it.
    const bool wasOut = cup.Data.Status == WorldCupStatus::Eliminated;
    cup.FinalizeEliminatedTournamentSession();
    // Whoever was out goes straight to the start of a new cup if one is allowed now. With the
    // event over or the day's wins used up, the screen just closes.
    if (wasOut && cup.CanStartTournament())
        GoOnTo("WorldCupStartPanel");
    else
        CenterForm::OnClose();
}
