#include "game/events/merge/board/Prop.h"

// The way into the next garden. It stays where it stands.
class GateProp : public Prop {
public:
    GateProp() { OwnBlock = PropBlock::Immovable; }
};

PROP_KIND(GateProp)
