/*
 * Adds up ad revenue for 168 hours from a stored start. One saved record holds both, and each call
 * reads it afresh. The start must be marked first, since revenue that comes before it is dropped.
 */
#include "game/ads/Return168hWin3AdValueTracker.h"

#include "game/framework/Log.h"
#include "game/framework/saves/PlayerPrefsPro.h"

namespace {

constexpr const char* Key = "Return168hWin3AdValue";
constexpr double HoursThatCount = 168;

struct Record {
    DateTime T0;
    double RevenueUsd = 0;

    FIELDS(Record, void, T0, RevenueUsd)
};

} // namespace

DateTime Return168hWin3AdValueTracker::T0()
{
    return PlayerPrefsPro::GetModel<Record>(Key).T0;
}

double Return168hWin3AdValueTracker::Revenue()
{
    return PlayerPrefsPro::GetModel<Record>(Key).RevenueUsd;
}

void Return168hWin3AdValueTracker::MarkEligibleAndEnsureT0(DateTime start)
{
    Record record = PlayerPrefsPro::GetModel<Record>(Key);
    // The first start stays, or a later call would move the window under a sum that is already
    // running.
    if (record.T0 != DateTime::Min)
        return;
    record.T0 = start;
    PlayerPrefsPro::SetModel(Key, record);
    PlayerPrefsPro::Save();
    Log::Info("[Return168hWin3AdValue] T0:{0}", start.ToText());
}

void Return168hWin3AdValueTracker::RecordAdPaid(double revenueUsd)
{
    Record record = PlayerPrefsPro::GetModel<Record>(Key);
    // The limit itself still counts: a payment at exactly 168 hours is added, one at 168.5 is not.
    if (record.T0 == DateTime::Min || (DateTime::Now() - record.T0).TotalHours() > HoursThatCount)
        return;
    record.RevenueUsd += revenueUsd;
    PlayerPrefsPro::SetModel(Key, record);
    PlayerPrefsPro::Save();
    Log::Info("[Return168hWin3AdValue] adPaid:{0}", revenueUsd);
}
