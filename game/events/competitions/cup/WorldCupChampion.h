/*
 * Declares the winner's screen, whose button appears once the clip has run its length.
 */
#pragma once

#include "engine/motion/Timeline.h"
#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/ui/widgets/DelayButton.h"

// The player has won the cup.
class WorldCupChampion : public Component {
public:
    // whenTapped is handed to the button only after the clip.
    void Play(const WorldCupContestant& champion, int score, Action whenTapped);

private:
    Ref<Timeline> GameWinAnim;
    Ref<Text> GameWin_SorceText;
    Ref<DelayButton> TapToContinuBtn;

    FIELDS(WorldCupChampion, Component, GameWinAnim, GameWin_SorceText, TapToContinuBtn)
};
