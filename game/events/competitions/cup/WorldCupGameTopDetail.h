#pragma once

#include "game/events/competitions/cup/WorldCupPlayerFace.h"

// The exact score of a match, for those who ask.
class WorldCupGameTopDetail : public Component {
public:
    void Init(const WorldCupContestant& self, const WorldCupContestant& target);
    void ShowScores(int self, int target);

private:
    Ref<WorldCupPlayerFace> Self;
    Ref<WorldCupPlayerFace> Target;
    Ref<Text> SelfScoreText;
    Ref<Text> TargetScoreText;

    FIELDS(WorldCupGameTopDetail, Component, Self, Target, SelfScoreText, TargetScoreText)
};
