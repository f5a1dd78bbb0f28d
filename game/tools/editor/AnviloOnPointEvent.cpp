/*
 * Reports a held mouse button or finger in each frame while the pointer is over the object. The
 * press is shared by all such objects and the input belongs to one, so a drag begun on one goes on
 * over the next. Both must agree before EachFrame reports anything.
 */
#include "game/tools/editor/AnviloOnPointEvent.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

COMPONENT(AnviloOnPointEvent)

void AnviloOnPointEvent::SetColor(::Color color)
{
    if (Image* image = Target())
        image->SetColor(color);
}

void AnviloOnPointEvent::SetSprite(Sprite sprite)
{
    if (Image* image = Target())
        image->SetSprite(std::move(sprite));
}

void AnviloOnPointEvent::SetEnable(bool isOn)
{
    if (Image* image = Target())
        image->SetTakesTaps(isOn);
    SetEnabled(isOn);
}

AnviloOnPointEvent& AnviloOnPointEvent::Get(SceneObject& object)
{
    return object.GetOrAdd<AnviloOnPointEvent>();
}

bool AnviloOnPointEvent::PointerDown(const PointerEvent& event)
{
    input = event.button;
    pressIndex = event.button == Right ? 2 : 1;
    return true;
}

void AnviloOnPointEvent::PointerEnter(const PointerEvent& event)
{
    // With nobody listening for the right button, input is left as it was.
    if (pressIndex == 2 && !OnRightMouseEvent)
        return;
    input = event.button;
    // Told at once, so that a quick pass over the object counts even if the pointer is gone by the
    // next frame.
    if (pressIndex == 2)
        OnRightMouseEvent();
}

void AnviloOnPointEvent::WhenDisabled()
{
    Button::WhenDisabled();
    // Otherwise a button held at that moment could still be reported once the object is enabled
    // again.
    input.reset();
}

void AnviloOnPointEvent::EachFrame()
{
    const Pointer& pointer = Pointer::Get();
    // Comes before the reports, so a release already counts in this frame.
    if (!pointer.IsDown(Left) && !pointer.IsDown(Right))
        pressIndex = 0;
    if (pressIndex == 1 && input == Left && OnLeftMouseEvent)
        OnLeftMouseEvent(pointer.Screen());
    else if (pressIndex == 2 && input == Right && OnRightMouseEvent)
        OnRightMouseEvent();
}
