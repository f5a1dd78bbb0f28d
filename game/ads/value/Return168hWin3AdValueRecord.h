#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Fields.h"

#include <vector>

// A new player's first week, cut into days. Whoever comes back on one of the last six, wins three levels on it and sees
// an ad qualifies: all that ads have brought until then is reported at once, and from then on each ad by itself.
struct Return168hWin3AdValueRecord {
    static constexpr int StateNotQualified = 1;
    static constexpr int StateQualified = 2;
    static constexpr int Days = 7;

    struct Report {
        double Value = 0; // dollars
        int Seq = 0;

        FIELDS(Report, void, Value, Seq)
    };

    bool Eligible = false;
    int64_t T0Ticks = 0; // of the first login, local
    int State = StateNotQualified;
    double CumValue = 0; // not reported yet
    int ActiveSeg = -1;  // the day it was last told of
    std::vector<int> SegWin = std::vector<int>(Days);
    std::vector<double> SegRev = std::vector<double>(Days);
    int UploadSeq = 0;
    std::vector<Report> Pending; // wait to be sent, the oldest first

    static Return168hWin3AdValueRecord Load();
    void Save();

    bool HasT0() const { return T0Ticks > 0; }
    DateTime T0() const { return DateTime(T0Ticks, DateTime::Kind::Local); }
    void EnsureT0(DateTime now);
    void OnLevelWin(DateTime now);
    void OnAdPaid(double revenueUsd, DateTime now);
    static int SegOf(DateTime t0, DateTime now); // -1: before, 7: after the week
    int WinsOfDay() const;

    FIELDS(Return168hWin3AdValueRecord, void, Eligible, T0Ticks, State, CumValue, ActiveSeg, SegWin, SegRev, UploadSeq,
           Pending)

private:
    void EnsureArrays();
    void BeginSegment(int seg);
    void CheckQualifyAndEnqueueFirst(int seg);
    void Enqueue(double value) { Pending.push_back({value, ++UploadSeq}); }
    int ActiveDay(DateTime now) const; // -1: none that counts
};
