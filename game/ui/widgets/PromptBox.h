#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "game/framework/FormWidget.h"

// The side of the place it points at on which a box opens.
ENUM(PromptBoxShowDirection, Up = 0, Down, Left, Right)

// A box that explains what was tapped: it pops in beside a place in the world, points at it, and stays within the
// screen. It lies hidden in the form of its owner until it is shown. Showing it again closes it first, so that whoever
// waits for the end is always told once.
//
//     PromptBox->ShowPromptBox(PromptBoxShowDirection::Up, Gift->WorldPosition(), 3);
class PromptBox : public Component, public FormWidget {
public:
    virtual void ShowPromptBox(PromptBoxShowDirection direction, Vec3 position, float autoHideTime = 0); // 0: stays
    void ShowPromptBoxWithHideAction(PromptBoxShowDirection direction, Vec3 position, Action action,
                                     float autoHideTime = 0);
    virtual void HidePromptBox();
    virtual void Refresh(); // after its content changed
    virtual void OnRelease() {}
    void Rest() override;

    // How far a box of that width must move aside from the place to keep the margin within the part of the screen that
    // every device shows.
    static float CalculateTriangleOffsetZorv(const Placed& worldTarget, float boxPreferredWidth, float margin);

    bool forbidShow = false; // then showing it only closes it
    float boxMaxWidth = 600;

protected:
    void WhenDestroyed() override;
    bool Appear(PromptBoxShowDirection direction, Vec3 position, float autoHideTime); // there, but not to be seen yet
    void PopIn();
    void ResizeBox(Vec2 size);

    Ref<SceneObject> body;
    Ref<SceneObject> box;
    Ref<SceneObject> triangleUp;
    Ref<SceneObject> triangleDown;
    float triangleDownX = 0;
    float triangleDownY = 10;
    float triangleUpX = 0;
    float triangleUpY = 0;
    float triangleRightX = 0;
    float triangleRightY = 0;
    float triangleLeftX = 0;
    float triangleLeftY = 0;
    float centerOffset = 220; // from the place to the box
    float boxMinWidth = 600;
    float boxMinHeight = 232;
    float boxMaxHeight = 1000;
    float boxHorizontalPadding = 10;
    float boxVerticalPadding = 50;

private:
    void CancelAutoHide();

    PromptBoxShowDirection showDirection = PromptBoxShowDirection::Up;
    Vec2 boxPreferredSize;
    int audoHideEventId = 0;
    Action onHideAction;

    FIELDS(PromptBox, Component, body, box, triangleUp, triangleDown, forbidShow, triangleDownX, triangleDownY,
           triangleUpX, triangleUpY, triangleRightX, triangleRightY, triangleLeftX, triangleLeftY, centerOffset,
           boxMinWidth, boxMinHeight, boxMaxWidth, boxMaxHeight, boxHorizontalPadding, boxVerticalPadding)
};
