#pragma once

#include "game/events/merge/screen/MergeBoard.h"
#include "game/events/merge/scrolling/screen/Checkerboard.h"

// The window onto a board that goes on for ever. All of it lies in a body, which comes down, or goes up, as the board
// does.
class MovingBoard : public MergeBoard {
public:
    static constexpr float TimeEachRow = 0.5f; // seconds
    bool IsScrolling() const { return motion.IsAlive(); }

protected:
    void Move(int rows, int depth); // rows that have come in: above, or below when negative; and the layer at the edge

private:
    Ref<SceneObject> m_Body;
    Ref<SceneObject> m_ShakeBody;
    Ref<Checkerboard> m_Ground;
    Tween motion;

    FIELDS(MovingBoard, MergeBoard, m_Body, m_ShakeBody, m_Ground)
};
