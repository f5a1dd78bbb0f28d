/*
 * Keeps the button on the map in step with the race. Refresh() does the whole of it: robots first,
 * then look, place and countdown. While a stage goes on, the event about scores changes only the
 * place, through SetRank(), which compares it with the one shown before. OnUpdate() watches for a
 * stage that ran out of time, and a click chooses the menu by the same states as the look.
 */
#include "engine/motion/Puppet.h"
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/events/competitions/balloon/BalloonRiseActivityManager.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/events/OnRobotsScoreUpdateEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the balloon race: an invitation, then the player's place and whether it has become better or worse, and a
// flag when the race is decided.
class BalloonRiseEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    void SetRank(int rank);

    Ref<Text> rankText;
    Ref<SceneObject> Rank;
    Ref<Puppet> arrow;
    // 0: none yet, so the first place to be shown brings no arrow.
    int shownRank = 0;

    FIELDS(BalloonRiseEntrance, EventEntrance, rankText, Rank, arrow)
};
FORM(BalloonRiseEntrance)
MAP_ENTRANCE(
    BalloonRiseEntrance, 75, .side = MapEntrance::Left, .isOpen = [] { return BalloonRiseModel::Now().CheckIsOpen(); })

void BalloonRiseEntrance::OnInit(const Value& userData)
{
    EventEntrance::OnInit(userData);
    SubscribeEvent(OnRobotsScoreUpdateEventArgs::EventId, [this](Object*, GameEventArgs&) {
        // The end of a stage changes the look as well, and the place alone would not be enough.
        if (BalloonRiseModel::Now().IsStageOver())
            Refresh();
        else
            SetRank(BalloonRiseModel::Now().RankNow());
    });
}

void BalloonRiseEntrance::Refresh()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    // Before anything is read: the robots' progress may change the place, and it is what the look
    // and the countdown should follow.
    BalloonRiseActivityManager::UpdateRobotScore();
    ApplyLook(*this, race.IsStageOver() ? "over" : race.IsStageRunning() ? "race" : "start");
    SetRank(race.RankNow());
    // To the end of the stage while one runs, before that to the end of the event. A stage that is
    // over needs no countdown.
    if (!race.IsStageOver())
        CountDownTo(race.IsStageRunning() ? race.Data.stageEndTime : race.Data.endTime);
}

void BalloonRiseEntrance::OnUpdate(float, float)
{
    const BalloonRiseModel& race = BalloonRiseModel::Now();
    // Over without being finished means that the clock ended it.
    const bool isTimeUp = race.IsStageOver() && !race.Data.checkIsFinishStage; // else the flag on the button tells it
    TellEnd(isTimeUp, ProcessType::ShowBalloonRiseRewardProcess);
}

void BalloonRiseEntrance::SetRank(int rank)
{
    // The old place is taken out while the new one is stored, so each call compares with the call
    // before it.
    const int before = std::exchange(shownRank, rank);
    Rank->SetActive(rank > 0);
    rankText->SetNumber(rank);
    // From 3 to 2 is better and plays "idle", from 2 to 3 plays "idle2". No arrow appears for the
    // same place, or when either place is 0.
    arrow->SetActive(rank > 0 && before > 0 && rank != before);
    if (arrow->IsActive())
        arrow->SetClip(rank < before ? "idle" : "idle2", false, {.onComplete = [this] { arrow->SetActive(false); }});
}

void BalloonRiseEntrance::OnButtonClick()
{
    const BalloonRiseModel& race = BalloonRiseModel::Now();
    // A stage that is over still leads to the main menu; the start menu is for when none runs or
    // has ended.
    GameManager::UI().ShowUIForm(race.IsStageRunning() || race.IsStageOver() ? "BalloonRiseMainMenu"
                                                                             : "BalloonRiseStartMenu");
}

void BalloonRiseEntrance::FlyReward()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    // One balloon at most, whatever the score. The mark is cleared in the callback and not here,
    // so it stays until the balloon is taken.
    FlyIn({.picture = "Balloon", .count = race.Data.scoreChange ? 1 : 0, .taken = [&race] {
               race.SetScoreChange(false);
           }});
}
