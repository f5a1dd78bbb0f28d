#include "game/events/merge/gate/board/GardenProp.h"

// A rabbit with its hands full. It comes out of its box without a web.
class RabbitProp : public GardenProp {
public:
    bool KeepsWeb() const override { return false; }
};

PROP_KIND(RabbitProp)
