#pragma once

#include "engine/core/Current.h"
#include "engine/core/DateTime.h"

#include <functional>

// The game's only sense of time: frames, seconds and the calendar. By default it follows the machine; a test sets the
// date and steps the frames by hand, and an hour passes in no time.
class Clock : public Current<Clock> {
public:
    Clock();

    void BeginFrame();              // measures the time since the last frame
    void BeginFrame(float seconds); // or is told it

    float Delta() const { return delta; } // seconds of this frame, slowed or sped up by the scale
    float UnscaledDelta() const { return unscaledDelta; }
    double Time() const { return time; } // scaled seconds since the start
    double RealTime() const;             // seconds since the start, also within a frame
    double RealTimeWithSleep() const;    // goes on while the phone sleeps: for what grows old meanwhile
    int FrameCount() const { return frameCount; }
    float Scale() const { return scale; }
    void SetScale(float newScale) { scale = newScale; }

    DateTime UtcNow() const;
    DateTime Now() const;

    void RunByHand(DateTime localStart);  // from here on only BeginFrame(seconds) and Advance move time
    void Advance(TimeSpan span);          // the calendar alone; may go back
    void SetZone(TimeSpan offsetFromUtc); // in place of the device's time zone
    DateTime ToLocal(DateTime utc) const;
    DateTime ToUtc(DateTime local) const;
    static constexpr float LongestFrame = 0.333f; // after a pause the world does not jump

private:
    float delta = 0;
    float unscaledDelta = 0;
    double time = 0;
    double byHandTime = 0;
    double lastFrame = 0;
    int frameCount = 0;
    float scale = 1;
    bool isByHand = false;
    bool hasZone = false;
    TimeSpan zone;
    TimeSpan shift;
    DateTime byHandUtc;
};
