/*
 * Queues the ids of big goals that were reached and shows one popup at a time. Enqueue, the end of
 * a popup and a timer all lead to ShowNext, which shows the first id or arranges another look. At
 * a win, what still waits is handed over and no longer counts as told.
 */
#include "game/progression/objectives/ObjectiveNews.h"

#include "engine/core/Clock.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WellDoneTaskControl.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/objectives/AllTimeObjectiveFinishPopup.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

ANSWER(ObjectiveComponent::ShowFinishPopup, [](const std::vector<int>& ids) { ObjectiveNews::Get().Enqueue(ids); })
ANSWER(WellDoneTaskControl::HasNotified, [](int id) { return ObjectiveNews::Get().HasNotified(id); })

namespace {

class NewsAtWin : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnWin() override
    {
        // After a calendar challenge the queue stays, and its popups still come.
        if (!Data().IsCalendarChallenge)
            ObjectiveNews::Get().HandOverPendingToWinPanel();
    }
};

LEVEL_PART(55, NewsAtWin)

// While the game loads nobody reads it, and over what opens by itself on the map it hides the title.
bool IsArriving()
{
    const GameUIComponent& ui = GameManager::UI();
    return ui.IsShown("SplashLoadingMenuManager") ||
           (ui.IsShown("MapDecorationBGPanel") && !ProcedureMap::HasArrived());
}

} // namespace

void ObjectiveNews::Enqueue(const std::vector<int>& ids)
{
    // An id is marked when it joins the queue, not when its popup opens, so a second report of it
    // is dropped even while it waits.
    for (int id : ids)
        if (id > 0 && notified.insert(id).second)
            pending.push_back(id);
    ShowNext();
}

void ObjectiveNews::HandOverPendingToWinPanel()
{
    // With the marks gone HasNotified answers no for these, while goals whose popup was shown keep
    // theirs.
    for (int id : std::exchange(pending, {}))
        notified.erase(id);
}

void ObjectiveNews::ShowNext()
{
    constexpr float NextLook = 0.25f, Pause = 0.05f;
    // Ids without data are dropped first, so they cannot hold up those behind them.
    while (!pending.empty() && !GameManager::Objective().GetObjectiveData(pending.front(), true))
        pending.pop_front();
    if (isShowing || pending.empty())
        return;
    if (IsShowBlocked())
        return Retry(NextLook);
    // The next popup gets its own eight seconds of patience.
    blockedSince = -1;
    const int id = pending.front();
    pending.pop_front();
    isShowing = true;
    const Action next = [] {
        Get().isShowing = false;
        Get().Retry(Pause);
    };
    ShowThen("AllTimeObjectiveFinishPopup", next, id);
}

// Even the busiest board has to put up with it in the end.
bool ObjectiveNews::IsShowBlocked()
{
    constexpr double Longest = 8;
    // Arrival blocks for as long as it lasts; the limit below does not apply to it.
    if (IsArriving())
        return true;
    bool isBlocked = false;
    Guarded("AllTimeObjectiveFinishPopup blocker", [&] { isBlocked |= ObjectiveComponent::IsFinishPopupBlocked(); });
    const double now = Clock::Get().RealTime();
    if (!isBlocked)
        blockedSince = -1;
    else if (blockedSince < 0)
        blockedSince = now;
    // Blocked since second 100, the news waits until 108 and then comes regardless.
    return isBlocked && now - blockedSince < Longest;
}

void ObjectiveNews::Retry(float seconds)
{
    // One timer at most is under way; a call during that time is dropped, even if it asks for a
    // shorter wait.
    if (!std::exchange(isRetryDue, true))
        GameManager::Task().AddDelayTriggerTask(seconds, [] {
            // Lowered first, or ShowNext could not set the next timer.
            Get().isRetryDue = false;
            Get().ShowNext();
        });
}
