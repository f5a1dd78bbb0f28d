#pragma once

#include "engine/ui/InputField.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

// A band of layers in the level editor: from which to which, and how many kinds it gets.
class LayerBandRow : public Component {
public:
    // Changed gets the band as it was written, removed nothing.
    void Show(const TileLevelRandomLayerData& band, ActionOf<TileLevelRandomLayerData> changed, Action removed);

private:
    void Bind(InputField& field, int TileLevelRandomLayerData::*number);

    TileLevelRandomLayerData shown;
    ActionOf<TileLevelRandomLayerData> changed;
    Ref<InputField> One;
    Ref<InputField> Two;
    Ref<InputField> TileNum;
    Ref<Button> CloseBtn;

    FIELDS(LayerBandRow, Component, One, Two, TileNum, CloseBtn)
};
