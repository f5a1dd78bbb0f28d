#pragma once

#include "engine/core/Question.h"
#include "game/ui/UIForm.h"

#include <vector>

class LevelRun;

// A hand that taps three tiles in turn, until the player touches the screen.
//
//     GamePlayGuide::ShowFor(Run());
class GamePlayGuide : public UIForm {
public:
    struct Opening {
        std::vector<Vec3> places; // in the world
        float scale = 1;          // of the hand
    };
    static void ShowFor(const LevelRun& run, float scale = 1); // points at the first three of a kind that are free

    // Whoever has put a tile into the rack knows how it is done.
    static inline Question<bool()> HasTileInRack{[] { return false; }};

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnReset() override { sequence.Kill(); }

private:
    void AppendPress(Sequence& loop);

    Ref<SceneObject> hand;
    Opening opening;
    Tween sequence;

    FIELDS(GamePlayGuide, UIForm, hand)
};
