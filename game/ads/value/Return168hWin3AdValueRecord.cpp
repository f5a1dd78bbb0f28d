/*
 * Follows a player through days of 24 hours counted from T0 and looks for one day, after the
 * first, that has both three wins and ad income. Until then income gathers in CumValue, which is
 * queued in one piece when the player qualifies. After that each positive payment is queued by
 * itself. Wins and payments outside the tracked days are ignored.
 */
#include "game/ads/value/Return168hWin3AdValueRecord.h"

#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr const char* PrefsKey = "Return168hWin3AdValueRecord";

} // namespace

Return168hWin3AdValueRecord Return168hWin3AdValueRecord::Load()
{
    auto record = PlayerPrefsPro::GetModel<Return168hWin3AdValueRecord>(PrefsKey);
    record.EnsureArrays();
    return record;
}

void Return168hWin3AdValueRecord::Save()
{
    EnsureArrays();
    PlayerPrefsPro::SetModel(PrefsKey, *this);
    PlayerPrefsPro::Save(); // not at once: a win may be only half booked when this is told of it
}

void Return168hWin3AdValueRecord::EnsureArrays()
{
    // Only ever grows the arrays, so that any day below Days can be used as an index after
    // loading.
    SegWin.resize(std::max<size_t>(SegWin.size(), Days));
    SegRev.resize(std::max<size_t>(SegRev.size(), Days));
}

void Return168hWin3AdValueRecord::EnsureT0(DateTime now)
{
    // The start is set once, and later calls leave it as it is.
    if (!HasT0())
        T0Ticks = now.Ticks();
}

int Return168hWin3AdValueRecord::SegOf(DateTime t0, DateTime now)
{
    constexpr double HoursOfDay = 24;
    const double hours = (now - t0).TotalHours();
    // 30 hours after the start is 1.25 days and gives segment 1. A time before the start gives -1,
    // and one past the end gives Days, which ActiveDay also turns into -1.
    return hours < 0 ? -1 : std::min(Days, static_cast<int>(std::floor(hours / HoursOfDay)));
}

int Return168hWin3AdValueRecord::ActiveDay(DateTime now) const
{
    const int seg = HasT0() ? SegOf(T0(), now) : -1;
    return seg < Days ? seg : -1;
}

int Return168hWin3AdValueRecord::WinsOfDay() const
{
    return ActiveSeg >= 1 && ActiveSeg < static_cast<int>(SegWin.size()) ? SegWin[static_cast<size_t>(ActiveSeg)] : 0;
}

// The wins and the ad must fall into one day.
void Return168hWin3AdValueRecord::BeginSegment(int seg)
{
    if (seg == ActiveSeg)
        return;
    // Before qualifying, a new day clears the wins of all days and its own income. CumValue is
    // kept, so earlier income still counts in the first amount queued.
    if (ActiveSeg >= 0 && State != StateQualified) {
        std::ranges::fill(SegWin, 0);
        SegRev[static_cast<size_t>(seg)] = 0;
    }
    ActiveSeg = seg;
}

void Return168hWin3AdValueRecord::CheckQualifyAndEnqueueFirst(int seg)
{
    constexpr int WinsNeeded = 3;
    const auto day = static_cast<size_t>(seg);
    // Runs after wins and payments alike, so either may come last. With 0.02 dollars on day 0,
    // then 0.03 and three wins on day 1, it queues 0.05.
    if (seg < 1 || State != StateNotQualified || SegWin[day] < WinsNeeded || SegRev[day] <= 0 || CumValue <= 0)
        return;
    Enqueue(std::exchange(CumValue, 0));
    State = StateQualified;
}

void Return168hWin3AdValueRecord::OnLevelWin(DateTime now)
{
    const int seg = ActiveDay(now);
    if (seg < 0)
        return;
    BeginSegment(seg);
    if (State == StateQualified)
        return;
    // A win in segment 0 is not counted, because that day can't qualify.
    if (seg > 0)
        ++SegWin[static_cast<size_t>(seg)];
    CheckQualifyAndEnqueueFirst(seg);
}

void Return168hWin3AdValueRecord::OnAdPaid(double revenueUsd, DateTime now)
{
    const int seg = ActiveDay(now);
    if (seg < 0)
        return;
    BeginSegment(seg);
    if (State == StateQualified) {
        if (revenueUsd > 0)
            Enqueue(revenueUsd);
        return;
    }
    // Income of segment 0 goes into the sum but not into SegRev, so it adds to the amount without
    // helping to qualify.
    CumValue += revenueUsd;
    if (seg > 0)
        SegRev[static_cast<size_t>(seg)] += revenueUsd;
    CheckQualifyAndEnqueueFirst(seg);
}
