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
    active = true;
    input = event.button;
    return true;
}

void AnviloOnPointEvent::PointerUp(const PointerEvent&)
{
    active = false;
    input.reset();
}

void AnviloOnPointEvent::PointerEnter(const PointerEvent& event)
{
    if (pressIndex == 2) {
        if (!OnRightMouseEvent)
            return;
        OnRightMouseEvent();
    }
    input = event.button;
}

void AnviloOnPointEvent::WhenDisabled()
{
    Button::WhenDisabled();
    active = false;
    input.reset();
    pressIndex = 0;
}

void AnviloOnPointEvent::EachFrame()
{
    const Pointer& pointer = Pointer::Get();
    if (active && input == Left && OnLeftMouseEvent)
        OnLeftMouseEvent(pointer.Screen());
    else if (active && input == Right && OnRightMouseEvent)
        OnRightMouseEvent();
    if (pointer.WentUp(Left) || pointer.WentUp(Right)) {
        active = false;
        pressIndex = 0;
    }
    if (pointer.WentDown(Left)) {
        active = true;
        pressIndex = 1;
    } else if (pointer.WentDown(Right)) {
        pressIndex = 2;
    }
}
