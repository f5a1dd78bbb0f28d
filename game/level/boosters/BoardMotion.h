#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/level/screen/PlinketPanel.h"

// Tiles that come back to the board, change places on it, or get another face because the player has chosen another
// skin.
class BoardMotion : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;

private:
    void CommonEventCallBack(Object* sender, GameEventArgs& e);
    void ChangeAllTileIcon();
    void FlyBack(TileItem& tile);
    void FlyToNewPlace(TileItem& tile);
    void Settle(TileItem& tile);
    void LieDown(TileItem& tile); // where the rules have it now

    bool isRearranged = false;
};
