#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/competitions/cup/WorldCupBracket.h"

// Somebody in the cup, by face and name.
class WorldCupPlayerFace : public Component {
public:
    void Init(const WorldCupContestant& contestant);

protected:
    Ref<Image> HeadImage;
    Ref<Text> NameText;

    FIELDS(WorldCupPlayerFace, Component, HeadImage, NameText)
};
