#pragma once

#include "engine/core/Question.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/level/lost/ContinueOfferData.h"

class UIForm;

// The offer to play on with a lost level, for coins or an advertisement. The forms that make it show it in their own
// ways; what it takes and what follows is the same.
class ContinueOffer {
public:
    void Take(const Value& userData) { data = userData.Or(data); }
    const ContinueOfferData& Data() const { return data; }

    bool IsAdOffered() const; // one is ready, and this level and this day may have one more
    static bool HasShuffle(); // the board is shuffled, too, once there is room in the rack
    void RecordClick() const;
    void RecordAdClick() const;
    static inline Question<bool()> IsRobotAwake{[] { return false; }}; // it falls asleep with a loss
    static void RecordLavaDungeon();                                   // a run of it goes on with the level
    bool Pay() const;                                                  // false: there are too few coins
    void GoOn(CommonEventType how, UIForm& form) const;

private:
    ContinueOfferData data{.needCoin = 900};
};
