#pragma once

#include "game/level/screen/PlinketPanel.h"

// Offers a basket of boosters before hard levels, to players who buy and run low.
class SupportPackOffer : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;

    bool IsDue() const;

private:
    void ShowSupportPackMenu(const Action& finishAction);
};
