#pragma once

#include "game/framework/GameFrameworkComponent.h"

// Gives the services of the outside world their turn in each frame, so that their answers arrive.
class ServicesComponent : public GameFrameworkComponent {
protected:
    void EachFrame() override;

private:
    FIELDS(ServicesComponent, GameFrameworkComponent)
};
