#pragma once

#include "engine/text/Text.h"
#include "game/ui/widgets/DelayButton.h"

// A row that tells how far the garden on this device has come.
class LocalDataPanelManager : public Component {
public:
    void OnInit(bool flag); // false: it stays as it is
    void OnReset() { useButton->OnReset(); }

private:
    void AutoLevelFontSize(int num); // more digits are smaller

    Ref<DelayButton> useButton;
    Ref<Text> levelNum;
    Ref<Text> coinNum;

    FIELDS(LocalDataPanelManager, Component, useButton, levelNum, coinNum)
};
