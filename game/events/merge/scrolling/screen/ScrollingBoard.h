#pragma once

#include "game/events/merge/screen/MergeBoard.h"
#include "game/events/merge/scrolling/board/ScrollingChessboard.h"
#include "game/events/merge/scrolling/screen/Checkerboard.h"
#include "game/events/merge/scrolling/screen/Cloud.h"

// The window onto a board that goes on for ever. All of it lies in a body that comes down when the board goes on.
class ScrollingBoard : public MergeBoard {
public:
    void ShowClouds(); // as they are now, with a lock on the one that opens next
    void LiftCloud();  // bursts, and what was below it is there
    void Refuse(int cloud);
    Vec3 LockPlace() const { return cloudLock->WorldPosition(); }
    bool IsScrolling() const { return motion.IsAlive(); }

    void OnBoardScrolled(int layers) override;

private:
    ScrollingChessboard& Layers() const { return static_cast<ScrollingChessboard&>(Rules()); }

    Ref<SceneObject> m_Body;
    Ref<SceneObject> m_ShakeBody;
    Ref<Checkerboard> m_Ground;
    Ref<SceneObject> m_Clouds;
    Ref<SceneObject> cloudLock;
    Tween motion;

    FIELDS(ScrollingBoard, MergeBoard, m_Body, m_ShakeBody, m_Ground, m_Clouds, cloudLock)
};
