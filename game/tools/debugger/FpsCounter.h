#pragma once

// Frames in a second, counted anew after each interval.
class FpsCounter {
public:
    explicit FpsCounter(float updateInterval) { SetUpdateInterval(updateInterval); }

    float UpdateInterval() const { return updateInterval; }
    void SetUpdateInterval(float seconds);
    float CurrentFps() const { return currentFps; }
    void OnUpdate(float elapseSeconds, float realElapseSeconds);
    void OnReset();

private:
    float updateInterval = 0;
    float currentFps = 0;
    int frames = 0;
    float accumulator = 0; // real seconds since the last interval ended
    float leftTime = 0;
};
