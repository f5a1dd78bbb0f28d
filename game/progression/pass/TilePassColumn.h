#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/progression/pass/TilePassPrize.h"

class TilePassMainMenu;

// A row of the season pass: a stop with its number, a prize for everybody and one for those who have a ticket.
class TilePassColumn : public Component {
public:
    void OnInit(TilePassMainMenu& passMenu, const TilePassData& row);
    void RefreshLayout(float seconds); // the traveller arrives here
    void RefreshRewardStatus();
    void Unlock(); // the player has a ticket now

private:
    void Tap(TilePassPrize& prize);
    void Claim(TilePassPrize& prize);

    Ref<Image> blackBG;
    Ref<Slider> slider; // the way from the stop before
    Ref<Image> indexLight;
    Ref<Text> taskStageText;
    Ref<SceneObject> taskStageStar; // in place of the first number
    Ref<Puppet> lockRigform;
    Ref<TilePassPrize> freePrize;
    Ref<TilePassPrize> vipPrize;
    Ref<TilePassMainMenu> menu;
    int index = 0;
    bool isReached = false;

    FIELDS(TilePassColumn, Component, blackBG, slider, indexLight, taskStageText, taskStageStar, lockRigform, freePrize,
           vipPrize)
};
