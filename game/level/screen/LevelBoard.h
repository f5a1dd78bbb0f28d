#pragma once

#include "game/level/screen/PlinketPanel.h"

// The board as the player sees it: the tiles rain into place, lie in the order of their layers, and brighten when
// nothing covers them any more.
class LevelBoard : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnFrame() override;
    void OnRelease() override;

    void RefreshAllMapTilesSiblingOrder();    // after tiles have come back or changed places
    Vec3 PlaceOf(const TileItem& tile) const; // in the board's space

private:
    struct Room { // from the middle of the board
        float above = 0;
        float below = 0;
        bool operator==(const Room&) const = default;
    };

    void Fit(); // to the screen
    Room RoomNow() const;
    void ShowPlinketMap();
    bool IsShowTileAnim() const;

    Room room; // that it was fitted to
};
