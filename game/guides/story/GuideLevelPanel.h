#pragma once

#include "game/level/model/PlinketPanelData.h"
#include "game/ui/UIForm.h"

#include <map>

// One of the first three boards of all: large tiles, a rack that waits for them, and no way to lose. The rules are
// those of every level.
class GuideLevelPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool UseEntryAnim() const override { return false; }

private:
    struct Move {
        Tween tween;
        double start = 0;
    };

    void ChooseRack();
    void ShowPlinketMap();
    void ShowGameGuidePanel(); // a hand points at the first three
    void TileHandle(TileItem& tile);
    void RecordChooseTileMove(const TileItem* picked);
    void TilePosMove(TileItem& tile, int slot, Action landed);
    void CheckTriple(int tileId);
    void CheckWin();

    Ref<SceneObject> tileMap;
    Ref<SceneObject> chooseParent; // tiles in the rack lie in it
    Ref<SceneObject> chooseBarRoot;
    Ref<SceneObject> chooseBar1;
    Ref<SceneObject> chooseBar2;
    Ref<SceneObject> chooseBar3;

    std::unique_ptr<PlinketPanelData> panelData;
    ChooseBar chooseItemDict; // the rack as it is shown
    std::map<TileItem*, Move> moveSequences;
    Ref<SceneObject> plinketPositions; // its slots
    float chooseScale = 1;             // of a tile in it
    bool isOver = false;

    FIELDS(GuideLevelPanel, UIForm, tileMap, chooseParent, chooseBarRoot, chooseBar1, chooseBar2, chooseBar3)
};
