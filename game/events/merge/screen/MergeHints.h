#pragma once

#include "game/events/merge/board/Chessboard.h"

class MergeMainMenuBase;

// Shows a player who does nothing for a while what could be done next: two that merge, something to be tapped, or where
// more comes from.
class MergeHints {
public:
    explicit MergeHints(MergeMainMenuBase& menu) : menu(menu) {}

    void Restart(); // the player has done something
    void Update(float seconds);
    bool ShowTapOn(const Chessboard::Condition& isWanted);
    void ShowPair(Prop& first, Prop& second); // they lean towards each other
    bool ShowNextPair();                      // false: there is none
    bool ShowTap();                           // likewise
    bool IsPaused = false;                    // while a guide runs
    bool GoesRound = true;                    // shows one after the other, not the same until something is done
    float Patience = 5;                       // seconds until the first one

private:
    void ShowNext();
    bool ShowSmallPay();

    static constexpr float Later = 3; // seconds

    MergeMainMenuBase& menu;
    float left = Patience;
    size_t shown = 0; // one after the other
};
