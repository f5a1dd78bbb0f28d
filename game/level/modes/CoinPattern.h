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
    void OnUpdate(float seconds) override;
    void OnRelease() override;

    void ShowKeyEffect(Vec3 pos, int tileId); // a tile was cleared there
    int RewardCoinNumByCoinPattern() const { return Data().CoinPatternTileNum * 50 / 3; }

private:
    void MoveBy(Vec2 way); // board and rack
    Routine ShowStart();
    void EndStart();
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
    Ref<SceneObject> opening;   // which shows them first
    RunningRoutine starting;
    Action whenStarted;    // until then, the level's next step waits
    bool isEarned = false; // the last key was found
};
