#pragma once

#include "game/ads/value/Return168hWin3AdValueRecord.h"

#include <functional>
#include <string>

// Keeps and sends the report on what a new player's ads are worth in the first week. Everything that happens is an
// occasion to send a few of the values that wait.
class Return168hWin3AdValueTracker {
public:
    enum class RemoteSwitch { Unknown, On, Off };

    static void MarkEligibleAndEnsureT0(DateTime t0); // the first login ever
    static void EnsureT0AndFlush();                   // each time the map is entered
    static void RecordLevelWin();
    static void RecordAdPaid(double revenueUsd);
    static RemoteSwitch ReadRemoteSwitch(); // Unknown until the server itself has said so

private:
    using Record = Return168hWin3AdValueRecord;
    static void Run(const std::string& source, const std::function<void(Record&)>& apply,
                    DateTime t0 = DateTime::Now()); // when the week begins, unless it has
    static bool TryLogEvent(const Record::Report& report);
    static int TryFlushPending(Record& record, int maxCount, RemoteSwitch isOn);
    static void Disable(Record& record, const std::string& source);
};
