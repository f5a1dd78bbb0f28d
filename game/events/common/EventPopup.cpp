/*
 * Connects whichever optional parts the layout has, and leaves out the others. The data that the
 * popup is opened with is the end of its countdown.
 */
#include "game/events/common/EventPopup.h"

#include "game/events/common/Rattle.h"
#include "game/flow/ProcedureUtil.h"
#include "game/ui/GameUIComponent.h"

FORM(EventPopup)

void EventPopup::OnInit(const Value& userData)
{
    if (tipButton)
        tipButton->OnInit([this] { GameManager::UI().ShowUIForm(rules); });
    if (playButton)
        playButton->OnInit([this] { PlayLevel(); });
    if (lockButton)
        lockButton->OnInit([this] { Rattle(lockImg ? static_cast<Placed&>(*lockImg) : *lockButton); });
    // Without a time the end is DateTime::Min, which has long passed: the clock bar is hidden, and
    // no countdown closes the popup.
    CountDownTo(userData.Or(DateTime::Min));
}

void EventPopup::CountDownTo(DateTime end)
{
    if (!clockBar)
        return;
    clockBar->SetActive(end > DateTime::Now());
    if (!clockBar->IsActive())
        return;
    clockBar->StartCountdown(end);
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}

void EventPopup::PlayLevel()
{
    ProcedureUtil::LeaveForLevel(*this);
}
