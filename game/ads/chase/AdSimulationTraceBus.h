#pragma once

#include "engine/core/Enums.h"

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

// The words in which the chase says what it does.
ENUM(AdSimulationAdType, None, Int, Rv)
ENUM(AdSimulationTraceStage, None, Root, Stage1, Stage2, Stage3, Pool, Show)
ENUM(AdSimulationTraceEventType, RequestCreated, SequenceItemAssigned, LoadStarted, LoadSucceeded, LoadFailed,
     TerminalFailed, WindowLocated, WaterfallContinued, WaterfallMatched, RetryScheduled, PoolInserted, PoolRejected,
     PoolEvicted, PoolExpired, ChainStopped, ShowSelected, ShowStarted, ShowFailed, RewardGranted, Closed,
     RequestRejected, SequenceExhausted, SessionReset)

struct AdSimulationTraceEvent {
    double Timestamp = 0;
    int SessionId = 0;
    int RoundId = 0;
    int RequestId = 0;
    AdSimulationAdType AdType = AdSimulationAdType::None;
    AdSimulationTraceStage Stage = AdSimulationTraceStage::None;
    std::string GroupSet;
    int KvIndex = 0;
    double TargetEcpm = 0;
    int SequenceIndex = 0;
    double ConfiguredEcpm = 0;
    double ConfiguredDelay = 0;
    AdSimulationTraceEventType EventType = AdSimulationTraceEventType::RequestCreated;
    std::string Result;
    std::string DecisionReason;
};

// Collects the steps of a simulated chase, from any thread. When it is full, the oldest ones go.
class AdSimulationTraceBus {
public:
    static constexpr size_t FixedCapacity = 2048;
    struct Snapshot {
        std::vector<AdSimulationTraceEvent> Events; // the oldest first
        size_t Capacity = FixedCapacity;
        int DroppedEventCount = 0;
        bool IsDisposed = false;
    };

    void Publish(AdSimulationTraceEvent event);
    Snapshot TakeSnapshot() const;
    void Clear();
    void Dispose() { isDisposed = true; } // nothing more is taken

private:
    mutable std::mutex mutex;
    std::vector<AdSimulationTraceEvent> items;
    size_t head = 0; // the oldest, once it is full
    int droppedEventCount = 0;
    std::atomic<bool> isDisposed = false;
};
