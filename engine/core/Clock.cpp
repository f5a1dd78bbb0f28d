/*
 * Keeps frame time and calendar time, taken from the system's clocks or, after RunByHand(), only
 * from what callers hand in. The correction and the time advanced by hand are shared with
 * DeviceTime, which subtracts both from UtcNow() to get back to the device's own time.
 */
#include "engine/core/Clock.h"

#include "engine/core/DeviceTime.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>

namespace {

TimeSpan correction; // of the device's time
TimeSpan advanced;   // by hand

template <clockid_t Source = CLOCK_MONOTONIC> double Monotonic()
{
    timespec now{};
    clock_gettime(Source, &now);
    // Each Source has its own start, the second of its first call, so the times of two sources
    // cannot be compared.
    static const time_t start = now.tv_sec;
    return static_cast<double>(now.tv_sec - start) + static_cast<double>(now.tv_nsec) / 1e9;
}

TimeSpan DeviceOffset(DateTime utc)
{
    time_t seconds = utc.UnixSeconds();
    tm local{};
    localtime_r(&seconds, &local);
    return TimeSpan::Seconds(static_cast<double>(local.tm_gmtoff));
}

} // namespace

Clock::Clock() : lastFrame(Monotonic())
{
    // These two outlive a Clock, so a new one has to clear what the last one left.
    correction = advanced = {};
}

void Clock::BeginFrame()
{
    // When run by hand, now equals lastFrame and the frame lasts 0 seconds; time then passes only
    // through the overload that is given seconds.
    double now = isByHand ? lastFrame : Monotonic();
    BeginFrame(static_cast<float>(now - std::exchange(lastFrame, now)));
}

void Clock::BeginFrame(float seconds)
{
    if (isByHand) {
        byHandTime += seconds;
        byHandUtc = byHandUtc + TimeSpan::Seconds(seconds);
    }
    // A real frame is cut to LongestFrame, so a long halt does not make the game leap; steps by
    // hand keep their full length.
    unscaledDelta = std::clamp(seconds, 0.0f, isByHand ? seconds : LongestFrame);
    delta = unscaledDelta * scale;
    time += delta;
    ++frameCount;
}

double Clock::RealTime() const
{
    return isByHand ? byHandTime : Monotonic();
}

double Clock::RealTimeWithSleep() const
{
    return isByHand ? byHandTime : Monotonic<CLOCK_BOOTTIME>();
}

DateTime Clock::UtcNow() const
{
    if (isByHand)
        return byHandUtc + correction;
    auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    int64_t ticks =
        std::chrono::duration_cast<std::chrono::duration<int64_t, std::ratio<1, TimeSpan::PerSecond>>>(sinceEpoch)
            .count();
    return DateTime::FromUnixSeconds(0) + TimeSpan(ticks) + shift + correction;
}

DateTime Clock::Now() const
{
    return ToLocal(UtcNow());
}

void Clock::RunByHand(DateTime localStart)
{
    // Read before isByHand is set, so that RealTime() goes on from its present value.
    byHandTime = RealTime();
    isByHand = true;
    byHandUtc = ToUtc(localStart);
    correction = advanced = {};
}

void Clock::Advance(TimeSpan span)
{
    // Noted in both modes, as DeviceTime::UtcNow() has to take it off again.
    advanced = advanced + span;
    if (isByHand)
        byHandUtc = byHandUtc + span;
    else
        shift = shift + span;
}

// --- What lies below it

DateTime DeviceTime::UtcNow()
{
    return Clock::Get().UtcNow() - correction - advanced;
}

void DeviceTime::Correct(TimeSpan by)
{
    correction = by;
}

TimeSpan DeviceTime::Correction()
{
    return correction;
}

void Clock::SetZone(TimeSpan offsetFromUtc)
{
    zone = offsetFromUtc;
    hasZone = true;
}

DateTime Clock::ToLocal(DateTime utc) const
{
    TimeSpan offset = hasZone ? zone : DeviceOffset(utc);
    return DateTime((utc + offset).Ticks(), DateTime::Kind::Local);
}

DateTime Clock::ToUtc(DateTime local) const
{
    // 14:00 at an offset of two hours is 12:00 in UTC. The right offset depends on the UTC moment
    // being sought, so a first guess reads the local digits as UTC, and the offset at that guess
    // gives the second. If that does not lead back to the same local time, the later of the two is
    // taken.
    const auto less = [local](TimeSpan offset) { return DateTime((local - offset).Ticks(), DateTime::Kind::Utc); };
    if (hasZone)
        return less(zone);
    // The offset there may differ from the one at the same digits in UTC, near a change of summer time.
    const DateTime near = less(DeviceOffset(local)), utc = less(DeviceOffset(near));
    // Some days have no midnight: the clock leaps over it, and then is no longer in the day before.
    return ToLocal(utc) == local ? utc : std::max(near, utc);
}
