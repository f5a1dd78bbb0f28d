#pragma once

#include "game/level/screen/PlinketPanel.h"

// How ice, glue, gold, oil drums and mystery tiles break, part and are collected, as the rules have decided.
class SpecialTiles : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override { PlaceGlue(); }
    void OnLanded(TileItem& tile) override;
    void OnRelease() override;

private:
    void PlaceGlue();
    void Refuse(const LevelEvent& event);
    void Part(const LevelEvent& event);
    void Crack(TileItem& tile);
    void Collect(TileItem& tile, const char* bar, int& count);
    void ShowCount(const char* bar, int count);

    bool hasGlue = false;
    int gold = 0;
    int goldTotal = 0;
    int drums = 0;
};
