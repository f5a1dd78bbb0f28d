/*
 * Turns ad revenue and level wins into queued reports and sends them to analytics a few at a time.
 * The event methods all go through Run, which loads the saved record and stops at once if the
 * player is not eligible. It then reads the remote switch, sends what waits, fixes the start of
 * the week, applies the event, sends again and saves. Off empties the queue and ends eligibility;
 * Unknown lets values gather unsent. MarkEligibleAndEnsureT0 has to come first, as nothing else
 * here sets Eligible.
 */
#include "game/ads/value/Return168hWin3AdValueTracker.h"

#include "game/ads/admob/KvAdsDebug.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/Log.h"
#include "services/config/RemoteValues.h"

namespace {

constexpr const char* SwitchKey = "is_return168h_win3";
constexpr const char* LogTag = "[Return168hWin3AdValue]";
constexpr const char* FirstLogin = "newPlayerFirstLogin";
constexpr int MaxFlushPerTrigger = 5;

bool IsFirebaseReady()
{
    return GameManager::HasFirebase() && GameManager::Firebase().IsInitFirebaseApp();
}

std::string ToText(const Return168hWin3AdValueRecord& record)
{
    return record.HasT0() ? record.T0().Format("yyyy-MM-dd HH:mm:ss") : "none";
}

} // namespace

Return168hWin3AdValueTracker::RemoteSwitch Return168hWin3AdValueTracker::ReadRemoteSwitch()
{
    // A default or cached value must not pass for Off, because Off drops everything the record has
    // gathered. Until the server's own value is there, the answer stays Unknown.
    if (!IsFirebaseReady() || !GameManager::Firebase().IsFetchRemoteConfig() ||
        RemoteValues::Get().Find(SwitchKey).source != ValueSource::Server)
        return RemoteSwitch::Unknown;
    return GameManager::Firebase().GetBool(SwitchKey, false) ? RemoteSwitch::On : RemoteSwitch::Off;
}

bool Return168hWin3AdValueTracker::TryLogEvent(const Record::Report& report)
{
    if (!IsFirebaseReady())
        return false;
    Log::Info("[Return168hWin3AdValue] fire return168h_win3_ad_value value={0:0.######} currency=USD seq={1}",
              report.Value, report.Seq);
    return KvAdsDebug::Attempt("[Return168hWin3AdValue] fire failed: ", [&report] {
        GameManager::Firebase().RecordMessageByEvent(
            "return168h_win3_ad_value", {{"value", report.Value}, {"currency", "USD"}, {"seq", report.Seq}});
    });
}

int Return168hWin3AdValueTracker::TryFlushPending(Record& record, int maxCount, RemoteSwitch isOn)
{
    int sent = 0;
    // A report leaves the queue only after its attempt has succeeded. A failed one stays in front
    // and ends the loop, so the order of Seq is kept.
    while (isOn == RemoteSwitch::On && sent < maxCount && !record.Pending.empty() &&
           TryLogEvent(record.Pending.front())) {
        record.Pending.erase(record.Pending.begin());
        ++sent;
    }
    return sent;
}

void Return168hWin3AdValueTracker::Disable(Record& record, const std::string& source)
{
    Log::Info("{0} source={1} disabled by remote is_return168h_win3=false pendingDropped={2} cumDropped={3:0.######} "
              "uploadSeq={4}",
              LogTag, source, record.Pending.size(), record.CumValue, record.UploadSeq);
    // Saved as false, so turning the switch on later does not bring this player back.
    record.Eligible = false;
    record.Pending.clear();
    record.CumValue = 0;
    record.Save();
}

void Return168hWin3AdValueTracker::MarkEligibleAndEnsureT0(DateTime t0)
{
    Record record = Record::Load();
    record.Eligible = true;
    // Run loads a copy of its own and returns if Eligible is false there, so the flag has to be
    // saved first.
    record.Save();
    Run(
        FirstLogin, [](Record&) {}, t0);
}

void Return168hWin3AdValueTracker::EnsureT0AndFlush()
{
    Run("enter", [](Record&) {});
}

void Return168hWin3AdValueTracker::RecordLevelWin()
{
    Run("levelWin", [](Record& record) { record.OnLevelWin(DateTime::Now()); });
}

void Return168hWin3AdValueTracker::RecordAdPaid(double revenueUsd)
{
    Run(Format("adPaid:{0:0.######}", revenueUsd),
        [revenueUsd](Record& record) { record.OnAdPaid(revenueUsd, DateTime::Now()); });
}

void Return168hWin3AdValueTracker::Run(const std::string& source, const std::function<void(Record&)>& apply,
                                       DateTime t0)
{
    Record record = Record::Load();
    if (!record.Eligible)
        return;
    const RemoteSwitch isOn = ReadRemoteSwitch();
    if (isOn == RemoteSwitch::Off)
        return Disable(record, source);
    const size_t before = record.Pending.size();
    int sent = TryFlushPending(record, MaxFlushPerTrigger, isOn);
    record.EnsureT0(t0);
    apply(record);
    // Both rounds share one allowance: after 3 sent above, at most 2 follow here, and after 5
    // none. This round can already send what apply has just queued.
    sent += TryFlushPending(record, MaxFlushPerTrigger - sent, isOn);
    record.Save();
    const std::string day =
        source == FirstLogin ? "" : Format("seg={0} win={1} ", record.ActiveSeg, record.WinsOfDay());
    Log::Info("{0} source={1} eligible=true send={2} t0={3} {4}state={5} cum={6:0.######} uploadSeq={7} "
              "pendingBefore={8} flushed={9} pendingAfter={10}",
              LogTag, source, isOn == RemoteSwitch::On ? "true" : "unknown", ToText(record), day, record.State,
              record.CumValue, record.UploadSeq, before, sent, record.Pending.size());
}
