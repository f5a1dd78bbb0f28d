#pragma once

#include "game/events/competitions/cup/WorldCupMatchPlayerController.h"

#include <functional>
#include <vector>

class WorldCupModel;

// Draws the bracket as far as the cup has come: who has lost gets a cross, rounds that are over fade, and the points of
// the others grow.
class WorldCupBracketView : public Component {
public:
    using Tapped = std::function<void(int slot, const WorldCupMatchPlayerController& avatar)>;

    void Show(const WorldCupModel& cup, const Tapped& tapped);
    void FollowScores(const WorldCupModel& cup);
    WorldCupMatchPlayerController* Find(int slot) const; // where it has come farthest; null: nowhere

protected:
    void WhenResized() override { UseHeight(); } // phones unfold

private:
    struct Avatar {
        Ref<WorldCupMatchPlayerController> view;
        int matchId;
        int slot;
    };
    void UseHeight();
    const Ref<SceneObject>& PlaceOf(const WorldCupMatchRecord& match, int slot) const;
    const WorldCupMatchPlayerController& Template(const WorldCupModel& cup, int matchId, int slot) const;

    std::vector<Ref<SceneObject>> QuarterFinal;
    std::vector<Ref<SceneObject>> SemiFinal;
    std::vector<Ref<SceneObject>> GrandFinal;
    Ref<WorldCupMatchPlayerController> CurSelf;
    Ref<WorldCupMatchPlayerController> OtherSelf; // in the match that counts now
    Ref<WorldCupMatchPlayerController> CurTarget; // likewise
    Ref<WorldCupMatchPlayerController> OtherTarget;
    std::vector<Avatar> avatars;

    FIELDS(WorldCupBracketView, Component, QuarterFinal, SemiFinal, GrandFinal, CurSelf, OtherSelf, CurTarget,
           OtherTarget)
};
