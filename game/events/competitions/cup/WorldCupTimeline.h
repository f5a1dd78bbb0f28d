#pragma once

#include "engine/core/Fields.h"

#include <vector>

// From this moment of a match on, somebody has so many points. While they are locked, no more are added.
struct WorldCupScoreEvent {
    float ElapsedSec = 0;
    int TotalScore = 0;
    bool IsLocked = false;

    FIELDS(WorldCupScoreEvent, void, ElapsedSec, TotalScore, IsLocked)
};

// How the points of one side have grown during a match. It holds only what has changed.
struct WorldCupTimeline {
    std::vector<WorldCupScoreEvent> Events;

    void Append(float elapsedSec, int totalScore, bool isLocked);
    WorldCupScoreEvent Last() const { return Events.empty() ? WorldCupScoreEvent() : Events.back(); }
    int GetFinalScore() const { return Last().TotalScore; }
    WorldCupScoreEvent At(float elapsedSec) const;
    int GetScoreAt(float elapsedSec) const { return At(elapsedSec).TotalScore; }
    bool IsLockedAt(float elapsedSec) const { return At(elapsedSec).IsLocked; }
    float GetFirstReachTime(int score) const; // never: later than all else

    FIELDS(WorldCupTimeline, void, Events)
};
