#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/ShowThen.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to a cup. After a won one it tells when the next begins.
class WorldCupStartPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Refresh();
    static void ShowRules(const Action& next); // that follows when they are read
    void Play();

    Ref<DelayButton> TipBtn;
    Ref<DelayButton> PlayBtn;
    Ref<::ClockBar> ClockBar;
    Ref<CountdownTimer> CDCountdownTimer;
    Ref<SceneObject> GrayBtn;
    Ref<LocalizedText> ContentText;

    FIELDS(WorldCupStartPanel, PopupMenuForm, TipBtn, PlayBtn, ClockBar, CDCountdownTimer, GrayBtn, ContentText)
};
FORM(WorldCupStartPanel)

void WorldCupStartPanel::OnInit(const Value&)
{
    TipBtn->OnInit([] { ShowRules(nullptr); });
    PlayBtn->OnInit([this] { Play(); });
    ClockBar->ShowTimeUntil(ActivityScheduleHelper::GetWorldCupNowActivePeriodEndTime(DateTime::Now()));
    Refresh();
}

void WorldCupStartPanel::Refresh()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const bool rests = cup.IsInPostWinCooldown();
    PlayBtn->SetActive(!rests);
    GrayBtn->SetActive(rests);
    CDCountdownTimer->SetActive(rests);
    ContentText->SetTerm(rests ? "WorldCup.Next match starts in:" : "SaveDog.EventStarted");
    if (!rests)
        return;
    CDCountdownTimer->SetHideZeroHour(true);
    CDCountdownTimer->StartCountdown(cup.Data.PostTournamentCooldownEndLocal);
    CDCountdownTimer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { Refresh(); }));
}

void WorldCupStartPanel::ShowRules(const Action& next)
{
    WorldCupModel& cup = WorldCupModel::Now();
    cup.Set(cup.Data.HasShownRulePanel, true);
    ShowThen("WorldCupRulePanel", next);
}

// Into the match that runs, to the prize that waits, or to the next cup. Who plays for the first time, and has not yet
// read how it goes, does so now.
void WorldCupStartPanel::Play()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    if (cup.IsInMatch())
        return ProcedureUtil::LeaveForLevel(*this);
    if (cup.Data.Status == WorldCupStatus::PendingClaim)
        return GoOnTo("WorldCupMainPanel");
    if (!cup.CanStartTournament())
        return OnClose(); // the event ended meanwhile
    const Action gather = WhileAlive(this, [this] { GoOnTo("WorldCupMatchingPanel"); });
    if (cup.Data.HasShownRulePanel)
        gather();
    else
        ShowRules(gather);
}
