#pragma once

#include "engine/text/Text.h"
#include "game/events/competitions/lava/LavaDungeonHeadIcon.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

// A hundred gather on the shore, the player first. Then they set out.
class LavaDungeonTeamMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    Routine PlayFindAnim();
    void ShowCount(int people);
    void SetReady();

    Ref<DelayButton> okBtn;
    Ref<Text> peopleNum;
    std::vector<Ref<LavaDungeonHeadIcon>> headIconParent; // the last one is the player
    std::vector<Ref<SceneObject>> animationGO;

    FIELDS(LavaDungeonTeamMenu, CenterForm, okBtn, peopleNum, headIconParent, animationGO)
};
