/*
 * Counts down while the player is idle and then points out one possible move. Update runs the
 * clock and hands over to ShowNext, which tries the menu's own hint, then a pair to merge, then a
 * source of new props or something to tap. The counter shown picks among several candidates, and
 * Restart sets it and the clock back.
 */
#include "game/events/merge/screen/MergeHints.h"

#include "engine/ui/Pointer.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"

#include <set>

void MergeHints::Restart()
{
    left = Patience;
    shown = 0;
}

void MergeHints::Update(float seconds)
{
    // The subtraction comes last, so the clock stands still while paused or while a finger is
    // down.
    if (IsPaused || Pointer::Get().IsDown() || (left -= seconds) > 0)
        return;
    // Set before the busy check: a busy menu skips this turn and is asked again 3 seconds later.
    left = Later;
    if (menu.IsBusy())
        return;
    ShowNext();
    if (GoesRound)
        ++shown;
}

void MergeHints::ShowNext()
{
    if (menu.ShowPropHint() || ShowNextPair())
        return;
    const bool hasRoom = menu.Rules().GetEmptySquare();
    if (hasRoom && MergeManager::BoxesToOpen() > 0)
        menu.ShowFingerAnim(menu.GetSupplyPos());
    else if (hasRoom && !MergeModel::Instance().StoredProps().empty())
        menu.ShowFingerAnim(menu.GetStoragePropGeneratePos());
    else if (!ShowTap() && (hasRoom || !ShowSmallPay()) && !MergeManager::IsOver())
        menu.ShowFingerAnim(menu.GetSupplyPos());
}

// Two of each kind. One of them may be held fast.
bool MergeHints::ShowNextPair()
{
    std::vector<std::pair<Prop*, Prop*>> pairs;
    std::set<int> kinds;
    for (Prop* moved : menu.Rules().GetProps([](const Prop& prop) { return prop.IsAvailable(); }))
        for (Prop* onto : menu.Rules().GetProps(moved->PropId(), false))
            if (menu.Rules().CanMerge(*moved, *onto) && kinds.insert(moved->PropId()).second)
                pairs.emplace_back(moved, onto);
    if (pairs.empty())
        return false;
    // With 3 pairs and shown at 4, the second pair is next.
    const auto& [first, second] = pairs[shown % pairs.size()];
    ShowPair(*first, *second);
    return true;
}

void MergeHints::ShowPair(Prop& first, Prop& second)
{
    const Vec2 way =
        (menu.Board().PlaceOf(*second.GetSquare()) - menu.Board().PlaceOf(*first.GetSquare())).Normalized();
    if (first.View)
        first.View->ShowMergeHintAnim(way);
    if (second.View)
        second.View->ShowMergeHintAnim(-way);
}

bool MergeHints::ShowTap()
{
    return ShowTapOn([](const Prop& prop) { return prop.WaitsForTap(); });
}

// Coins and stars that could still become more: on a full board they make room.
bool MergeHints::ShowSmallPay()
{
    return ShowTapOn([](const Prop& prop) { return prop.Rank() > 1 && prop.Worth() > 0; });
}

bool MergeHints::ShowTapOn(const Chessboard::Condition& isWanted)
{
    const std::vector<Prop*> wanted =
        menu.Rules().GetProps([&](const Prop& prop) { return prop.IsAvailable() && isWanted(prop); });
    if (wanted.empty())
        return false;
    menu.ShowFingerAnim(menu.Board().WorldPlaceOf(*wanted[shown % wanted.size()]->GetSquare()));
    return true;
}
