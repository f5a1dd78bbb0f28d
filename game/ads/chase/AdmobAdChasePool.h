#pragma once

#include "game/ads/chase/AdmobAdChaseInstance.h"

#include <functional>
#include <vector>

// What a pop has left behind.
struct AdChasePoolSelectionInfo {
    double LoserMaxEcpm = -1;
    std::optional<AdChaseStagePriority> LoserMaxStage;
};

// The ready ads of one kind, the dearest first. When there are too many, those that are not ready go first, then the
// cheapest.
class AdmobAdChasePool {
public:
    using Discard = std::function<void(const ChaseInstanceRef& dropped)>;

    explicit AdmobAdChasePool(bool isRV = false, Discard onDiscard = nullptr)
        : isRV(isRV), onDiscard(std::move(onDiscard))
    {
    }

    int Count() const { return static_cast<int>(items.size()); } // with those that are too old by now
    void Add(const ChaseInstanceRef& item, int capacity, float ttlSeconds);
    ChaseInstanceRef TryPopBest(float ttlSeconds, AdChasePoolSelectionInfo* info = nullptr); // null: none can be shown
    void Update(float ttlSeconds);                                                           // drops what is too old
    void Remove(const IAdChaseAdUnit& unit);
    void Clear();
    bool HasReady(float ttlSeconds) const;
    bool HasReady(AdChaseStagePriority stage, float ttlSeconds) const;
    double GetReadyHeadEcpmUsd(float ttlSeconds) const; // -1: none is ready

private:
    struct SnapshotEntry {
        ChaseInstanceRef item;
        bool isReady = false;
    };
    std::vector<SnapshotEntry> BuildRankedSnapshot(float ttlSeconds) const;
    static bool IsRejectedBelowReadyTail(const std::vector<SnapshotEntry>& ranked, const AdmobAdChaseInstance& dropped,
                                         size_t capacity);
    void Drop(const ChaseInstanceRef& item, const char* reason);
    void RecordLoadStep(const AdmobAdChaseInstance& item, const char* step, const char* result,
                        const char* reason = "");

    std::vector<ChaseInstanceRef> items;
    bool isRV;
    Discard onDiscard;
};
