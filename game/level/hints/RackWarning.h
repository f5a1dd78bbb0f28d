#pragma once

#include "game/level/screen/PlinketPanel.h"

// A nearly full rack beats and glows, softly and with pauses, until there is room again.
class RackWarning : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override { Calm(); }
    void OnMoved(TotalItemData source) override { ShowRedBottomBG(); }
    void OnContinue() override { ShowRedBottomBG(); }
    void OnRelease() override { Calm(); }

    void ShowRedBottomBG(); // looks at the rack again

private:
    void Calm();
    void Beat();

    Tween redBGSequece;
};
