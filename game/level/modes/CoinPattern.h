#pragma once

#include "game/level/screen/PlinketPanel.h"

class CoinPatternTopPrefab;
class UICommonController;

// A level with a chest of coins above the rack. Some tiles turn into its keys; cleared, they fly up to it, and with the
// last one it opens.
class CoinPattern : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
    void OnRelease() override;

    void ShowKeyEffect(Vec3 pos, int tileId); // a tile was cleared there
    int RewardCoinNumByCoinPattern() const { return Data().CoinPatternTileNum * 50 / 3; }

private:
    void MoveBy(Vec2 way); // board and rack
    Routine ShowStart(Ref<SceneObject> start, Action finishAction);
    void DrawKeys(UICommonController& start);
    void ChooseKeys();
    Routine FlyToTile(Ref<Image> key, TileItem* tile, float delay);
    void SettleKeys();
    void HoldWin();
    void OpenChest();
    void ChestEmptied();

    Ref<::CoinPatternTopPrefab> top;
    TileList keys;              // in the order in which they lie
    bool isShowingKeys = false; // not all tiles look like keys yet
    bool isEarned = false;      // the last key was found
};
