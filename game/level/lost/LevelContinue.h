#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/level/screen/PlinketPanel.h"

// A lost level that was bought back goes on: the grapple makes room in the rack, then the board is shuffled.
class LevelContinue : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;

private:
    void CommonEventCallBack(Object* sender, GameEventArgs& e);
    void GoOn();
    void Shuffle();
};
