#pragma once

#include "engine/core/Question.h"
#include "game/level/screen/PlinketPanel.h"

#include <optional>
#include <utility>
#include <vector>

// What stands above and below the board: the level's number and dress, the bars' way in, and their way out after a win.
class LevelBars : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline Question<std::string()> ChallengeDate{[] { return ""; }}; // answered by the calendar

    void OnInit() override;
    void OnCleared(const Clearing& clearing) override;
    void OnLose() override;
    void OnContinue() override;
    void OnRelease() override;

    void PlayTopBarWinExitAnim();
    // Once the bars have gone. When the action fails, its step of the queue is over.
    void RunAfterWinExit(Action action, float minDelay = 0, std::optional<ProcessType> endOnError = std::nullopt);
    Vec3 WinStarStart() const { return winStarStart; } // where the star of the win begins

private:
    void SetText();
    void Dress(int hardness);
    void PlayTopBarEnterAnim();
    void ExitTopRectWithTop(SceneObject& target, float distance);
    void FadeOutRemainingTilesOnWin();
    void RefreshLevelBar();

    std::vector<std::pair<Ref<SceneObject>, Vec2>> winExitedTopRects; // and where they were
    Vec3 winStarStart;
    double winExitStart = -100;
};
