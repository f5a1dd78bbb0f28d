#pragma once

#include "engine/scene/SceneObject.h"
#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/ui/widgets/DelayButton.h"

// Somebody at one place of the bracket, with the points of that match.
class WorldCupMatchPlayerController : public WorldCupPlayerFace {
public:
    void SetScore(int score);
    void ShowLock(bool isLocked) { LockObj->SetActive(isLocked); }
    void ShowResult(bool isOut, float brightness); // once
    DelayButton& Button() const { return *Btn; }

private:
    Ref<DelayButton> Btn;
    Ref<Text> ScoreText;
    Ref<SceneObject> LockObj;
    Ref<SceneObject> LoseObj;
    int shownScore = -1;

    FIELDS(WorldCupMatchPlayerController, WorldCupPlayerFace, Btn, ScoreText, LockObj, LoseObj)
};
