#pragma once

#include "engine/motion/Timeline.h"
#include "game/events/common/NeighbourStory.h"
#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"

// Two come onto the pitch: opens the first level of a cup, and goes by itself.
class WorldCupEnterPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    Ref<Timeline> TimelineStartAnim;
    Ref<WorldCupPlayerFace> SelfPlayer;
    Ref<WorldCupPlayerFace> TargetPlayer;
    Ref<LocalizedText> RoundTitleText;
    Ref<NeighbourStory> Story;

    FIELDS(WorldCupEnterPanel, CenterForm, TimelineStartAnim, SelfPlayer, TargetPlayer, RoundTitleText, Story)
};
