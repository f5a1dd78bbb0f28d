#pragma once

#include "game/events/competitions/cup/WorldCupPlayerFace.h"

#include <string_view>
#include <vector>

// A card of those who are told of between two rounds. It pops up and goes again; whoever is out gets a stamp, and
// fades. The clips of the panel say when, by the names of these motions.
class WorldCupLevelUpPlayer : public WorldCupPlayerFace {
public:
    void Reset(); // as new, and still to come
    void Play(std::string_view motion);

protected:
    void WhenCreated() override;

private:
    struct Part {
        Ref<Graphic> graphic;
        Color color;
    };
    Routine PlayEnterAnim();
    Routine PlayExitAnim();
    Routine PlayDefeatSequence();
    Routine PlayFailStatusAnim();
    void SetLight(float light); // of all but the stamp

    Ref<Image> FailImage;
    std::vector<Part> parts;
    RunningRoutine playing;

    FIELDS(WorldCupLevelUpPlayer, WorldCupPlayerFace, FailImage)
};
