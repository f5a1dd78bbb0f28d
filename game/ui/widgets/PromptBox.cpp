/*
 * Opens a hint box beside a point in the world, pops it in with a short scale tween, and closes it
 * on request or after a delay. Showing goes through Appear, which closes the box first, places it
 * at scale zero and arms the auto-hide task; PopIn and Refresh then animate it and lay it out.
 * HidePromptBox settles the pending task, the tweens and the stored action together.
 */
#include "game/ui/widgets/PromptBox.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/tasks/TaskComponent.h"

COMPONENT(PromptBox)

void PromptBox::ShowPromptBox(PromptBoxShowDirection direction, Vec3 position, float autoHideTime)
{
    if (!Appear(direction, position, autoHideTime))
        return;
    PopIn();
    Refresh();
    GameManager::Task().AddDelayTriggerTask(0.02f, WhileAlive(this, [this] { Refresh(); })); // texts are laid out
}

void PromptBox::ShowPromptBoxWithHideAction(PromptBoxShowDirection direction, Vec3 position, Action action,
                                            float autoHideTime)
{
    onHideAction = nullptr;
    ShowPromptBox(direction, position, autoHideTime);
    // Stored after showing, because Appear closes the box first and would run the new action at
    // once.
    onHideAction = std::move(action);
}

bool PromptBox::Appear(PromptBoxShowDirection direction, Vec3 position, float autoHideTime)
{
    HidePromptBox();
    if (forbidShow)
        return false;
    showDirection = direction;
    SetWorldPosition(position);
    SetScale(0);
    SetActive(true);
    if (autoHideTime > 0)
        audoHideEventId = GameManager::Task().AddDelayTriggerTask(autoHideTime, WhileAlive(this, [this] {
                                                                      // Zeroed first, so that HidePromptBox does not try
                                                                      // to remove the task that is just running.
                                                                      audoHideEventId = 0;
                                                                      HidePromptBox();
                                                                  }));
    return true;
}

void PromptBox::PopIn()
{
    Sequence().Append(ScaleTo(1.1f, 0.15f)).Append(ScaleTo(1, 0.15f)).LinkTo(&ThisObject());
}

void PromptBox::HidePromptBox()
{
    CancelAutoHide();
    KillTweens();
    SetActive(false);
    // Emptied before the call, so an action that shows or hides this box again is not run twice.
    AnviloUtility::InvokeSafely(std::exchange(onHideAction, nullptr));
}

void PromptBox::Rest()
{
    HidePromptBox();
    OnRelease();
}

void PromptBox::CancelAutoHide()
{
    if (int pending = std::exchange(audoHideEventId, 0); pending && GameManager::HasTask())
        GameManager::Task().RemoveDelayTriggerTask(pending);
}

void PromptBox::WhenDestroyed()
{
    CancelAutoHide();
}

void PromptBox::ResizeBox(Vec2 size)
{
    boxPreferredSize = size;
    box->SetSize(size);
}

void PromptBox::Refresh()
{
    if (boxPreferredSize.x <= 0)
        boxPreferredSize.x = boxMinWidth;
    if (boxPreferredSize.y <= 0)
        boxPreferredSize.y = boxMinHeight;

    struct Placing {
        Vec2 side;
        Vec2 pivot;
        Vec2 pointer;
        float turn;
        float mirrored;
    };
    // In the order of the enum's values, which index it. Up puts the body 220 above the place by
    // default and the pivot on the box's lower edge, so a taller box grows away from the place.
    const Placing placings[] = {{{0, 1}, {0.5f, 0}, {triangleDownX, triangleDownY}, 0, 1},
                                {{0, -1}, {0.5f, 1}, {triangleUpX, triangleUpY}, 0, 1},
                                {{-1, 0}, {1, 0.5f}, {triangleLeftX, triangleLeftY}, -90, -1},
                                {{1, 0}, {0, 0.5f}, {triangleRightX, triangleRightY}, 90, 1}};
    const Placing& placing = placings[static_cast<int>(showDirection)];
    const bool isVertical = placing.side.x == 0;

    body->SetLocalPosition(placing.side * centerOffset);
    box->SetPivot(placing.pivot);
    box->SetLocalPosition(Vec3(isVertical ? CalculateTriangleOffsetZorv(*this, boxPreferredSize.x, 20) : 0, 0));

    const bool pointsDown = showDirection == PromptBoxShowDirection::Up;
    triangleDown->SetActive(pointsDown);
    triangleUp->SetActive(!pointsDown);
    SceneObject& pointer = pointsDown ? *triangleDown : *triangleUp;
    pointer.SetLocalPosition(placing.pointer);
    pointer.SetRotation(placing.turn);
    pointer.SetScale(Vec3(placing.mirrored, 1, 1));
}

float PromptBox::CalculateTriangleOffsetZorv(const Placed& worldTarget, float boxPreferredWidth, float margin)
{
    const float x = (worldTarget.WorldPosition().x - Camera::Main().WorldPosition().x) * Camera::UnitsPerWorldUnit;
    const float room = 1080 / 2.0f - margin;
    // With a margin of 20 each side has 520. A box 600 wide at x = 300 reaches 600 and moves by
    // -80; at x = -300 it moves by 80; at x = 100 it stays. If it is too wide for both sides, the
    // right edge decides.
    const float half = boxPreferredWidth / 2;
    if (x + half > room)
        return room - (x + half);
    return std::max(0.0f, -room - (x - half));
}
