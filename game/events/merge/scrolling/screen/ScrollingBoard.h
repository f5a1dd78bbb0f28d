#pragma once

#include "game/events/merge/scrolling/board/ScrollingChessboard.h"
#include "game/events/merge/scrolling/screen/Cloud.h"
#include "game/events/merge/scrolling/screen/MovingBoard.h"

// The window onto a board that comes down, with the clouds that hold it.
class ScrollingBoard : public MovingBoard {
public:
    void ShowClouds(); // as they are now, with a lock on the one that opens next
    void LiftCloud();  // bursts, and what was below it is there
    void Refuse(int cloud);
    Vec3 LockPlace() const { return cloudLock->WorldPosition(); }

    void OnBoardScrolled(int layers) override;

private:
    ScrollingChessboard& Layers() const { return static_cast<ScrollingChessboard&>(Rules()); }

    Ref<SceneObject> m_Clouds;
    Ref<SceneObject> cloudLock;

    FIELDS(ScrollingBoard, MovingBoard, m_Clouds, cloudLock)
};
