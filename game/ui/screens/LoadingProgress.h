#pragma once

// How far the loading bar has come: drawn towards a target that the game raises, or led by the clock until loading is
// over. It never goes back.
class LoadingProgress {
public:
    void SetTargetValue(float value);
    void BeginTimedProgress(float duration); // seconds
    void MarkLoadingComplete();
    void Advance(float elapseSeconds, float realElapseSeconds); // once a frame
    void Finish() { fill = 1; }

    bool IsComplete() const; // as far as can be seen
    float Fill() const { return fill; }
    int Percent() const;

private:
    void MoveTo(float value);

    float fill = 0;
    float targetValue = 0;
    bool useTimedProgress = false;
    bool loadingComplete = false;
    float progressDuration = 1;
    double progressStartRealtime = 0;
};
