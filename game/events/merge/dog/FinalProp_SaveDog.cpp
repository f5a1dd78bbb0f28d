#include "game/events/merge/board/kinds/MainLineProp.h"

// Biscuit's kennel. A dog is saved only once: another kennel in the same event gives what it holds, but no second
// chest.
class FinalProp_SaveDog : public MainLineProp {
protected:
    bool IsPaidAgain() const override { return false; }
};
PROP_KIND(FinalProp_SaveDog)
