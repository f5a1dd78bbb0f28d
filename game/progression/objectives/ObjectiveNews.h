#pragma once

#include "game/framework/PerGame.h"

#include <deque>
#include <set>
#include <vector>

// The news of big goals that were reached: one after another, each once a run, and never while something moves on a
// level's board. What was not told when the level is won is left to the win panel.
class ObjectiveNews {
public:
    static ObjectiveNews& Get() { return *instance; }

    void Enqueue(const std::vector<int>& ids);
    bool HasNotified(int id) const { return notified.contains(id); } // or it is about to be
    void HandOverPendingToWinPanel();
    void Drop() { pending.clear(); } // the player sees them elsewhere

private:
    void ShowNext();
    bool IsShowBlocked();
    void Retry(float seconds);

    std::deque<int> pending;
    std::set<int> notified;
    bool isShowing = false;
    bool isRetryDue = false;
    double blockedSince = -1;
    static inline PerGame<ObjectiveNews> instance;
};
