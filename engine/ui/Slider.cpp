/*
 * Keeps a number between two ends and lays out a fill and a handle to match. Code and finger alike
 * go through SetValue, which clamps, stores, calls Show and then raises Changed. Show and Follow
 * both work in the room that FullFill gives, and that rests on insets measured before Show first
 * resizes the fill.
 */
#include "engine/ui/Slider.h"

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"

COMPONENT(Slider)

namespace {

// A bar with round ends is never drawn narrower than those ends; it would look squeezed.
float NarrowestFill(const SceneObject& fill)
{
    const Image* image = fill.Get<Image>();
    if (!image || !image->GetSprite())
        return 0;
    return image->GetSprite()->margins.left + image->GetSprite()->margins.right;
}

} // namespace

void Slider::WhenCreated()
{
    SetValue(value, false);
    Show();
}

void Slider::WhenResized()
{
    Show();
}

void Slider::SetValue(float newValue, bool tells)
{
    newValue = std::clamp(isWhole ? std::round(newValue) : newValue, std::min(from, to), std::max(from, to));
    if (newValue == value)
        return;
    value = newValue;
    Show();
    if (tells)
        Changed(value);
}

void Slider::SetRange(float newFrom, float newTo)
{
    from = newFrom;
    to = newTo;
    SetValue(value, false);
    // The ends can move while the value stays, and SetValue then returns early: 5 is half of 0 to
    // 10, but a quarter of 0 to 20.
    Show();
}

float Slider::Part() const
{
    // Reversed ends work too: 7.5 from 10 to 0 gives -2.5 / -10 = 0.25.
    return to == from ? 0 : std::clamp((value - from) / (to - from), 0.0f, 1.0f);
}

Tween Slider::ValueTo(float newValue, float seconds)
{
    return TweenValue(
        this, [this] { return value; }, [this](float now) { SetValue(now); }, newValue, seconds);
}

bool Slider::PointerDown(const PointerEvent& event)
{
    if (CanBeMoved())
        Follow(event);
    return true;
}

bool Slider::WantsDrags(Vec2 direction) const
{
    return CanBeMoved() && std::abs(direction.x) >= std::abs(direction.y);
}

void Slider::Drag(const PointerEvent& event)
{
    Follow(event);
}

Rect Slider::FullFill() const
{
    Rect own = LocalRect();
    return {own.x + fillInset.left, own.y, own.width - fillInset.left - fillInset.right, own.height};
}

void Slider::Follow(const PointerEvent& event)
{
    Rect full = FullFill();
    if (full.width > 0)
        SetValue(Mix(from, to, std::clamp((ToLocal(event.world).x - full.x) / full.width, 0.0f, 1.0f)));
}

void Slider::Show()
{
    if (Fill && !std::exchange(isFillMeasured, true)) { // before it is drawn shorter, also of a bar that still sleeps
        Rect own = LocalRect();
        Rect full = Fill->LocalRect();
        Vec2 corner = Fill->LocalPosition().XY() + full.Min();
        // A fill from -96 to 90 in a bar from -100 to 100 has insets of 4 and 10.
        fillInset = {corner.x - own.Left(), 0, own.Right() - corner.x - full.width, 0};
    }
    float part = Part();
    Rect full = FullFill();
    float width = full.width * part;
    if (Fill) {
        Image* image = Fill->Get<Image>();
        if (image && image->Kind() >= ImageKind::FilledHorizontal) {
            image->SetFill(part);
        } else {
            // The full width has the last word, so wide round ends can't push the fill out of the
            // bar. At 0 the fill is hidden, or its ends would still show.
            width = std::min(full.width, std::max(width, NarrowestFill(*Fill)));
            Fill->SetActive(part > 0);
            Fill->SetSize({width, Fill->Size().y});
            // The position is the pivot's, so the left edge stays at full.x whatever the width.
            Fill->SetLocalPosition({full.x + width * Fill->Pivot().x, Fill->LocalPosition().y});
        }
    }
    if (Handle)
        Handle->SetLocalPosition({full.x + full.width * part, Handle->LocalPosition().y});
}
