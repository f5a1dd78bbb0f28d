/*
 * Leads from the map to the duel: it offers a new one, counts down while one runs and brings the
 * result when the time is up. The arrival step asks IsDue, and SpeakUp then chooses between result
 * and offer; the button plays the same step once the duel is over. A result waits for
 * PkPairing::HearLast, which is given TellResult to go on with. Two more registrations settle a
 * duel after a long absence and give back a stake whose duel never began.
 */
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkGameOverPanel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/resources/NetworkUtil.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

// The way to the duel. When the time is up while the player stands on the map, the result follows at once.
class PkGameEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    void ShowSign();

    OptionalRef<SceneObject> RedPoint;

    FIELDS(PkGameEntrance, EventEntrance, RedPoint)
};
FORM(PkGameEntrance)
MAP_ENTRANCE(
    PkGameEntrance, 30, .side = MapEntrance::Left,
    .isOpen = [] { return PkGameModel::Now().Data.IsActivityOpen || PkGameModel::Now().IsCanOpen(); })

namespace {

PkGameModel& Duel()
{
    return PkGameModel::Now();
}

bool IsDue()
{
    // Either a result is waiting, or an offer that was not made yet. The flag is set by SpeakUp
    // and cleared when a duel is settled or the stages start anew with the day.
    return NetworkUtil::IsNetwork() &&
           (Duel().Status() == PkGameStatus::Over || (Duel().IsCanOpen() && !Duel().Data.IsHaveAutoOpenPanel));
}

// Whoever goes into a level before the rival was heard is told after it.
void TellResult()
{
    // If the step has left the queue by now, no form is shown; the duel stays Over, so the step is
    // still owed.
    if (GameManager::Process().IsContainProcess(ProcessType::ShowPkGame))
        GameManager::Process().ShowUIForm(ProcessType::ShowPkGame, PkGameOverPanel::FormName());
}

void SpeakUp()
{
    if (Duel().Status() == PkGameStatus::Over)
        return PkPairing::HearLast(TellResult);
    // Set before the panel opens, so that an offer which is declined is not due again at the next
    // arrival.
    Duel().Set(Duel().Data.IsHaveAutoOpenPanel, true);
    // State 1 is the offer that comes by itself; the button reports 0.
    Analytics::Record("PKMatch_Show", {{"State", 1}});
    GameManager::Process().ShowUIForm(ProcessType::ShowPkGame, "PkGameStartPanel", true);
}

ARRIVAL_STEP(
    ShowPkGame, .play = SpeakUp, .isDue = [](ProcedureSkipType) { return IsDue(); },
    .isOwed = [] { return Duel().Status() == PkGameStatus::Over; }, .afterStart = 36, .canWait = true,
    .isNewsOfDays = true, .rank = 4, .group = "PkGame", .turn = 1, .introducedAt = PkGameModel::OpenPkGameLevel)

// Where the rival is heard only after the arrival, which shows prizes, this one waits for the next level.
REGISTER(LegacyRegistrar::LongAbsence, 20, PkGame,
         [] { PkPairing::HearLast([] { RewardManager::Instance().GivePaid([] { Duel().BalanceActivity(); }); }); })

REGISTER(ProcedureResourcesPreload::Steps, 136, PkGameStake, {[] { Duel().ReturnStake(); }})

} // namespace

void PkGameEntrance::OnInit(const Value& userData)
{
    EventEntrance::OnInit(userData);
    SubscribeEvent(CommonEventArgs::EventId, [this](Object*, GameEventArgs& e) {
        const CommonEventType type = static_cast<CommonEventArgs&>(e).Type;
        // Both change the status, on which the countdown and the sign depend.
        if (type == CommonEventType::PkGameStart || type == CommonEventType::PkGameOver)
            Refresh();
    });
}

void PkGameEntrance::Refresh()
{
    const PkGameStatus status = Duel().Status();
    ShowSign();
    // Only a running duel is listened to; the result panel and BalanceActivity end it with
    // RemoveListen.
    if (status == PkGameStatus::Playing)
        PkPairing::AddListen();
    // Without a duel the countdown runs to the end of the local day, otherwise to the end of the
    // duel.
    CountDownTo(status == PkGameStatus::None ? ActivityScheduleHelper::GetLocalDayEnd(DateTime::Now())
                                             : Duel().LocalEndDateTime(),
                BringAll);
}

// Without a network there is no rival.
void PkGameEntrance::ShowSign()
{
    if (RedPoint)
        RedPoint->SetActive(Duel().Status() == PkGameStatus::None && NetworkUtil::IsNetwork());
}

void PkGameEntrance::OnUpdate(float, float)
{
    // Asked at each update, since the network can come and go and the time can run out without an
    // event.
    ShowSign();
    TellEnd(Duel().Status() == PkGameStatus::Over, ProcessType::ShowPkGame);
}

void PkGameEntrance::OnButtonClick()
{
    if (!NetworkUtil::IsNetwork())
        return UIExtension::ShowWeakHint("PersonRank.Please check your internet connection");
    if (Duel().Status() == PkGameStatus::Over)
        return ArrivalStep::PlayNow(ProcessType::ShowPkGame); // it may take a moment to hear the rival
    if (Duel().Status() == PkGameStatus::None)
        Analytics::Record("PKMatch_Show", {{"State", 0}});
    // A running duel opens the same panel, but is not recorded as an offer.
    GameManager::UI().ShowUIForm("PkGameStartPanel");
}

void PkGameEntrance::FlyReward()
{
    if (!Duel().Data.IsActivityOpen)
        return;
    // Resetting the number once the gloves are taken keeps them from flying twice; Win sets it
    // again.
    FlyIn(
        {.picture = "PxItem", .count = Duel().PkItemFlyNum, .taken = [] { Duel().PkItemFlyNum = 0; }, .priority = 22});
}
