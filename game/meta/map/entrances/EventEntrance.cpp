#include "game/meta/map/entrances/EventEntrance.h"

#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureMap.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

void EventEntrance::OnInit(const Value& userData)
{
    button->OnInit([this] { OnButtonClick(); });
    Refresh();
}

void EventEntrance::CountDownTo(DateTime end, Action whenOver)
{
    if (!timer)
        return;
    timer->OnReset();
    timer->StartCountdown(end);
    if (whenOver)
        timer->AddCountdownOver([whenOver = std::move(whenOver)](CountdownTimer&) { whenOver(); });
}

void EventEntrance::FlyIn(Catch earned)
{
    EntranceFlyObjectManager* flights = EntranceFlyObjectManager::Instance();
    if (!flights || earned.count < 1)
        return;
    Action show = earned.arrived ? std::move(earned.arrived) : WhileAlive(this, [this] { Refresh(); });
    flights->RegisterEntranceFlyEvent({
        .spriteKey = earned.picture,
        .objectNum = earned.count,
        .priority = earned.priority,
        .targetEntance = Ref<SceneObject>(&ThisObject()),
        .startAction = std::move(earned.taken),
        .endAction = WhileAlive(this, [this, show = std::move(show)] { Receive(Picture(), reachEffect, show); }),
        .isDouble = earned.isDouble,
    });
}

void EventEntrance::TellEnd(bool isOver, const ProcessComponent::Name& step)
{
    if (std::exchange(isArriving, false) || !isOver || isEndTold) {
        isEndTold = isOver;
        return;
    }
    // What is opening may be the farewell: the event's own screen leads there, too.
    if (GameManager::UI().IsOpening() || !IsMapFree())
        return;
    isEndTold = true;
    ArrivalStep::PlayNow(step.text);
}

bool EventEntrance::IsMapFree()
{
    return ProcedureMap::HasArrived() && ProcedureMap::IsUncovered() &&
           RewardManager::Instance().GettingRewardCount() == 0;
}

Placed& EventEntrance::Picture() const
{
    return mainImageTransform ? static_cast<Placed&>(*mainImageTransform) : *button;
}
