#pragma once

#include <cstdint>
#include <map>
#include <string>

// Whoever has asked CloudX for an ad.
class ICloudXChaseSink {
public:
    virtual ~ICloudXChaseSink() = default;
    virtual void OnLoadSuccessRouted(double revenueUsd) = 0;
    virtual void OnLoadFailedRouted() = 0;
};

enum class CloudXSlotState { Idle, Loading, Loaded, Showing, Draining };

// CloudX names only the place in its answers. So each place serves one request at a time; when that is given up, the
// place has to drain: its answer is awaited, and belongs to nobody.
class CloudXChaseCallbackDispatcher {
public:
    static CloudXChaseCallbackDispatcher& Of(bool isRV);
    explicit CloudXChaseCallbackDispatcher(bool isRV) : isRV(isRV) {}

    // The number of the request, by which its owner asks for it later. 0: the place is taken.
    int64_t TryBeginLoad(const std::string& adUnitId, ICloudXChaseSink& owner);
    int NoteObservedDraining(const std::string& adUnitId); // how often it was in the way; 0: it does not drain
    CloudXSlotState StateOf(const std::string& adUnitId, int64_t loadEpoch) const; // Idle: it is over, or given up
    void MarkShowing(const std::string& adUnitId) { slots[adUnitId].state = CloudXSlotState::Showing; }
    void Abort(const std::string& adUnitId, const std::string& reason, int kvIndex);

    void RouteLoadSuccess(const std::string& adUnitId, double revenueUsd);
    void RouteLoadFailed(const std::string& adUnitId);

private:
    struct Slot {
        CloudXSlotState state = CloudXSlotState::Idle;
        ICloudXChaseSink* owner = nullptr;
        int64_t epoch = 0;
        int drainObservedCount = 0;
        std::string invalidReason; // why it drains, and for which rung it was asked
        int kvIndex = -1;
    };
    void ReportLateFill(const std::string& adUnitId, const Slot& slot, double revenueUsd) const;

    bool isRV;
    int64_t epochSeq = 0;
    std::map<std::string, Slot> slots;
};
