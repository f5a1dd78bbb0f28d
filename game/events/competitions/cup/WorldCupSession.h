#pragma once

#include "game/events/competitions/cup/WorldCupGameTopSlider.h"
#include "game/level/screen/PlinketPanel.h"

class CombManager;

// While a match of the cup runs, each level counts for it: sets score by how many follow each other, a bar shows the
// race, and a round that ends meanwhile is told at once.
class WorldCupSession : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnCleared(const Clearing& clearing) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnUpdate(float seconds) override;
    void OnWin() override;
    void OnGiveUp() override;
    void OnRelease() override;

private:
    void Score(Vec3 from, int taps);
    void ShowEffect(int comboLevel);
    void HideEffect() { ShowEffect(0); }
    void LoadRaceBar();
    void ExplainRaceBar(const Action& end, int patience);
    void ShowUsualTop(); // the level's own, without a race
    void SlideRaceBarOut(float hold, Action gone);
    void PresentPromotion();
    void LeaveCup();
    void OpenChampionPanel();
    void SetTapsBlocked(bool isBlocked);

    Ref<CombManager> combo;
    Ref<WorldCupGameTopSlider> raceBar;
    Ref<SceneObject> effect;
    Vec2 rackPlace; // without the race bar
    bool takesPart = false;
    bool counts = false; // until the player is out, or has won
    bool isRaceBarComing = false;
    bool isPresenting = false;
    bool isEffectDue = false;
    int swept = 0; // tiles that the cleaner bot has taken
};
