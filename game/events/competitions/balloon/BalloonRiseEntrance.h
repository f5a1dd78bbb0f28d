#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/events/OnRobotsScoreUpdateEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the balloon race: an invitation, then the player's place and whether it has become better or worse, and a
// flag when the race is decided.
class BalloonRiseEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    void SetRank(int rank);

    Ref<Text> rankText;
    Ref<SceneObject> Rank;
    Ref<Puppet> arrow;
    int shownRank = 0;

    FIELDS(BalloonRiseEntrance, EventEntrance, rankText, Rank, arrow)
};
