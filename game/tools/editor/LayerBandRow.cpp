/*
 * Puts one band of layers into three number fields and hands a changed copy of it to the caller
 * each time a field is finished.
 */
#include "game/tools/editor/LayerBandRow.h"

#include "engine/core/ToNumber.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(LayerBandRow)

void LayerBandRow::Show(const TileLevelRandomLayerData& band, ActionOf<TileLevelRandomLayerData> whenChanged,
                        Action removed)
{
    shown = band;
    changed = std::move(whenChanged);
    Bind(*One, &TileLevelRandomLayerData::Layer1);
    Bind(*Two, &TileLevelRandomLayerData::Layer2);
    Bind(*TileNum, &TileLevelRandomLayerData::TileTypeNum);
    AnviloUtility::SetBtnEvent(*CloseBtn, std::move(removed));
}

void LayerBandRow::Bind(InputField& field, int TileLevelRandomLayerData::*number)
{
    field.SetText(std::to_string(shown.*number), false);
    field.Finished.Clear();
    field.Finished.Add([this, number](const std::string& text) {
        TileLevelRandomLayerData band = shown;
        // Text that is no number keeps the old value; the next line lifts a kind count below 1 to
        // 1, so typing 0 gives 1.
        band.*number = ToNumber<int>(text).value_or(shown.*number);
        band.TileTypeNum = std::max(band.TileTypeNum, 1);
        changed(band);
    });
}
