#pragma once

#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

// Eight come together round the ball, one after the other. With the last of them the cup begins; whoever closes the
// screen before takes no part.
class WorldCupMatchingPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnReset() override;

private:
    Routine Gather();
    void SpawnPlayer(const WorldCupContestant& contestant);

    std::vector<Ref<SceneObject>> PosTrans;
    Ref<WorldCupPlayerFace> SelfPlayer;
    Ref<WorldCupPlayerFace> OtherPlayer;
    Ref<SceneObject> AnimTran;
    Ref<LocalizedText> SearchText;
    std::vector<Ref<SceneObject>> here;
    RunningRoutine gathering;

    FIELDS(WorldCupMatchingPanel, PopupMenuForm, PosTrans, SelfPlayer, OtherPlayer, AnimTran, SearchText)
};
