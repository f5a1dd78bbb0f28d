#pragma once

#include "game/framework/GameFrameworkComponent.h"

// Gives the services of the outside world their turn in each frame, so that their answers arrive, and screens where
// they need one.
class ServicesComponent : public GameFrameworkComponent {
protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    FIELDS(ServicesComponent, GameFrameworkComponent)
};
